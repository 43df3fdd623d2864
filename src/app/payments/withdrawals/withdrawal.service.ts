import { computed, inject, Injectable, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, filter, map, merge, Observable, skip, Subject } from 'rxjs';
import { BalanceService } from '../../account/balance.service';
import { UserDetailsService } from '../../account/user-details.service';
import { isParameterOn } from '../../core/config/parameter-helper';
import { keptResource } from '../../core/http/kept-resource';
import { newestAnswer } from '../../core/http/newest-answer';
import { notEmpty } from '../../core/http/not-empty';
import { PlatformApi } from '../../core/http/platform-api';
import { isRefused, Send } from '../../core/http/submit-once';
import { ZorbResponse } from '../../core/http/zorb-response';
import { Overlays } from '../../core/overlays/overlays.service';
import { playerChanges } from '../../core/session/player-changes';
import { UserForm } from '../../core/session/user-info';
import { UserService } from '../../core/session/user.service';
import { WebsocketService } from '../../core/socket/websocket.service';
import { texts } from '../../core/texts/texts';
import type { Load } from '../../core/ui/load-state.component';
import { NotificationService } from '../../notifications/notification.service';
import { orderOnce } from '../order-once';
import { AckrilaService } from './ackrila.service';
import { isOpen, partnerLocation } from './active-request';
import { BetLocation, NOT_VERIFIED, WithdrawalReply, WithdrawalRequest } from './withdrawal-records';

/** Milliseconds. */
const LONGEST_ANSWER = 10_000;

/** What the platform is asked for, in the order in which it takes it. */
interface PlatformOrder {
  amount: number;
  locationCode: string;
  wdType: 'BACC' | 'AGENT';
  bankAcc: string;
  balance: number;
  answer: string;
  question: string | null;
}

/** What has become of something that was sent. */
export interface WithdrawalOutcome {
  message?: string | null;
  /** The reason of a refusal, where it has a number. */
  code?: unknown;
  /** What the page makes of it when it is accepted, before the player reads the message. */
  take?: () => void;
}

/** The number is the one under which the platform knows the request, however often a browser repeats it. */
type Order = (send: Send, requestUuid: string) => Promise<WithdrawalOutcome | null>;

/** The money that is on its way out of the account. Every page that can ask for some shows the same request. */
@Injectable({ providedIn: 'root' })
export class WithdrawalService {
  private readonly ackrila = inject(AckrilaService);
  private readonly api = inject(PlatformApi);
  private readonly balances = inject(BalanceService);
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly details = inject(UserDetailsService);
  private readonly users = inject(UserService);

  private readonly player = toSignal(playerChanges(), { initialValue: null });
  private readonly outcomes = signal(0);
  private readonly changes = new Subject<unknown>();

  /** Null when there is none. */
  readonly active = keptResource({
    params: computed(() => {
      const player = this.player();
      return player === null ? undefined : { player, outcomes: this.outcomes() };
    }),
    stream: () => newestAnswer(this.getActiveWithdrawalRequest(), this.changes),
  });
  readonly request = computed(() => (this.active.hasValue() ? this.active.value() : null));
  /** Set when neither the device nor the platform has said who asks. */
  private readonly unknownPlayer = signal<Error | undefined>(undefined);
  /** How it is doing. Until it is clear who asks, the answer is under way as well. */
  readonly load: Load = {
    status: computed(() => {
      const status = this.active.status();
      if (status !== 'idle') return status;
      return this.unknownPlayer() ? 'error' : 'loading';
    }),
    error: computed(() => (this.active.status() === 'idle' ? this.unknownPlayer() : this.active.error())),
    reload: () => {
      this.enter();
      return true;
    },
  };

  /** What the platform knows of the player, such as the bank account. */
  readonly ownData = keptResource({
    params: () => this.player() ?? undefined,
    stream: () => this.users.getUserDetailsForm().pipe(notEmpty()),
  });
  /** Null when nothing has to be answered before money leaves. */
  readonly secretQuestion = computed(() => {
    const { secretQuestion, secretAnswer } = this.getOwnData() ?? {};
    const isAsked = isParameterOn('ENABLE_SECRET_QUESTION_FOR_WITHDRAWAL') && !!secretAnswer;
    return (isAsked && secretQuestion) || null;
  });

  /** Whoever cancels has seen what came of the requests before, and can ask for the same again. */
  private cancels = 0;

  /** One thing at a time, whichever page sends it. */
  private readonly submit = orderOnce<[order: Order, details?: object]>({
    identity: (_, details) => details && [details, this.cancels],
    canRecur: true,
    run: async (send, requestUuid, order) => {
      const outcome = await order(send, requestUuid);
      if (!outcome) return null;
      this.forget();
      outcome.take?.();
      const without = outcome.take ? 'withdrawal_request_send' : 'global.error';
      const message = outcome.message || this.text(without);
      const isVerified = outcome.code !== NOT_VERIFIED;
      return { header: this.header(), message, open: isVerified ? undefined : this.tellNotVerified };
    },
    refused: (message) => {
      this.forget();
      return { header: this.header(), message };
    },
    failed: () => {
      this.forget();
      return { header: this.header(), message: this.text('withdrawal.unconfirmed') };
    },
  });
  readonly isSending = this.submit.isRunning;

