/*
 * Puts the tracker frame into a small host and records what reaches the globals of the outside
 * scripts, `SRLive` for the older tracker and `SIR` for the newer. Most records also note whether
 * the container was in the document at that moment. That matters on removal, when the frame has
 * already left the page and has to come back briefly for the scripts to find it.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { startClient } from '../../testing/core';
import { AppConfig } from '../core/config/app-config';
import { BetRadarLmtService } from './bet-radar-lmt.service';
import { LiveTrackerFrameComponent } from './live-tracker-frame.component';

/**
 * The globals are optional in this type because TypeScript allows `delete` only on optional
 * properties.
 */
const outside = window as { SIR?: unknown; SRLive?: object };

@Component({
  imports: [LiveTrackerFrameComponent],
  template: `
    @if (isOn()) {
      <wz-live-tracker-frame sport="S" [brMatchId]="7" />
    }
  `,
})
class Match {
  readonly isOn = signal(true);
}

/**
 * Waits until the change is drawn, since the frame adds its widget only in an effect after
 * rendering.
 */
function turn(fixture: ComponentFixture<Match>, isOn: boolean): Promise<unknown> {
  fixture.componentInstance.isOn.set(isOn);
  return fixture.whenStable();
}

/** The outside script has come, and says so. */
async function arrive(address: string) {
  // The end of the address picks out the script element that was put into the document, and its
  // load event is sent by hand.
  document.querySelector(`script[src$="${address}"]`)?.dispatchEvent(new Event('load'));
  // A timeout comes after the promise callbacks that are already waiting, so what hangs on the
  // load has run by then.
  await new Promise((resolve) => setTimeout(resolve));
}

describe('LiveTrackerFrameComponent', () => {
  let trackers: BetRadarLmtService;

  beforeEach(() => {
    startClient();
    trackers = TestBed.inject(BetRadarLmtService);
  });

  // The globals belong to the window and outlive the test bed, so one test would leave its tracker
  // to the next.
  afterEach(() => {
    delete outside.SIR;
    delete outside.SRLive;
  });

  it('shows the older tracker once its script has come, and stops its feeds when it goes', async () => {
    AppConfig.icParams = { lmtUrl: 'https://tracker.example/old.js', lmt_sports: 'S' };
    trackers.initLmt();
    const fixture = TestBed.createComponent(Match);
    // On, off and on again before the script has come: only the frame that still stands may get a
    // widget, hence the single call expected below.
    for (const isOn of [true, false, true]) await turn(fixture, isOn);

    const calls: unknown[] = [];
    const isThere = (container: string) => document.querySelector(container) !== null;
    outside.SRLive = {
      addWidget: ({ name, config }: { name: string; config: { container: string } }) => {
        calls.push([name, isThere(config.container)]);
        return 'handle';
      },
      getWidget: () => ({ pauseFeeds: () => calls.push('paused') }),
      trigger: (...event: unknown[]) => calls.push(event),
      removeWidget: (handle: string) => calls.push([handle, isThere('.lmt-container-7')]),
    };
    await arrive('/old.js');
    // `splice(0)` also empties the record, so the next check sees only the calls of the removal.
    expect(calls.splice(0)).toEqual([['widgets.lmts', true]]);

    await turn(fixture, false);
    expect(calls).toEqual(['paused', ['eventpoller_stop', false, false, 'global'], ['handle', true]]);
    // The element came back only for the cleanup and must not stay behind.
    expect(isThere('.lmt-container-7')).toBe(false);
  });

  it('finds the containers of the newer tracker in the document at each call', async () => {
    AppConfig.icParams = { lmt_url3: 'https://tracker.example/new.js', lmt_sports: 'S', lmt3_sports: 'S' };
    trackers.initLmt3();
    const calls: unknown[] = [];
    // The first argument names the action and the second is the selector of the container. The
    // `true` that ends each expected call is added here, by looking the selector up at the moment
    // of the call.
    outside.SIR = (...call: unknown[]) => {
      calls.push([...call, document.querySelector(String(call[1])) !== null]);
    };
    const fixture = TestBed.createComponent(Match);
    for (const isOn of [true, false]) await turn(fixture, isOn);
    expect(calls).toEqual([
      ['addWidget', '#sr-scoreboard-7', 'match.lmtPlus', { matchId: 7 }, true],
      ['removeWidget', '#sr-scoreboard-7', true],
    ]);
  });
});
