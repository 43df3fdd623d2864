import type { Page } from 'playwright-core';

/**
 * Waits until the browser's history has a step for each of the layers that are still open. The step of a
 * closed one goes a moment later, which would stop a reload.
 */
export async function steppedBackTo(page: Page, layers: number): Promise<void> {
  await page.waitForFunction(
    (open) => (history.state as { place?: { layer: number } } | null)?.place?.layer === open,
    layers,
  );
}
