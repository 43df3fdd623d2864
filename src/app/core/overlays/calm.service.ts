import { inject, Injectable, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { debounceTime, filter, firstValueFrom, merge } from 'rxjs';
import { AppLoadService } from '../config/app-load.service';
import { ConsentQuestion } from '../consent/consent-question';
import { NavService } from '../navigation/nav.service';
import { Layers } from './layers';

/** Milliseconds without a change: what closes is often followed by the next. */
const CALM = 500;

/** Lets things that open by themselves wait until nothing else asks for the user's attention, one after the other. */
@Injectable({ providedIn: 'root' })
export class Calm {
  private readonly appLoad = inject(AppLoadService);
  private readonly consent = inject(ConsentQuestion);
  private readonly layers = inject(Layers);
  private readonly nav = inject(NavService);
  private readonly router = inject(Router);
  private readonly isTaken = signal(false);

  private readonly changes = merge(
    this.layers.changed,
    this.nav.getCurrentRouteUrlAsObservable(),
    toObservable(this.consent.isOpen),
    toObservable(this.router.currentNavigation),
    toObservable(this.isTaken),
  ).pipe(debounceTime(CALM));

  /** `show` ends once its modal is open; the next waits until that has closed. `isHere` says where it may open. */
  async open(show: () => Promise<HTMLIonModalElement | null>, isHere = (): boolean => true): Promise<void> {
    // Here, or whoever goes on while it loads would be interrupted.
    await import('@ionic/angular/modal-controller');
    await firstValueFrom(this.changes.pipe(filter(() => this.isCalm() && isHere())));
    this.isTaken.set(true);
    try {
      const modal = await show();
      await modal?.onDidDismiss();
    } finally {
      this.isTaken.set(false);
    }
  }

  private isCalm(): boolean {
    const isAsked = this.consent.isOpen() || this.appLoad.restrictedCountry;
    const isLeaving = this.router.currentNavigation() !== null;
    return !this.isTaken() && this.layers.count === 0 && !isAsked && !isLeaving;
  }
}
