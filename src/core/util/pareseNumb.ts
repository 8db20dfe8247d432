import { StringUtils } from './StringUtils';

/** Separates groups of three digits: 1234567 becomes "1,234,567". */
export function pareseNumb(value: number): string {
  return StringUtils.splitNumber(value, ',', 3);
}
