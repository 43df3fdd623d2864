import { inject, signal, WritableSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, Subject } from 'rxjs';
import { DeviceStore } from '../../core/device/device-store';
import { DeviceKeyName } from '../../core/device/stored-keys';

/** Marks under one key of the device, which all tabs of the browser share. Make one in a field of a service. */
export class StoredMarks<T> {
  private readonly device = inject(DeviceStore);
  private readonly held: WritableSignal<T>;
  private readonly changes = new Subject<void>();
  private readsUnderWay = 0;
  private reading: Promise<void>;

  /** Fires after every change of the user's, in this tab or in another one. */
  readonly changed: Observable<void> = this.changes.asObservable();

  constructor(
    private readonly key: DeviceKeyName,
    /** Takes whatever the device may hold: nothing and damaged values count as no marks. */
    private readonly read: (stored: unknown) => T,
    private readonly write: (marks: T) => unknown,
  ) {
    this.held = signal(read(null));
    this.reading = this.load();
    this.device
      .changedElsewhere(key)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        this.reading = this.load();
        void this.reading.then(() => {
          this.changes.next();
        });
      });
  }

  /** Templates and `computed` that read it follow it. */
  get value(): T {
    return this.held();
  }

  /** Ends when what the device holds is there. */
  get ready(): Promise<void> {
    return this.reading;
  }

  /** At once, but not while the device is being read: that would write over what it holds. */
  change(update: (marks: T) => T): void {
    if (this.readsUnderWay > 0) {
      void this.reading.then(() => {
        this.change(update);
      });
      return;
    }
    this.held.update(update);
    this.save();
    this.changes.next();
  }

  save(): void {
    void this.device.set(this.key, this.write(this.held()));
  }

  private async load(): Promise<void> {
    this.readsUnderWay++;
    const stored = await this.device.get(this.key);
    this.held.set(this.read(stored));
    this.readsUnderWay--;
  }
}
