import { serverTime } from '../net/serverClock';
import { StringUtils } from './StringUtils';

/** Formats dates and times in the time zone of the device. */
export class TimeUtil {
  /** Seconds in a day. */
  static readonly DAYTIME = 86400;

  static awaitTime(milliseconds: number): Promise<void> {
    return new Promise((resolve) => setTimeout(resolve, milliseconds));
  }

  /** Returns "09:05:07", or "2020-3-9 09:05:07" with the date. */
  static analysicTime(milliseconds: number, needYear?: boolean): string {
    const date = new Date(milliseconds);
    const time = [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':');
    return needYear ? `${dateParts(date).join('-')} ${time}` : time;
  }

  /** Returns a date such as "2020/3/9". */
  static analysicYear(seconds: number): string {
    return dateParts(new Date(seconds * 1000)).join('/');
  }

  static isToday(seconds: number): boolean {
    return TimeUtil.analysicYear(seconds) === TimeUtil.analysicYear(serverTime());
  }

  static getOfflineTime(seconds: number): string {
    const hours = Math.floor(seconds / 3600);
    if (hours < 24) return `离线${hours}小时`;
    const days = Math.floor(hours / 24);
    return days < 7 ? `离线${days}天` : '离线7天以上';
  }

  /** Returns a time such as "2020/03/09 09:05". */
  static formatData(date: Date): string {
    const [year, month, day] = dateParts(date);
    const time = [date.getHours(), date.getMinutes()].map(twoDigits).join(':');
    return `${year}/${twoDigits(month)}/${twoDigits(day)} ${time}`;
  }

  /** Returns a duration such as "1天2小时3分4秒". It always has all four parts. */
  static formatRemain(seconds: number, separator = ''): string {
    const whole = Math.round(seconds);
    return [
      `${Math.floor(whole / TimeUtil.DAYTIME)}天`,
      `${Math.floor(whole / 3600) % 24}小时`,
      `${Math.floor(whole / 60) % 60}分`,
      `${whole % 60}秒`,
    ].join(separator);
  }
}

function twoDigits(value: number): string {
  return StringUtils.fillZero(value, 2);
}

function dateParts(date: Date): [year: number, month: number, day: number] {
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()];
}
