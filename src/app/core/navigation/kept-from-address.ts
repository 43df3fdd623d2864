import { Location } from '@angular/common';
import { inject } from '@angular/core';
import { CanActivateFn, RedirectCommand, Router } from '@angular/router';

type Values = Partial<Record<string, string>>;

/**
 * For a page whose address says what nobody else may learn, such as the key to an account: outside tags report
 * addresses. These parameters move to the page's entry in the history, which also keeps them for a reload. The page
 * reads them by `keptFromAddress`.
 */
export const keepFromAddress =
  (...names: string[]): CanActivateFn =>
  ({ queryParams }, { url }) => {
    const kept: Values = Object.fromEntries(
      Object.entries(queryParams as Values).filter(([name]) => names.includes(name)),
    );
    if (Object.keys(kept).length === 0) return true;
    const address = inject(Router).parseUrl(url);
    address.queryParams = Object.fromEntries(
      Object.entries(address.queryParams).filter(([name]) => !names.includes(name)),
    );
    return new RedirectCommand(address, { replaceUrl: true, state: { kept } });
  };

/** The same for a link that says it in its path, and then leads to `page`. */
export const keepFromPath =
  (page: string): CanActivateFn =>
  ({ params }) =>
    new RedirectCommand(inject(Router).parseUrl(page), { replaceUrl: true, state: { kept: params } });

/** Call it where the page is created. */
export const keptFromAddress = (): Values =>
  (inject(Location).getState() as { kept?: Values } | null)?.kept ?? {};
