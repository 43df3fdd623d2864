import { TestBed } from '@angular/core/testing';
import { startClient } from '../../../testing/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { GameplayService } from '../launch/gameplay.service';
import { CasinoPlayComponent } from './casino-play.component';
import { LiveCasinoPlayComponent } from './live-casino-play.component';

it.each([CasinoPlayComponent, LiveCasinoPlayComponent])(
  'opens a game once, however often its button is tapped',
  async (popup) => {
    startClient({}, [{ provide: Overlays, useValue: { dismissModal: () => Promise.resolve() } }]);
    const openGame = vi.spyOn(TestBed.inject(GameplayService), 'openGame').mockResolvedValue(true);
    const fixture = TestBed.createComponent<CasinoPlayComponent | LiveCasinoPlayComponent>(popup);
    const casinoGame = { gameId: '7', gid: 7, provider: 'EZUGI' };
    fixture.componentRef.setInput('game', { casinoGame });
    await fixture.whenStable();
    const button = (fixture.nativeElement as HTMLElement).querySelector('ion-button');
    button?.click();
    button?.click();
    await fixture.whenStable();
    expect(openGame).toHaveBeenCalledOnce();
  },
);
