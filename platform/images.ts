/*
 * Answers requests for pictures with SVG that is drawn on the spot. The list routes hand out
 * numeric ids by kind of image, and the image route reads such an id back out of a file name. It
 * offers the id to the home, promotion, banner and game drawings in turn, then falls back on the
 * slides declared here. The flag on the world's images decides whether the logo route draws or
 * refuses.
 */
import type { CasinoSliderImages } from '../src/app/casino/older-records';
import type { EnabledProviders } from '../src/app/core/config/provider.service';
import type { ImageKind, ImageReply, ImageRequest, ImageSet } from '../src/app/core/images/image-set';
import { command } from './command';
import { bannerPictures, drawBannerPicture } from './banner-pictures';
import { casinoGames, Game } from './games/casino-games';
import { drawGame, gameOfTheWeek, gamePictures, pictureOf } from './games/game-pictures';
import { POKER } from './games/poker';
import { drawHomePicture, HomePictures } from './home-pictures';
import { drawVirtualResource } from './games/virtual';
import { languageOf } from './language';
import { ESPORTS } from './outside/esports';
import { KERO } from './outside/kero';
import { PARTNER_CASINO } from './outside/partner-casino';
import { drawPromotionPicture, promotionPictures } from './promotion-pictures';
import { Document, PLATFORM, Refusal, Routes } from './routing';
import type { World } from './world';

interface Picture {
  title: string;
  width: number;
  height: number;
  hue: number;
  casinoGame?: Game;
}

const wide = (title: string, hue: number): Picture => ({ title, hue, width: 780, height: 384 });
/**
 * The game is looked up by its exact name when the module loads. If none matches, casinoGame stays
 * undefined, the image set leaves the game out and the slide is drawn with the plain disc instead.
 */
const aboutGame = (hue: number, gameName: string): Picture => ({
  ...wide(gameName, hue),
  casinoGame: casinoGames(0).find((game) => game.gameName === gameName),
});

const pictures: Partial<Record<ImageKind, Picture[]>> = {
  CASINO: [aboutGame(190, 'Juniper Crown'), aboutGame(300, 'Pepper Moon'), aboutGame(20, 'Ember Fox')],
};
/**
 * A slide's id is its place in this list plus one, so "Pepper Moon" is 2. The set keeps one id for
 * a picture object that several kinds share; reordering the slides changes their ids.
 */
const all = [...new Set(Object.values(pictures).flat())];

function imageSet(kind: ImageKind): ImageSet {
  // The id comes from the place among all slides, the order number from the place within this
  // kind. The lookup compares by identity, so entries must be the very objects of `pictures`. A
  // kind without pictures gives an empty list.
  const entries = (pictures[kind] ?? []).map((picture, index) => ({
    iImage: { id: all.indexOf(picture) + 1, fileType: '.svg', orderNumber: index + 1 },
    ...(picture.casinoGame && { casinoGame: picture.casinoGame }),
  }));
  return { ImageWithTranslations: entries };
}

