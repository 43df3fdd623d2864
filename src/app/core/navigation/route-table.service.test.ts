/*
 * Checks which addresses the route table knows when its pages sit below a parent with an empty
 * path.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouteTable } from './route-table.service';

@Component({ template: '' })
class AnyPage {}

it('knows the pages of every group, and no page that only redirects', () => {
  const children = [
    { path: '', redirectTo: 'home', pathMatch: 'full' as const },
    { path: 'leagues/:sport', component: AnyPage },
  ];
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: '', children },
        { path: '**', redirectTo: 'home' },
      ]),
    ],
  });
  const table = TestBed.inject(RouteTable);
  // Only leagues/:sport remains as a known path: the query is cut off before comparing, and
  // /leagues has one segment where two are needed.
  const answers = ['/leagues/S', '/leagues/S?day=1', '/leagues', '/casino', '/'].map((path) =>
    table.has(path),
  );
  expect(answers).toEqual([true, true, false, false, false]);
});
