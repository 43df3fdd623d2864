/*
 * Looks up a ticket by code and PIN or by a scanned code, and shows it or says why there is none.
 * Both ways store a function in `lookup`; `reply` runs it, and `ticket` and `hasTicket` are
 * derived from the reply. The same function can run again, after a change of language or when
 * played tickets are to be reloaded, so `toldOf` remembers which look-up has already been
 * answered. A missing ticket is an ordinary answer with a message; only a failed request puts
 * `reply` into its error state.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import alertCircle from 'icons/alert-circle.svg';
import checkmarkCircle from 'icons/checkmark-circle.svg';
import scanOutline from 'icons/scan-outline.svg';
import searchOutline from 'icons/search-outline.svg';
import { map, merge, Observable, tap } from 'rxjs';
import { UtilsService } from '../../../core/device/utils.service';
import { FieldComponent } from '../../../core/forms/field.component';
import { keptResource } from '../../../core/http/kept-resource';
import { oneAtATime } from '../../../core/overlays/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { UserService } from '../../../core/session/user.service';
import { texts } from '../../../core/texts/texts';
import { IconComponent } from '../../../core/ui/icon.component';
import { LoadStateComponent } from '../../../core/ui/load-state.component';
import { BasePage } from '../../../frame/base-page.component';
import { isTicket, ITicket, MissingTicket } from '../../../played-tickets/played-ticket';
import { UserPlayedTicketsService } from '../../../played-tickets/user-played-tickets.service';
import { TicketStatusComponent } from './ticket-status.component';
import { TicketStatusService } from './ticket-status.service';

/** `message` says why there is no ticket. */
type Answer = { ticket: ITicket } | { ticket: null; message: string };
/**
 * A function rather than a running request, so that it can be repeated. Each search makes a new
 * one, so the same code searched twice is asked for twice.
 */
type Lookup = () => Observable<Answer>;

