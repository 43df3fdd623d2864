import { effect, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';
import { KeptAnswer } from '../../core/http/kept-answer';
import { PlatformApi } from '../../core/http/platform-api';
import { FavoriteService } from '../favorites/favorite.service';
import {
  Bet,
  BetCatalogue,
  BetPageKey,
  BetPages,
  BetPick,
  BetPickGroup,
  BetPickGroupPosition,
  complete,
  PagesPerPhase,
  PagesPerSport,
  SentCatalogue,
} from './bet-catalogue';
import { ArrangedGroup, byOrderNumber, PlacedGroup, placeGroup, positionsOf } from './bet-pages';

/**
 * The bet definitions of the current language. They arrive after the first screen, and anew with every
 * change of language: whoever looks something up in a template or a `computed` follows them.
 */
@Injectable({ providedIn: 'root' })
export class BetPickService {
  private readonly api = inject(PlatformApi).rest;
  private readonly favorites = inject(FavoriteService);
  private readonly translate = inject(TranslateService);

  private readonly catalogue = new KeptAnswer<BetCatalogue>({ asksAgain: true });
  private readonly pages = new KeptAnswer<BetPages['betPages']>({ asksAgain: true });
  private readonly loads = [this.catalogue.load, this.pages.load];

  constructor() {
    // Not in the lookups that find an arrangement outdated: in a `computed` nothing may be written.
    effect(() => {
      for (const sport of this.favorites.groupFavoriteMap.keys()) {
        if (this.isArrangementOutdated(sport)) this.favorites.deleteSportFromGroupFavoriteMap(sport);
      }
    });
  }

  /** Never fails; false when the definitions held before stay in use. */
  initializeBetPick(): Promise<boolean> {
    const reply = this.api.get<SentCatalogue>('/offer/:lang/ttg_lang', { lang: this.language() });
    return this.catalogue.ask(reply.pipe(map(complete)));
  }

  initializeBetPages(): Promise<boolean> {
    const reply = this.api.get<Partial<BetPages>>('/offer/:lang/bp', { lang: this.language() });
    return this.pages.ask(reply.pipe(map(({ betPages }) => betPages ?? {})));
  }

  isBetPickDataReady(): Observable<void> {
    return this.catalogue.answer.pipe(map(() => undefined));
  }

  getLiveTopSubject(): Observable<BetPages['betPages']> {
    return this.pages.answer;
  }

  get data(): BetCatalogue | null {
    return this.catalogue.value();
  }

  /** Whether markets can be shown: the definitions and the pages that place them are both there. */
  get isComplete(): boolean {
    return this.catalogue.value() !== null && this.pages.value() !== null;
  }

  /** Whether markets cannot be shown until the definitions are asked for again. */
  get isMissing(): boolean {
    return this.loads.some(({ status }) => status() === 'error');
  }

  loadMissing(): void {
    for (const { status, reload } of this.loads) if (status() === 'error') reload();
  }

  getBetByCode(code: string | null): Bet | null {
    return (code !== null && this.data?.betMap[code]) || null;
  }

  /** The key is tip type and sport, joined by "_"; a group may word the pick in its own way. */
  getBetPickByKey(key: string | null, groupId?: number | null): BetPick | null {
    const { data } = this;
    if (!data || key === null) return null;
    const inGroup = groupId ? data.betPickBPGMap[`${key}_${groupId}`] : undefined;
    return inGroup ?? data.betPickMap[key] ?? null;
  }

  getBetPickGroupByKey(id: number | null): BetPickGroup | null {
    return (id !== null && this.data?.betPickGroupMap[id]) || null;
  }

  getBetPickGroupPositionList(
    page: BetPageKey,
    sport: string,
    phase: string | null = null,
  ): BetPickGroupPosition[] | null {
    return positionsOf(this.pages.value(), page, sport, phase);
  }

  getLiveTopBetPickGroupPositionList(sport: string, phase: string | null): BetPickGroupPosition[] | null {
    return this.getBetPickGroupPositionList('MOBILE_LIVE_TOP', sport, phase);
  }

  getLiveSpecialBetPickGroupPositionList(sport: string, phase: string | null): BetPickGroupPosition[] | null {
    return this.getBetPickGroupPositionList('MOBILE_LIVE_SPECIAL', sport, phase);
  }

  getLiveTopBetPickGroupPositionMapPerPhase(sport: string): PagesPerPhase | null {
    return this.getBetPageMapForLiveTop()[sport] ?? null;
  }

  getBetPageMapForLiveTop(): PagesPerSport {
    return this.pages.value()?.MOBILE_LIVE_TOP ?? {};
  }

  /** The markets of a page in its order, each with what the page says of it. */
  getPlacedGroups(page: BetPageKey, sport: string, phase: string | null = null): PlacedGroup[] {
    return (this.getBetPickGroupPositionList(page, sport, phase) ?? []).flatMap((position) => {
      const group = this.getBetPickGroupByKey(position.betPickGroupId);
      return group ? [placeGroup(group, position)] : [];
    });
  }

  /** The markets of the prematch row in the page's order, with the user's own places and marks. */
  getPMTopBetPickGroupList(sport: string): ArrangedGroup[] {
    const arrangement = this.isArrangementOutdated(sport)
      ? undefined
      : this.favorites.groupFavoriteMap.get(sport);
    return this.getPlacedGroups('MOBILE_PREMATCH_TOP', sport).map((group) => {
      const own = arrangement?.get(String(group.id));
      return { ...group, favorite: own?.favorite ?? false, orderNumber: own?.order ?? group.columnPosition };
    });
  }

  /** The column that a list shows first: that of the market which the user has put first. */
  getPMFirstColumn(sport: string | null, favoritesOnly: boolean): number {
    if (!sport) return 1;
    const groups = this.getPMTopBetPickGroupList(sport);
    const [first] = byOrderNumber(favoritesOnly ? groups.filter(({ favorite }) => favorite) : groups);
    return first?.columnPosition ?? 1;
  }

  /** Whether markets share a column, so that a row shows several lines of odds. */
  isPMTopSpecialSport(sport: string): boolean {
    const positions = this.getBetPickGroupPositionList('MOBILE_PREMATCH_TOP', sport) ?? [];
    return new Set(positions.map(({ columnPosition }) => columnPosition)).size < positions.length;
  }

  /** The last one in the row's order, when several hold the tip type. */
  findBetPickGroupForTipType(tipType: number | string, sport: string): ArrangedGroup | null {
    const holdsTipType = ({ tipTypes }: BetPickGroup) =>
      tipTypes.some((own) => String(own) === String(tipType));
    return this.getPMTopBetPickGroupList(sport).filter(holdsTipType).at(-1) ?? null;
  }

  /** Whether the row has got a market since the user arranged it. */
  private isArrangementOutdated(sport: string): boolean {
    const arrangement = this.favorites.groupFavoriteMap.get(sport);
    if (!arrangement) return false;
    const positions = this.getBetPickGroupPositionList('MOBILE_PREMATCH_TOP', sport) ?? [];
    return !positions.every(({ betPickGroupId }) => arrangement.has(String(betPickGroupId)));
  }

  private language(): string {
    return this.translate.getCurrentLang() ?? 'en';
  }
}
