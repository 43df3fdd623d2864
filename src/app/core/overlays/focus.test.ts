/*
 * Checks that `FocusTrail` remembers a layer's first way back when that layer opens again, with
 * plain elements as layers.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { FocusTrail } from './focus';

it('gives the keyboard back to the page when a menu was opened again by what it had opened', () => {
  document.body.innerHTML =
    '<button id="page"></button><div id="menu"><button></button></div><div id="alert"><button></button></div>';
  const [page, menu, alert] = ['page', 'menu', 'alert'].map((id) => document.getElementById(id)) as [
    HTMLElement,
    HTMLElement,
    HTMLElement,
  ];
  const trail = TestBed.inject(FocusTrail);
  const enter = (layer: HTMLElement) => {
    trail.opened(layer);
    layer.querySelector('button')?.focus();
  };
  const close = (layer: HTMLElement) => {
    // Without its focused button the focus falls to the body, one case in which `closed` gives it
    // back.
    layer.querySelector('button')?.remove();
    trail.closed(layer);
    TestBed.tick();
  };

  page.focus();
  enter(menu);
  enter(alert);
  // The alert already leads back to the menu, so the menu's way to the page is kept.
  trail.opened(menu);
  close(alert);
  close(menu);
  expect(document.activeElement).toBe(page);
});
