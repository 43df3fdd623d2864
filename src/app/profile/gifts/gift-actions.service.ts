/*
 * Sends what a player asks for with a gift, to activate it, to use it or to redeem a code, and
 * tells how it ended. Each action gives `submitOnce` three steps: `run` sends and makes an outcome
 * of the reply, `failed` supplies an outcome that leaves the result open, and `tell` has the gifts
 * reloaded and then shows a message or leads on. The outcomes are told apart by their shape, so a
 * new kind of outcome needs a look at `tell` too.
 */
import { inject, Injectable } from '@angular/core';
import { FormControl } from '@angular/forms';
import { refuse } from '../../core/forms/reason';
import { orNull, PlatformApi } from '../../core/http/platform-api';
import { submitOnce } from '../../core/http/submit-once';
import { ZorbResponse } from '../../core/http/zorb-response';
import { ModalId } from '../../core/overlays/modal-id';
import { Overlays } from '../../core/overlays/overlays.service';
import { texts } from '../../core/texts/texts';
import { Gift } from './gift';
import { GiftPlaces } from './gift-places.service';
import { GiftService } from './gift.service';

interface Told {
  header: string;
  message: string;
}

/** What a player does with a gift. Each is sent once, however often it is tapped, and the gifts are asked for anew. */
@Injectable({ providedIn: 'root' })
export class GiftActions {
  private readonly api = inject(PlatformApi);
  private readonly gifts = inject(GiftService);
  private readonly overlays = inject(Overlays);
  private readonly places = inject(GiftPlaces);
  private readonly text = texts();

  /** Leads on to where the gift can be used. */
  readonly activateGift = submitOnce({
    // The gift itself stands for success, so that `tell` knows where to lead; a refusal comes back
    // as a `Told`.
    run: async (send, gift: Gift, bonusId: number | undefined): Promise<Told | Gift> => {
      const values = { giftUuid: gift.uuid, bonusId };
      const request = this.api.post<ZorbResponse>('/profile/gift/activate.html', {}, values);
      const reply = await send(request.pipe(orNull()));
      // Only 'ERROR' is a refusal here, so a null reply counts as success. `useGift` is stricter
      // and takes nothing but 'OK'.
      return reply?.zorbResponseStatus === 'ERROR' ? this.refusal(reply.message) : gift;
    },
    failed: () => this.unconfirmed(),
    tell: (outcome) => {
      this.gifts.reloadChanged();
      // A `Told` has no uuid, so this is a refusal or an unconfirmed request, and its message ends
      // the matter.
      if (!('uuid' in outcome)) return this.tell(outcome);
      // Who has closed the gifts meanwhile has gone on to something else.
      const isWaiting = document.getElementById(ModalId.gifts) !== null;
      return isWaiting ? this.places.openLeagueOrMatch(outcome) : undefined;
    },
  });

  readonly useGift = submitOnce({
    run: async (send, { uuid }: Gift): Promise<Told> => {
      const request = this.api.post<ZorbResponse<string>>('/profile/gift/use.html', {}, { giftUuid: uuid });
      const { zorbResponseStatus, data, message } = await send(request);
      // The reason may stand in either field. `||` passes over an empty text too, which `??` would
      // keep.
      if (zorbResponseStatus !== 'OK') return this.refusal(data || message);
      return { header: this.text('global.bonus'), message: this.text('gift.activation_succses') };
    },
    failed: () => this.unconfirmed(),
    tell: (told) => {
      this.gifts.reloadChanged();
      return this.tell(told);
    },
  });

  /** A code that brings a gift leaves its field; one that is refused stays there, with the reason. */
  readonly assignPromoGift = submitOnce({
    run: async (send, code: FormControl<string>): Promise<Told | 'assigned' | 'refused'> => {
      // Blanks around a pasted code are not sent, though the field keeps them if the code is
      // refused.
      const promoCode = code.value.trim();
      const request = this.api.post<ZorbResponse>('/profile/assignPromoGift.html', {}, { promoCode });
      const { zorbResponseStatus, message } = await send(request);
      if (zorbResponseStatus === 'OK') {
        code.reset();
        return 'assigned';
      }
      refuse(code, message || this.text('global.error'));
      return 'refused';
    },
    failed: () => this.unconfirmed(),
    tell: (outcome) => {
      // A refused code has brought no gift, so nothing is reloaded. An unconfirmed one may have,
      // so it reloads and shows its message as well.
      if (outcome !== 'refused') this.gifts.reloadChanged();
      return typeof outcome === 'object' ? this.tell(outcome) : undefined;
    },
  });

  private tell({ header, message }: Told): Promise<unknown> {
    return this.overlays.tellOutcome(header, message);
  }

  private refusal(message: string | null | undefined): Told {
    const header = this.text('gifts.title');
    return { header, message: message || this.text('global.error') };
  }

  /**
   * Says neither that it worked nor that it was refused, as the platform may have carried out a
   * request whose answer was lost.
   */
  private unconfirmed(): Told {
    return { header: this.text('global.error'), message: this.text('gift.unconfirmed') };
  }
}
