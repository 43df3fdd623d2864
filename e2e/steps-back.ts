import type { Page } from 'playwright-core';

/**
 * Waits until the browser's history has a step for each of the layers that are still open. The step of a
 * closed one goes a moment later, which would stop a reload.
 */
export async function steppedBackTo(page: Page, layers: number, timeout?: number): Promise<void> {
  await page.waitForFunction(
    (open) => ((history.state as { place?: { layer: number } } | null)?.place?.layer ?? 0) === open,
    layers,
    { timeout },
  );
}

/** Milliseconds. A layer that is still open keeps its step. */
const AT_MOST = 1000;

/**
 * Lets a page step back from what has just closed before it goes elsewhere or reloads. That step would call off the
 * page that is asked for in the few milliseconds which it takes: roads meet them now and then, people hardly ever.
 */
export function stepBackBeforeLeaving(page: Page): void {
  const goto = page.goto.bind(page);
  const reload = page.reload.bind(page);
  const steppedBack = () => steppedBackTo(page, 0, AT_MOST).catch(() => undefined);
  page.goto = async (...where) => {
    await steppedBack();
    return goto(...where);
  };
  page.reload = async (...how) => {
    await steppedBack();
    return reload(...how);
  };
}
