/** Local time as "hh:mm:ss", then `separator` and the milliseconds. */
export function timeText(separator: string, date = new Date()): string {
  const two = (n: number): string => String(n).padStart(2, '0');
  return `${two(date.getHours())}:${two(date.getMinutes())}:${two(date.getSeconds())}${separator}${date.getMilliseconds()}`;
}

export function jsonText(value: unknown): string {
  try {
    return JSON.stringify(value) ?? String(value);
  } catch {
    return '[Object: stringify failed]';
  }
}
