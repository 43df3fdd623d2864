import type { ImageWithTranslations } from '../src/app/core/images/image-set';
import { casinoGames, recordOf } from './games/casino-games';
import { Language, Words, wordsIn } from './language';
import type { Fixture } from './offer/fixtures';
import { pageAddress } from './outside/pages';
import type { World } from './world';

/** What a slide of the home page shows and where it leads. */
interface HomePicture {
  /** Stands on the picture itself, unless the client writes a match there. */
  title: Words;
  /** Lines in a square of 200, drawn in the middle of the picture. */
  drawing: string;
  /** Carries the next top match of this sport, with these tip types. */
  promotes?: { sport: string; tipTypes: number[] };
  link?: Pick<ImageWithTranslations['iImage'], 'externalLink' | 'target'>;
  /** A game of the casino, by its name. */
  game?: string;
}

const pictures: HomePicture[] = [
  {
    title: ['Match of the day', 'Meč dana'],
    drawing: '<path d="M100-20v210"/><circle cx="100" cy="100" r="72"/><circle cx="100" cy="100" r="4"/>',
    promotes: { sport: 'S', tipTypes: [101, 102, 103] },
  },
  {
    title: ['Basketball of the day', 'Košarka dana'],
    drawing:
      '<circle cx="100" cy="100" r="72"/><path d="M100 28v144M28 100h144M49 49q51 51 0 102M151 49q-51 51 0 102"/>',
    promotes: { sport: 'B', tipTypes: [301, 302] },
  },
  {
    title: ['All top matches', 'Svi top mečevi'],
    drawing: '<path d="M28 164V108h48V52h48v32h48v80zM76 108v56M124 84v80"/>',
    link: { externalLink: '/top-offer', target: 'INTERNAL' },
  },
  {
    title: ['Promotions', 'Promocije'],
    drawing:
      '<path d="M104 36h56v56l-72 72-56-56z"/><circle cx="136" cy="60" r="8"/><path d="M76 100l20 20M90 86l20 20"/>',
    link: { externalLink: `${pageAddress('promotions')}?lang=$lang$`, target: 'POP_UP' },
  },
  {
    title: ['VIP club', 'VIP klub'],
    drawing: '<path d="M60 44h80l32 40-72 80-72-80zM28 84h144M60 44l40 120 40-120M76 84l24-40 24 40"/>',
    link: { externalLink: `${pageAddress('vip-club')}?lang=$lang$`, target: 'EXTERNAL' },
  },
  {
    title: ['Juniper Crown', 'Juniper Crown'],
    drawing:
      '<path d="M36 60l32 36 32-52 32 52 32-36-12 92H48zM48 136h104"/><circle cx="100" cy="116" r="8"/>',
    game: 'Juniper Crown',
  },
];

/** For others that show the same. */
export const subjects: readonly Pick<HomePicture, 'title' | 'drawing'>[] = pictures;

/**
 * Phones and desktops get pictures of their own, each in the shape of its slide. The title stands where a narrow
 * slide doesn't cut it off.
 */
const shapes = {
  phone: {
    firstIds: { en: 101, sr: 151 },
    width: 390,
    height: 192,
    left: 225,
    top: -3,
    scale: 0.6,
    title: 28,
  },
  desktop: {
    firstIds: { en: 201, sr: 251 },
    width: 1272,
    height: 164,
    left: 564,
    top: -4,
    scale: 0.72,
    title: 360,
  },
};

/** The slides of the home page. A match that has kicked off gives way to the next one. */
export class HomePictures {
  private promoted: (Fixture | undefined)[] = [];

  constructor(private readonly world: World) {
    world.clock.every(5000, () => {
      if (this.promoted.length > 0) this.refresh();
    });
  }

  entries(deviceType: string, language: Language): ImageWithTranslations[] {
    return this.numbered((deviceType === 'D' ? shapes.desktop : shapes.phone).firstIds[language]);
  }

  /** Where they lead, for pictures whose ids begin with this one. */
  numbered(firstId: number): ImageWithTranslations[] {
    this.refresh();
    return pictures.flatMap(({ promotes, link, game }, place) => {
      const match = this.promoted[place];
      if (promotes && !match) return [];
      const carried = promotes &&
        match && { matchId: match.id, sport: match.sport, tipTypeToken: promotes.tipTypes.join('#') };
      const iImage = { id: firstId + place, fileType: '.svg', orderNumber: place + 1, ...carried, ...link };
      const about = casinoGames(0).find(({ gameName }) => gameName === game);
      return [{ iImage, ...(about && { casinoGame: recordOf(about) }) }];
    });
  }

  /** Tells the clients when there is another match to show. */
  refresh(): void {
    const { offer, broker } = this.world;
    const isShown = (match?: Fixture): boolean => match !== undefined && offer.isAhead(match);
    if (pictures.every(({ promotes }, place) => !promotes || isShown(this.promoted[place]))) return;
    const top = offer.top();
    const before = this.promoted;
    this.promoted = pictures.map(({ promotes }) => top.find(({ sport }) => sport === promotes?.sport));
    const hasChanged = this.promoted.some((match, place) => match !== before[place]);
    if (before.length > 0 && hasChanged) broker.publish('ZORB_ALL', '#', 'RELOAD_IMAGES', {});
  }
}

/**
 * Where the client writes, there is nothing but lines, in a blue that shows on light and on dark. What has a title
 * brings the colour behind it.
 */
export function drawHomePicture(id: number): string | null {
  for (const { firstIds, width, height, left, top, scale, title: x } of Object.values(shapes)) {
    const language = id < firstIds.sr ? 'en' : 'sr';
    const picture = pictures[id - firstIds[language]];
    if (!picture) continue;
    const { drawing, title, promotes } = picture;
    const titled = `<path d="M0 0h${width}v${height}H0z" fill="#18344a"/><text x="${x}" y="${height / 2 + 7}"
      font-family="sans-serif" font-size="20" font-weight="700" fill="#f6f4f1">${wordsIn(language, title)}</text>`;
    return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
      ${promotes ? '' : titled}
      <g transform="translate(${left} ${top}) scale(${scale})" fill="none" stroke="#4d94d6" stroke-opacity=".5"
        stroke-width="${2 / scale}">${drawing}</g>
    </svg>`;
  }
  return null;
}
