/** How far above the pointer the box may be that cuts the text under it. */
const LEVELS = 3;

/** While the pointer is on a text that is cut at its end, the whole of it is its tooltip. */
export function tellCutTexts() {
  document.addEventListener('pointerover', ({ target }) => {
    const text = cutTextAt(target);
    if (!text || text.closest('[title]')) return;
    text.title = text.textContent;
    text.addEventListener('pointerleave', () => text.removeAttribute('title'), { once: true });
  });
}

function cutTextAt(target: EventTarget | null): HTMLElement | undefined {
  let box = target instanceof HTMLElement ? target : null;
  for (let level = 0; box && level < LEVELS; level++, box = box.parentElement) {
    if (getComputedStyle(box).textOverflow === 'ellipsis' && box.scrollWidth > box.clientWidth) return box;
  }
  return undefined;
}
