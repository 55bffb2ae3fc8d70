/** For a `ref`: what keeps its place beside a scrolling page leaves room for this element, whatever it has to say. */
export function shareHeight(name: '--head-height' | '--bottom-bar-height') {
  return (element: HTMLElement | null) => {
    if (!element) return;
    const { style } = document.documentElement;
    const observer = new ResizeObserver(() => style.setProperty(name, `${element.offsetHeight}px`));
    observer.observe(element);
    return () => observer.disconnect();
  };
}
