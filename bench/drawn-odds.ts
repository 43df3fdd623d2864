/** What a page with live odds does, as the page itself sees it. */
interface Observed {
  /** Milliseconds of each task over 50 ms. */
  longTasks: number[];
  /** Texts and marks of odds that were written, and those of them that say the same as before. */
  redrawn: number;
  redrawnAlike: number;
  /** Odds of which anything was written. */
  buttons: Set<Element>;
}

declare const observed: Observed;

/** In the page. */
export function observeOdds(): void {
  const figures: Observed = { longTasks: [], redrawn: 0, redrawnAlike: 0, buttons: new Set() };
  Object.assign(globalThis, { observed: figures });
  new PerformanceObserver((list) => {
    figures.longTasks.push(...list.getEntries().map(({ duration }) => duration));
  }).observe({ type: 'longtask' });
  new MutationObserver((records) => {
    for (const { target, type, oldValue, attributeName } of records) {
      const button = (target instanceof Element ? target : target.parentElement)?.closest('wz-live-odd');
      if (!button) continue;
      const now =
        type === 'attributes' ? (target as Element).getAttribute(attributeName ?? '') : target.nodeValue;
      figures.buttons.add(button);
      figures.redrawn++;
      if (now === oldValue) figures.redrawnAlike++;
    }
  }).observe(document.body, {
    subtree: true,
    attributes: true,
    attributeOldValue: true,
    characterData: true,
    characterDataOldValue: true,
  });
}

/** In the page: what has been observed since the last time. */
export function takeFigures(): Omit<Observed, 'buttons'> & { buttons: number } {
  const taken = { ...observed, buttons: observed.buttons.size };
  Object.assign(observed, { longTasks: [], redrawn: 0, redrawnAlike: 0, buttons: new Set() });
  return taken;
}
