/** Something heavy to draw, all but invisible, that leaves the console's own layout alone. */

const STYLE_ID = 'kelvo-hwcheck-benchmark-style';
const NODE_COUNT = 24;

const RULES = [
  `@keyframes kelvo-hw-drift {
  from { transform: translate(0, 0) rotate(0deg) scale(1); }
  50% { transform: translate(42vw, 18vh) rotate(180deg) scale(1.35); }
  to { transform: translate(0, 0) rotate(360deg) scale(1); }
}`,
  `@keyframes kelvo-hw-pulse {
  from, to { filter: blur(6px); }
  50% { filter: blur(18px); }
}`,
  `.kelvo-hw-node {
  position: absolute;
  inline-size: 14vw;
  block-size: 14vw;
  min-inline-size: 120px;
  min-block-size: 120px;
  border-radius: 40%;
  background: radial-gradient(circle at 30% 30%, #ffffff, #4c6fff 55%, #e0356b);
  box-shadow: 0 0 48px 12px rgb(76 111 255 / 55%);
  will-change: transform, filter;
  animation: kelvo-hw-drift 2.4s linear infinite, kelvo-hw-pulse 1.3s ease-in-out infinite;
}`,
];

/** Puts the load on the screen; the function that it gives takes it away. */
export function mountLoad(): () => void {
  const style = document.createElement('style');
  style.id = STYLE_ID;
  const layer = document.createElement('div');
  layer.setAttribute('aria-hidden', 'true');
  Object.assign(layer.style, {
    position: 'fixed',
    inset: '0',
    overflow: 'hidden',
    pointerEvents: 'none',
    opacity: '0.015',
    zIndex: '2147483000',
    // Not for size: that would make it an empty box.
    contain: 'layout paint style',
  });
  layer.append(...Array.from({ length: NODE_COUNT }, (_, index) => loadNode(index)));
  document.head.append(style);
  // One by one: the page's policy refuses an element that brings its rules along.
  for (const rule of RULES) style.sheet?.insertRule(rule);
  document.body.append(layer);
  return () => {
    layer.remove();
    style.remove();
  };
}

/** Each one starts at another point of its animations. */
function loadNode(index: number): HTMLElement {
  const node = document.createElement('div');
  node.className = 'kelvo-hw-node';
  node.style.left = `${(index * 37) % 90}%`;
  node.style.top = `${(index * 53) % 85}%`;
  node.style.animationDelay = [0.11, 0.07].map((step) => `-${(index * step).toFixed(2)}s`).join(', ');
  return node;
}
