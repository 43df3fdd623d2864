/*
 * Feeds ParametersService with encoded frames, as the web socket would, and follows them through
 * decoding to the stored maps and the published changes. Also checks how the currency's display
 * text follows the language.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { strToU8, zlibSync } from 'fflate';
import { startClient } from '../../../testing/core';
import { AppConfig } from './app-config';
import { ParameterChange, ParameterUpdateMessage } from './parameters';
import { ParametersService } from './parameters.service';

/**
 * Packs a message in the order that decoding undoes: JSON, UTF-8 bytes, zlib, base64, then a
 * quoted JSON string.
 */
const frame = (message: ParameterUpdateMessage): string => {
  const bytes = zlibSync(strToU8(JSON.stringify(message)));
  return JSON.stringify(btoa(String.fromCharCode(...bytes)));
};

describe('ParametersService', () => {
  beforeEach(() => {
    startClient({
      parameterTypeMap: { 5: { name: 'B_VALUTA', type: 'T' } },
      parameterValueMap: { B_VALUTA: { value: 'EUR', level: 'GROUP' } },
    });
  });

  it('applies pushed changes, publishes every one it can read, and survives the others', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const service = TestBed.inject(ParametersService);
    const published: ParameterChange[] = [];
    service.currentParameterValue.subscribe((change) => published.push(change));
    service.initParametersUpdate();

    // Neither of the first two bodies yields a message. Both must end as null, since an error
    // would end the subscription and lose the changes after them.
    service.updateParameter('not a frame');
    service.updateParameter('"bm90IHpsaWI="');
    // ROOT (0) is more general than the stored GROUP (1) and doesn't replace it, so the value
    // stays EUR though the change is published.
    service.updateParameter(frame({ key: 5, value: 'Đinar', level: 'ROOT', previousLevel: 'ROOT' }));
    // Decoding is asynchronous and loads its module on demand, so the result cannot be checked
    // right away.
    await vi.waitFor(() => {
      expect(published).toHaveLength(1);
    });
    expect(AppConfig.parameterValueMap.B_VALUTA?.value).toBe('EUR');
    service.updateParameter(frame({ key: 5, value: 'Đinar', level: 'IUSER', previousLevel: 'GROUP' }));
    await vi.waitFor(() => {
      expect(published).toHaveLength(2);
    });
    expect(AppConfig.parameterValueMap.B_VALUTA).toEqual({ value: 'Đinar', level: 'IUSER' });
    // A message carries only the key 5; the name is added from the type map.
    expect(published.map(({ name, level }) => [name, level])).toEqual([
      ['B_VALUTA', 'ROOT'],
      ['B_VALUTA', 'IUSER'],
    ]);
  });

  it('names the currency in the language whose texts have loaded, else by its code', () => {
    const service = TestBed.inject(ParametersService);
    const translate = TestBed.inject(TranslateService);
    service.setCcy();
    expect(AppConfig.ccyForDisplay).toBe('EUR');
    translate.setTranslation('sr', { 'user.ccy_EUR': 'evra' });
    // No call to setCcy is needed here: the service subscribes to translation refreshes in its
    // constructor.
    translate.use('sr');
    expect(AppConfig.ccyForDisplay).toBe('evra');
  });
});
