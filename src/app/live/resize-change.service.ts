import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';

export enum WindowSizeClass {
  NORMAL = 0,
  LARGE = 1,
  /** The narrowest, in spite of its name. */
  MEDIUM = 2,
}

const SIZE_BOUND = 1720;
const MEDIUM_SIZE_BOUND = 1690;

/** How wide a wide window is. Whoever watches the window tells it of changes. */
@Injectable({ providedIn: 'root' })
export class ResizeChangeService {
  private readonly size = new BehaviorSubject(sizeClassOf(window.innerWidth));

  getChangeSizeAsObs(): Observable<WindowSizeClass> {
    return this.size.asObservable();
  }

  getCurrentSize(): WindowSizeClass {
    return this.size.value;
  }

  publishNewSize(size: WindowSizeClass): void {
    if (size !== this.size.value) this.size.next(size);
  }

  publishNewSizeInPx(width: number): void {
    this.publishNewSize(sizeClassOf(width));
  }
}

function sizeClassOf(width: number): WindowSizeClass {
  if (width >= SIZE_BOUND) return WindowSizeClass.LARGE;
  return width >= MEDIUM_SIZE_BOUND ? WindowSizeClass.NORMAL : WindowSizeClass.MEDIUM;
}
