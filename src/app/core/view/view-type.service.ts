import { Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, distinctUntilChanged, Observable } from 'rxjs';
import { AppConfig, ViewType } from '../config/app-config';

const DEFAULT_THRESHOLD = 1500;

/** Decides by the width of the window which of the two complete layouts is shown. */
@Injectable({ providedIn: 'root' })
export class ViewTypeService {
  private readonly calculated = new BehaviorSubject<ViewType | null>(null);
  private readonly viewType$ = this.calculated.pipe(distinctUntilChanged());
  private readonly viewType = toSignal(this.viewType$, { requireSync: true });
  private readonly followResize = (): void => {
    this.calculateAndSendType();
  };

  /** Runs once the server properties are there, and again whenever they were loaded anew. */
  init(): void {
    this.calculateAndSendType();
    window.addEventListener('resize', this.followResize);
  }

  calculateAndSendType(): void {
    const threshold = AppConfig.properties.responsiveThreshold || DEFAULT_THRESHOLD;
    this.calculated.next(window.innerWidth > threshold ? 'DESKTOP' : 'MOBILE');
  }

  /** The current view type, then every change of it. Null before the properties have arrived. */
  getViewTypeAsObservable(): Observable<ViewType | null> {
    return this.viewType$;
  }

  getViewTypeValue(): ViewType | null {
    return this.viewType();
  }

  /** Some features keep one view type whatever the window: the server's choice, else that of the start. */
  getViewTypeValueForFeature(feature: string): ViewType | null {
    return AppConfig.properties.applicationTypeOverrider?.[feature] ?? AppConfig.application;
  }

  isViewTypeMobile(): boolean {
    return this.viewType() === 'MOBILE';
  }

  isViewTypeDesktop(): boolean {
    return this.viewType() === 'DESKTOP';
  }
}
