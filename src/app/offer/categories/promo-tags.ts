import { ParameterHelper } from '../../core/config/parameter-helper';

/** Each tag has an entry of its own above the sports. */
export function promoTags(): string[] {
  const tags = ParameterHelper.getParameterValue('ZORB_PREMATCH_PROMO_TAGS');
  return tags ? String(tags).split('#').filter(Boolean) : [];
}
