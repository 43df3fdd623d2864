/*
 * Runs one scenario against both popups with `Overlays` and `openGame` replaced, so that no real
 * popup opens and no game is launched. It counts the calls while a start is under way and after it
 * has ended.
 */
import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { GameplayService } from '../launch/gameplay.service';
import { CasinoPlayComponent } from './casino-play.component';
import { LiveCasinoPlayComponent } from './live-casino-play.component';
import { PlayPopups } from './play-popups.service';

it.each([CasinoPlayComponent, LiveCasinoPlayComponent])(
  'opens one game, also when a second tap falls on the button or on a game behind the popup',
  async (popup) => {
    const modal = vi.fn(() => Promise.resolve());
    const overlays = { dismissModal: () => Promise.resolve(), modal };
    startClient({}, [{ provide: Overlays, useValue: overlays }]);
    const openGame = vi.spyOn(TestBed.inject(GameplayService), 'openGame').mockResolvedValue(true);
    const fixture = TestBed.createComponent<CasinoPlayComponent | LiveCasinoPlayComponent>(popup);
    const game = { casinoGame: { gameId: '7', gid: 7, provider: 'EZUGI' } };
    fixture.componentRef.setInput('game', game);
    await fixture.whenStable();
    const button = (fixture.nativeElement as HTMLElement).querySelector('ion-button');
    // Both clicks fall before the first start can settle, so the second meets one that is under
    // way.
    button?.click();
    button?.click();
    // Stands for a tap on a game behind the popup: `open` has to return before it reaches `modal`.
    await TestBed.inject(PlayPopups).open({ game });
    await fixture.whenStable();
    expect(openGame).toHaveBeenCalledOnce();
    expect(modal).not.toHaveBeenCalled();

    // Once the start has settled the same call goes through, which shows that the block doesn't
    // last.
    await TestBed.inject(PlayPopups).open({ game });
    expect(modal).toHaveBeenCalledOnce();
  },
);
