import { AppConfig } from '../../../core/config/app-config';
import { ParameterHelper } from '../../../core/config/parameter-helper';
import { CARD_BRANDS, CardBrand } from '../../../payments/cards/card-brands';

const { dinacard, maestro, mastercard, mastercardSecure, monri, visa, visaSecure } = CARD_BRANDS;

/** Which cards Monri takes differs by edition. */
export function monriCards(): { heading: string; brands: CardBrand[] } {
  const { instanceCode } = AppConfig.properties;
  const hasVisa = ParameterHelper.getParameterValue('ZORB_ENABLE_VISA_PAYMENTS') === true;
  const heading = 'profile.payin_way_of_payment';
  if (instanceCode === 'daded') {
    const brands = [mastercard, maestro, visa, dinacard, visaSecure, mastercardSecure, monri];
    return { heading, brands };
  }
  if (instanceCode !== 'devoz') return { heading, brands: [mastercard, maestro, mastercardSecure, monri] };
  return hasVisa
    ? {
        heading: `${heading}_devoz_visa`,
        brands: [mastercard, maestro, visa, mastercardSecure, monri, visaSecure],
      }
    : { heading: `${heading}_devoz`, brands: [mastercard, maestro, mastercardSecure, monri] };
}
