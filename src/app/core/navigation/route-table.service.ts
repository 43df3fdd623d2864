import { inject, Injectable } from '@angular/core';
import { Route, Router } from '@angular/router';

/** Tells bars and menus whether a page exists, so that none of them leads nowhere. */
@Injectable({ providedIn: 'root' })
export class RouteTable {
  private readonly paths = inject(Router).config.flatMap((route) => pathsOf(route, []));

  /** `path` as a link gives it, such as "/match-special/12". */
  has(path: string): boolean {
    const segments = path.split(/[?#]/)[0]?.split('/').filter(Boolean) ?? [];
    return this.paths.some(
      (route) =>
        route.length === segments.length &&
        route.every((segment, place) => segment.startsWith(':') || segment === segments[place]),
    );
  }
}

function pathsOf(route: Route, above: string[]): string[][] {
  if (route.redirectTo !== undefined) return [];
  const path = [...above, ...(route.path ?? '').split('/').filter(Boolean)];
  return route.children ? route.children.flatMap((child) => pathsOf(child, path)) : [path];
}