const svg = (width: number, height: number, content: string): Document =>
  new Document(
    'image/svg+xml',
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}"
      fill="#fff" font-family="sans-serif" font-weight="700">${content}</svg>`,
  );

/** The game beside its name, in the middle: the slider of a desktop shows no more of it than that. */
function drawAboutGame({ title, width, height, hue, casinoGame }: Picture, world: World): Document {
  const game = casinoGame ? drawGame(world, pictureOf(casinoGame).id) : null;
  // Replacing a string touches the first match alone, so just the outer tag of the game's drawing
  // gets a position. At 780 by 384 the drawing covers x 160 to 260 from y 142, and the title
  // starts at x 284.
  const inner = (game ?? '').replace(
    '<svg ',
    `<svg x="${width / 2 - 230}" y="${height / 2 - 50}" width="100" height="100" `,
  );
  return svg(
    width,
    height,
    `<rect width="100%" height="100%" fill="hsl(${hue} 45% 22%)"/>${inner}
    <text x="${width / 2 - 106}" y="${height / 2 + 15}" font-size="46">${title}</text>`,
  );
}

/** A field of colour with a disc and the title. */
const draw = ({ title, width, height, hue }: Picture): Document =>
  svg(
    width,
    height,
    `<rect width="100%" height="100%" fill="hsl(${hue} 45% 22%)"/>
    <circle cx="${width * 0.8}" cy="${height * 0.3}" r="${height * 0.42}" fill="hsl(${hue} 50% 32%)"/>
    <text x="24" y="${height - 28}" font-size="${height / 11}">${title}</text>`,
  );

export class Images {
  /** Without one, the client shows its own. */
  hasLogo = false;
  readonly home: HomePictures;

  constructor(world: World) {
    this.home = new HomePictures(world);
  }
}

export const commands = {
  /** Gives the operator a logo of its own. */
  showLogo: command({}, (world) => {
    world.steering.set(world.images, 'hasLogo', true);
  }),
};

export const routes: Routes = {
  [`POST ${PLATFORM}/async/allImages.json`]: ({ world, body, query }): ImageReply => {
    const reply: ImageReply = {};
    // Kinds with a source of their own are tested before the local slides. A kind that nothing
    // here knows is left out of the reply rather than refused, and a kind asked for twice keeps
    // the later answer.
    for (const { imageType, deviceType } of body as ImageRequest[]) {
      if (imageType === 'HOME')
        reply.HOME = {
          ImageWithTranslations: world.images.home.entries(deviceType, languageOf(query.locale)),
        };
      else if (imageType === 'COMMERCIAL')
        reply.COMMERCIAL = { ImageWithTranslations: promotionPictures(world, languageOf(query.locale)) };
      else if (imageType === 'CASINOGAME') reply.CASINOGAME = { ImageWithTranslations: gamePictures(world) };
      else if (imageType === 'TOPGAME') reply.TOPGAME = { ImageWithTranslations: gameOfTheWeek(world) };
      else if (imageType.endsWith('BANNER_1'))
        reply[imageType] = { ImageWithTranslations: bannerPictures(imageType, languageOf(query.locale)) };
      else if (pictures[imageType]) reply[imageType] = imageSet(imageType);
    }
    return reply;
  },

  [`GET ${PLATFORM}/getEnabledProviders.json`]: (): EnabledProviders => {
    const codes = casinoGames(0).map(({ provider }) => provider);
    const others = [KERO, PARTNER_CASINO, ESPORTS, POKER];
    return Object.fromEntries([...others, ...new Set(codes)].map((code) => [code, { code }]));
  },

  [`GET ${PLATFORM}/img/:design/:file`]: ({ world, params }) => {
    // A name of another form makes the id NaN. That finds no slide in `all`, so it ends in the 404
    // unless one of the other drawings takes it.
    const id = Number(/^icimage_(\d+)\.svg$/.exec(params.file ?? '')?.[1]);
    // These sources share one range of numbers with the slides here: the first that draws
    // something wins, so their ids must not overlap.
    const slide =
      drawHomePicture(id) ?? drawPromotionPicture(id) ?? drawBannerPicture(id) ?? drawGame(world, id);
    if (slide) return new Document('image/svg+xml', slide);
    const picture = all[id - 1];
    if (!picture) throw new Refusal(404, 'No such picture');
    return picture.casinoGame ? drawAboutGame(picture, world) : draw(picture);
  },

  /** For the older casino page. */
  [`GET ${PLATFORM}/casinoImages.json`]: (): CasinoSliderImages => ({
    iImageWithTranslations: (imageSet('CASINO').ImageWithTranslations ?? []).map(
      ({ iImage, casinoGame }) => ({ iImage: { ...iImage, casinoGameId: casinoGame?.gameId } }),
    ),
  }),

  /** Icons of menus and tiles, each in a colour of its own. */
  [`GET ${PLATFORM}/getImageFromResource.json`]: ({ query }) => {
    const id = Number(query.resourceId);
    const ofVirtualGame = drawVirtualResource(id);
    if (ofVirtualGame) return new Document('image/svg+xml', ofVirtualGame);
    // Steps of 47 degrees keep neighbouring ids apart in colour, and the remainder keeps the hue
    // on the circle: id 10 gives 470, which becomes 110.
    return draw({ title: '', width: 48, height: 48, hue: (id * 47) % 360 });
  },

  [`GET ${PLATFORM}/getLogo.json`]: ({ world }) => {
    if (!world.images.hasLogo) throw new Refusal(404, 'No logo');
    return svg(121, 20, '<text y="17" font-size="20">Operator</text>');
  },
};
