import { computed, inject, Injectable, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { submitOnce } from '../../core/http/submit-once';
import { Overlays } from '../../core/overlays/overlays.service';
import { SignedInUser } from '../../core/session/signed-in-user';
import { UserService } from '../../core/session/user.service';
import { texts } from '../../core/texts/texts';
import { NotificationService } from '../../notifications/notification.service';
import { pictureOf } from './document-picture';
import { DocumentKind, fileTypeOf, MOST_BYTES, payloadOf, Size, sizeOf } from './document-rules';

/** Pixels of a side, where the operator sets none. */
const SIDE = 600;

/** Milliseconds for a megabyte on a slow line. */
const LONGEST_UPLOAD = 120_000;

interface Outcome {
  message: string;
  isTaken?: boolean;
}

/** Sends the platform what proves who a player is. */
@Injectable({ providedIn: 'root' })
export class DocumentUploads {
  private readonly overlays = inject(Overlays);
  private readonly text = texts();
  private readonly user = inject(SignedInUser).info;
  private readonly users = inject(UserService);

  private readonly standing = computed(() => `${this.user()?.uuid} ${this.user()?.documentStatus}`);
  /** Whether a document waits for the platform's word. A refusal may leave the player's record as it was. */
  readonly isBeingChecked = linkedSignal({ source: this.standing, computation: () => false });

  constructor() {
    inject(NotificationService)
      .getProcessedNotificationSubject()
      .pipe(
        filter(({ notificationType }) => notificationType === 'ICUSER_DOCUMENT_STATUS_CHANGE'),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        this.isBeingChecked.set(false);
      });
  }

  /** `sides` are data URLs, of pictures or of one PDF. `taken` is called once the platform has them. */
  readonly upload = submitOnce<[DocumentKind, string[], () => void], Outcome & { taken: () => void }>({
    run: async (send, kind, sides, taken) => {
      const document = await documentOf(sides);
      if (!document) return { taken, message: this.text('profile.document-verification.unreadable') };
      const payload = payloadOf(document);
      if (sizeOf(payload) >= MOST_BYTES) {
        const most = String(MOST_BYTES / 1024 / 1024);
        const message = this.text('profile.document-verification.msg_invalid_size').replace('%s', most);
        return { taken, message };
      }
      const request = this.users.uploadVerificationDocument(
        payload,
        kind.type,
        fileTypeOf(document),
        Date.now(),
      );
      const { zorbResponseStatus, message } = await send(request, LONGEST_UPLOAD);
      const isTaken = zorbResponseStatus === 'OK';
      const ownWord = isTaken ? 'profile.document-verification.sent' : 'profile.payment_error_init';
      return { taken, isTaken, message: message || this.text(ownWord) };
    },
    failed: () => ({ taken: () => undefined, message: this.text('profile.payment_error_init') }),
    tell: ({ message, isTaken, taken }) => {
      if (isTaken) {
        taken();
        this.isBeingChecked.set(true);
      }
      return this.overlays.tellOutcome(this.text('profile.document-verification.msg_header'), message);
    },
  });
}

/** One file of all sides; null when one of them is no picture. */
async function documentOf(sides: string[]): Promise<string | null> {
  const [first = ''] = sides;
  if (fileTypeOf(first) === 'pdf') return first;
  try {
    return await pictureOf(sides, placement());
  } catch (error) {
    console.error('The document cannot be read', error);
    return null;
  }
}

const placement = (): Size => {
  const { icParams } = AppConfig;
  return {
    width: Number(icParams['uploadDocument.imagePlacementWidth']) || SIDE,
    height: Number(icParams['uploadDocument.imagePlacementHeight']) || SIDE,
  };
};
