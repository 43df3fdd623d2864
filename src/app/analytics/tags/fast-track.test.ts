/*
 * Runs the loading and then the leaving against the real document, with texts stubbed by a
 * function that returns its key.
 */
import { parameters } from '../../../testing/ticket';
import { AppConfig } from '../../core/config/app-config';
import { leaveFastTrack, loadFastTrack } from './fast-track';

/**
 * Looked up anew on each call, so a check sees the element that is in the document at that moment.
 */
const badge = () => document.querySelector('#ft-crm-inbox-badge');

it('has a badge for the CRM before any bar shows it, and forgets the count with its player', () => {
  AppConfig.parameterValueMap = parameters({ B_USE_FAST_TRACK: true });
  AppConfig.icParams = {
    'fastTrack.brand': 'vexlor',
    'fastTrack.crmScript': 'https://crm.example/loader.js',
  };
  loadFastTrack('session', (key) => key);
  badge()?.append('3');
  expect(badge()?.textContent).toBe('3');

  leaveFastTrack();
  expect(badge()?.textContent).toBe('');
});
