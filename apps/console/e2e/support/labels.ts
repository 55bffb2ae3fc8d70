/*
 * Measures text and boxes as the browser has laid them out, and returns the labels or descriptions
 * of what doesn't fit, so an empty list means that all fits. Both checks run inside the page,
 * where nothing from this module's scope exists; helpers and limits therefore have to stay within
 * the callbacks.
 */
import type { Locator, Page } from '@playwright/test';

/** The labels among them that take more than one line. */
export const wrapped = (labels: Locator) =>
  labels.evaluateAll((elements) =>
    elements
      .filter((element) => {
        const range = document.createRange();
        range.selectNodeContents(element);
        // The middles are compared because a smaller piece of text on the same line has another
        // top. Lines with middles at 10 and 30 differ by 20, which is a wrap; a label without text
        // gives -Infinity and passes.
        const tops = [...range.getClientRects()].map(({ top, height }) => top + height / 2);
        return Math.max(...tops) - Math.min(...tops) > 10;
      })
      .map(({ textContent }) => textContent),
  );

/** Buttons and tabs whose label is cut or runs out of them, or that cover their neighbour; and what scrolls sideways. */
export const misfits = (page: Page) =>
  page.evaluate(() => {
    const TOLERANCE = 1.5;

    /** Without pictures, whose texts may run out of them. */
    function textsOf(control: Element): Node[] {
      const texts: Node[] = [];
      const walker = document.createTreeWalker(control, NodeFilter.SHOW_TEXT);
      while (walker.nextNode()) {
        const text = walker.currentNode;
        if (!text.parentElement?.closest('[aria-hidden="true"]')) texts.push(text);
      }
      return texts;
    }

    function isCut(text: Node, control: Element) {
      const range = document.createRange();
      range.selectNodeContents(text);
      const inner = range.getBoundingClientRect();
      // Text that takes no width, such as blanks between elements, can't be cut.
      if (inner.width === 0) return false;
      // Goes from the text's parent up to the control itself and stops there.
      for (let box = text.parentElement; box && control.contains(box); box = box.parentElement) {
        const outer = box.getBoundingClientRect();
        const sticksOut =
          inner.left < outer.left - TOLERANCE ||
          inner.right > outer.right + TOLERANCE ||
          inner.top < outer.top - TOLERANCE ||
          inner.bottom > outer.bottom + TOLERANCE;
        // Text may leave an inner box that lets it show; it counts once it leaves the control or a
        // box that clips. With a right edge at 200, text up to 201 passes and text up to 202 is
        // cut.
        if (sticksOut && (box === control || getComputedStyle(box).overflowX !== 'visible')) return true;
      }
      return false;
    }

    function coversNext(control: Element) {
      const next = control.nextElementSibling;
      if (!next?.matches('button')) return false;
      const [a, b] = [control.getBoundingClientRect(), next.getBoundingClientRect()];
      // Negative when the two stand apart. Both overlaps are needed, since buttons on separate
      // lines share a width but no height.
      const width = Math.min(a.right, b.right) - Math.max(a.left, b.left);
      const height = Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top);
      return width > TOLERANCE && height > TOLERANCE;
    }

    /** Strips do so by design, but nothing that also scrolls up and down. */
    function scrollsSideways(box: Element) {
      if (box.scrollWidth <= box.clientWidth) return false;
      if (box.matches('html, nav')) return true;
      return getComputedStyle(box).overflowX === 'auto' && box.scrollHeight > box.clientHeight;
    }

    const labels = [...document.querySelectorAll('button')]
      .filter((control) => control.checkVisibility({ visibilityProperty: true }))
      .filter((control) => coversNext(control) || textsOf(control).some((text) => isCut(text, control)))
      .map(({ textContent }) => textContent);
    const wide = [...document.querySelectorAll('html, nav, main *')]
      .filter(scrollsSideways)
      .map(({ localName, className }) => `${localName}.${className} scrolls sideways`);
    return [...labels, ...wide];
  });
