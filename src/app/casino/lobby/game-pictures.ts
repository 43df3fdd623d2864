import { computed, inject, Injectable, linkedSignal, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { scan } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { DomainService } from '../../core/http/domain.service';
import type { ImageRecord, ImageSet } from '../../core/images/image-set';
import { ImageService } from '../../core/images/image.service';
import { inView } from '../../core/view/in-view';
import type { CasinoGame } from '../casino-game';
import { gameKey } from './lobby-rules';

/** The pictures of games, for whoever shows one. */
@Injectable({ providedIn: 'root' })
export class GamePictures {
  private readonly domain = inject(DomainService);
  /** Those that a later set leaves out stay. */
  private readonly images = toSignal(
    inject(ImageService).getCasinoGameImages().pipe(scan(withSet, new Map())),
    {
      initialValue: new Map<string, ImageRecord>(),
    },
  );
  private readonly folder = computed(() => {
    const design = AppConfig.icParams.coreDesign || AppConfig.properties.design || '';
    return `${this.domain.getAddress()}/img/${design}`;
  });

  has(game: CasinoGame): boolean {
    return this.images().has(gameKey(game));
  }

  /** Null when nobody has one: the game can be played all the same. */
  addressOf(game: CasinoGame): string | null {
    const image = this.images().get(gameKey(game));
    if (image) return `${this.folder()}/icimage_${image.id}${image.fileType}`;
    const { pragPicturesUrl, vivoGamesImageUrl } = AppConfig.icParams;
    if (game.provider === 'PRAG' && pragPicturesUrl)
      return `${pragPicturesUrl}${encodeURIComponent(game.gameId)}.png`;
    const dealer = game.provider === 'VIVO_GAMES' ? game.limits?.[0]?.dealerName : null;
    return dealer && vivoGamesImageUrl ? `${vivoGamesImageUrl}${escaped(dealer)}.jpeg` : null;
  }
}

/**
 * The picture of a tile's game: asked for when the tile is about to be seen, and kept then. Call it where a
 * component is created.
 */
export function pictureInView(
  game: () => CasinoGame,
  has: (game: CasinoGame) => boolean = () => true,
): Signal<string | null> {
  const pictures = inject(GamePictures);
  const isNear = inView('100%');
  return linkedSignal<string | null, string | null>({
    source: () => (isNear() && has(game()) ? pictures.addressOf(game()) : null),
    computation: (address, previous) => address ?? previous?.value ?? null,
  }).asReadonly();
}

function withSet(held: ReadonlyMap<string, ImageRecord>, set: ImageSet): ReadonlyMap<string, ImageRecord> {
  const images = new Map(held);
  for (const { casinoGame, iImage } of set.ImageWithTranslations ?? [])
    if (casinoGame) images.set(gameKey(casinoGame), iImage);
  return images;
}

/** As the provider names the photos of its dealers. */
function escaped(name: string): string {
  return name.replace(/[^\w@*+\-./]/g, (sign) => {
    const code = sign.charCodeAt(0).toString(16).toUpperCase();
    return code.length > 2 ? `%u${code.padStart(4, '0')}` : `%${code.padStart(2, '0')}`;
  });
}