/** Anybody can look a ticket up, by what is printed on it. */
@Component({
  selector: 'wz-ticket-status-page',
  imports: [
    BasePage,
    FieldComponent,
    IconComponent,
    IonButton,
    IonCard,
    LoadStateComponent,
    TicketStatusComponent,
    TranslatePipe,
  ],
  templateUrl: './ticket-status.page.html',
  styleUrl: './ticket-status.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TicketStatusPage {
  private readonly overlays = inject(Overlays);
  private readonly service = inject(TicketStatusService);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);
  private readonly users = inject(UserService);
  protected readonly isBrowser = inject(UtilsService).isPlatformBrowser();
  protected readonly icons = { ok: checkmarkCircle, error: alertCircle, scanOutline, searchOutline };

  /**
   * Both are kept as text, so a PIN such as 0042 keeps its zeros. The pattern lets an empty field
   * pass, which is why `required` stands beside it.
   */
  protected readonly ticketStatusForm = new FormGroup({
    code: new FormControl('', { nonNullable: true, validators: Validators.required }),
    pin: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.pattern(/^[0-9]{4}$/)],
    }),
  });
  /** Controls are no signals: what they say is read again after each of their events. */
  private readonly event = toSignal(
    merge(
      this.ticketStatusForm.events,
      ...Object.values(this.ticketStatusForm.controls).map(({ events }) => events),
    ),
  );
  /**
   * `valid` is a plain property: without the reading of `event`, the first result would be kept
   * for good.
   */
  protected readonly canSearch = computed(() => {
    this.event();
    return this.ticketStatusForm.valid;
  });
  protected readonly marks = computed(() => {
    this.event();
    const { code, pin } = this.ticketStatusForm.controls;
    return { code: markOf(code), pin: markOf(pin) };
  });

  /** Only the newest counts: the answer to an earlier one must not stand under another code. */
  private readonly lookup = signal<Lookup | undefined>(undefined);
  /**
   * The look-up answered last, compared by identity.
   */
  private toldOf?: Lookup;
  protected readonly reply = keptResource({
    params: () => {
      const lookup = this.lookup();
      // The stream makes no use of the language. It is here so that a change of language runs the
      // look-up again and brings the texts in the new one.
      return lookup && { lookup, language: this.translate.getCurrentLang() };
    },
    stream: ({ lookup }) =>
      lookup().pipe(
        tap((answer) => {
          // One alert per look-up: when A finds nothing it is told once, and a repeat of A stays
          // silent, while a new search B is told again. A look-up that found its ticket at first
          // stays silent too if a repeat finds none. After a failed request nothing is noted, so
          // the next answer can still be told.
          if (!answer.ticket && this.toldOf !== lookup) this.tell(answer.message);
          this.toldOf = lookup;
        }),
      ),
  });
  /**
   * Three states: undefined without an answer, null when the answer holds no ticket, else the
   * ticket. `hasValue` is asked first because an Angular resource in error throws when its value
   * is read.
   */
  protected readonly ticket = computed(() => (this.reply.hasValue() ? this.reply.value().ticket : undefined));
  protected readonly hasTicket = computed(() => {
    const ticket = this.ticket();
    return ticket === undefined ? undefined : ticket !== null;
  });

  constructor() {
    // Another try would bring the ticket of the code that was there before.
    this.ticketStatusForm.valueChanges.subscribe(() => {
      // Only a failed look-up is dropped. A ticket that was found stays in view while the next
      // code is typed.
      if (this.reply.error()) this.lookup.set(undefined);
    });
    // Repeats the current look-up, for instance after a ticket has changed. The stream belongs to
    // a service, so the subscription has to end with the page.
    inject(UserPlayedTicketsService)
      .getReloadPlayedTicketsObservable()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.reply.reload());
  }

  protected saveForm(event: Event): void {
    event.preventDefault();
    // A PIN such as 123 or 12a4 ends here, and the previous reply stays.
    if (!this.ticketStatusForm.valid) return;
    // Read now and held by the function below, so a repeat asks for what was searched, not for
    // what has been typed since.
    const { code, pin } = this.ticketStatusForm.getRawValue();
    // An ERROR status outweighs any ticket sent along. A missing or empty `msg` gives way to the
    // client's own text.
    this.lookup.set(() =>
      this.service
        // A copied code often brings a blank along.
        .getTicketByPinCode(code.trim(), pin)
        .pipe(
          map(({ status, msg, ticket }) =>
            answerOf(status === 'ERROR' ? null : ticket, msg || this.text('tstatus.no_ticket')),
          ),
        ),
    );
  }

  /** The code on a ticket is its public address, which ends with its uuid. */
  protected readonly scanBarCode = oneAtATime(async () => {
    try {
      const { scanCode } = await import('../../../core/device/scan-code');
      // From `tickets/ab-12` this takes `ab-12`; a code without a slash is taken whole. Undefined
      // means that the scan brought nothing, and the previous reply stays.
      const uuid = (await scanCode())?.split('/').at(-1);
      if (uuid === undefined) return;
      this.lookup.set(() =>
        this.users
          .getTicketByUuid<ITicket | MissingTicket | null>(uuid)
          .pipe(map(({ ITicket: ticket }) => answerOf(ticket, this.text('tstatus.no_ticket')))),
      );
    } catch (error) {
      // Reached when the scanner can't be loaded or fails. Errors of the look-up itself don't come
      // here: it runs later, inside `reply`.
      console.error('Error', error);
    }
  });

  /**
   * The alert is not waited for, so the answer is shown behind it.
   */
  private tell(message: string): void {
    const header = this.text('tstatus.error_dialog_header');
    void this.overlays.alert({ header, message, buttons: [{ text: 'Ok' }] });
  }
}

/**
 * The message is kept only when there is no ticket; one that comes with a ticket is dropped.
 */
const answerOf = (ticket: Parameters<typeof isTicket>[0], message: string): Answer =>
  isTicket(ticket) ? { ticket } : { ticket: null, message };

/** Nobody is judged while typing. */
const markOf = ({ dirty, touched, valid }: FormControl): 'ok' | 'error' | null =>
  dirty && touched ? (valid ? 'ok' : 'error') : null;