  constructor() {
    const withdrawals = inject(NotificationService)
      .getProcessedNotificationSubject()
      .pipe(filter(({ notificationType }) => notificationType === 'WITHDRAWAL'));
    const reserved = toObservable(computed(() => this.balances.account()?.reserved)).pipe(
      filter((amount) => amount !== undefined),
      distinctUntilChanged(),
      skip(1),
    );
    const breaks = inject(WebsocketService)
      .getReloadSubject()
      .pipe(filter((command) => command === null));
    merge(withdrawals, reserved, breaks).subscribe(() => {
      this.refresh();
    });
  }

  getOwnData(): UserForm | undefined {
    return this.ownData.hasValue() ? this.ownData.value() : undefined;
  }

  /** Due when a page is entered. */
  enter(): void {
    // A device may have lost the player's record, and without it nobody knows whose request to ask for.
    this.unknownPlayer.set(undefined);
    void this.users.findIUserInfo(LONGEST_ANSWER).then((player) => {
      if (!player) this.unknownPlayer.set(new Error('Nobody knows who asks for money'));
    });
    this.refresh();
    this.ownData.reload();
  }

  /**
   * Sends what asks for money. The player reads what has become of it. A page that doesn't show the active request gives
   * the details: after a lost answer, the same ones are the same request.
   */
  send(order: Order, details?: object): Promise<void> {
    return this.submit(order, details);
  }

  /** An order at the platform. The page gets the reply once it is accepted. */
  requestMoney(
    details: Omit<PlatformOrder, 'balance' | 'question'>,
    accepted: (reply: WithdrawalReply) => void,
  ): Order {
    return async (send, requestUuid) => {
      const account = this.balances.account();
      if (!account) return { message: this.text('withdrawal.balance_unknown') };
      const question = this.secretQuestion();
      const order = { ...details, balance: account.balance, question };
      const reply = await send(this.withdrawalRequest(order, requestUuid));
      if (reply.status === 'ERROR') return { code: Number(reply.code), message: reply.msg };
      return {
        message: reply.msg,
        take: () => {
          accepted(reply);
        },
      };
    };
  }

  /** Keeps the player's bank account before the order goes out. When that isn't clear, the order doesn't. */
  afterSaving(details: { bankAccount: string; password: string }, order: Order): Order {
    return async (send, requestUuid) => {
      const save = this.details.changeRecord((record) => ({ ...record, ...details }));
      const reply = await send(save).catch((error: unknown) => {
        if (isRefused(error)) throw error;
        return null;
      });
      this.ownData.reload();
      if (!reply) return { message: this.text('withdrawal.save_unconfirmed') };
      if (reply.zorbResponseStatus === 'ERROR') return { message: reply.message };
      return order(send, requestUuid);
    };
  }

  /** Cancels the request in view, wherever it was made. */
  cancel(): Promise<void> {
    return this.submit(async (send, requestUuid) => {
      const request = this.request();
      if (!request) return null;
      this.cancels++;
      const placeId = partnerLocation(request)?.id;
      const atPartner =
        placeId && request.uuid
          ? this.ackrila.cancelWithdrawalRequest(placeId, request.uuid, requestUuid)
          : null;
      const { zorbResponseStatus, message } = await send(atPartner ?? this.cancelRequest(requestUuid));
      if (zorbResponseStatus !== 'OK') return { message };
      const cancelled = this.text('withdrawal_request.msg_cancel_request_success');
      return { message: (!atPartner && message) || cancelled };
    });
  }

  /** Texts of the operator's about withdrawing. */
  getInfoForWithdrawal(to: 'bank' | 'shop'): Observable<string[] | null> {
    const withdrawalOnBankAccount = to === 'bank' ? true : null;
    return this.api.find('/profile/infoForWithdrawal.json', { withdrawalOnBankAccount });
  }

  getLocationsForWithdrawal(): Observable<BetLocation[]> {
    return this.api
      .find<BetLocation[]>('/profile/locationsForWithdrawal.json')
      .pipe(map((list) => list ?? []));
  }

  private withdrawalRequest(order: PlatformOrder, requestUuid: string): Observable<WithdrawalReply> {
    const { amount, locationCode, wdType, bankAcc, balance, answer, question } = order;
    return this.api.postForm(
      '/profile/withdrawalRequest.html',
      { amount, locationCode, wdType, bankAcc, balance, answer: answer || null, question },
      { requestUuid },
    );
  }

  private getActiveWithdrawalRequest(): Observable<WithdrawalRequest | null> {
    return this.api
      .find<WithdrawalRequest>('/profile/getActiveWithdrawalRequest.json')
      .pipe(map((request) => (request && isOpen(request) ? request : null)));
  }

  private cancelRequest(requestUuid: string): Observable<ZorbResponse> {
    return this.api.get('/profile/withdrawalCancel.json', { requestUuid });
  }

  private refresh(): void {
    this.changes.next(null);
    this.active.reload();
  }

  /** What was held before counts no more, even if asking fails now. */
  private forget(): void {
    this.outcomes.update((outcomes) => outcomes + 1);
  }

  private header(): string {
    return this.text('withdrawal.dialog_header');
  }

  private readonly tellNotVerified = (): Promise<unknown> =>
    this.overlays.modal(
      () => import('./payment-error-modal.component').then((m) => m.PaymentErrorModalComponent),
      { name: 'withdrawal.dialog_header', cssClass: 'custom-modal payment-error-modal' },
    );
}
