/** Warsaw, in degrees. */
const latitude = 52.237049;
const longitude = 21.017532;

/** The sun's upper edge is seen while its middle is still this far below the horizon. */
const horizon = -0.8;

/** Noon of 1 January 2000, from which the positions of the sun are reckoned. */
const epoch = Date.UTC(2000, 0, 1, 12);
const day = 86_400_000;

function sine(degrees: number): number {
  return Math.sin((degrees * Math.PI) / 180);
}

function cosine(degrees: number): number {
  return Math.cos((degrees * Math.PI) / 180);
}

/** Whether the sun is up in Warsaw, to within a minute. */
export function isDaylight(milliseconds = Date.now()): boolean {
  const days = (milliseconds - epoch) / day;
  const anomaly = 357.528 + 0.9856003 * days;
  const sun = 280.46 + 0.9856474 * days + 1.915 * sine(anomaly) + 0.02 * sine(2 * anomaly);
  const tilt = 23.439;
  const declination = Math.asin(sine(tilt) * sine(sun));
  const ascension = (Math.atan2(cosine(tilt) * sine(sun), cosine(sun)) * 180) / Math.PI;
  const hourAngle = 280.46062 + 360.98564737 * days + longitude - ascension;
  const height =
    sine(latitude) * Math.sin(declination) + cosine(latitude) * Math.cos(declination) * cosine(hourAngle);
  return height > sine(horizon);
}
