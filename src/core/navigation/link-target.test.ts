/*
 * Checks which addresses `linkTarget` hands to the app, which to the device, and which it refuses
 * by throwing. Relative addresses and the app's own origin are judged against the stubbed
 * `location`.
 */
import { expect, test, vi } from 'vitest';
import { linkTarget } from './link-target';

vi.stubGlobal('location', new URL('http://localhost:4000/buy'));

test.each([
  ['/terms/pl.html', 'app', 'http://localhost:4000/terms/pl.html'],
  ['http://localhost:4000/terms/de.html#prices', 'app', 'http://localhost:4000/terms/de.html#prices'],
  ['/prices.pdf?year=2026', 'app', 'http://localhost:4000/prices.pdf?year=2026'],
  ['https://kolvena.example/eco', 'device', 'https://kolvena.example/eco'],
  ['http://kolvena.example/eco', 'device', 'https://kolvena.example/eco'],
  ['mailto:kontakt@kolvena.example', 'device', 'mailto:kontakt@kolvena.example'],
  ['tel:+48221234567', 'device', 'tel:+48221234567'],
])('a link to %s is shown by the %s', (written, shownBy, address) => {
  expect(linkTarget(written)).toEqual({ address, shownBy });
});

// The URL parser trims the leading space and drops the line break, so both spellings still come
// out as `javascript:`. A `blob:` address shares the app's origin and is therefore excluded by its
// protocol.
test.each([
  'javascript:alert(1)',
  ' JavaScript:alert(1)',
  'java\nscript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'blob:http://localhost:4000/1b2c',
  'intent://scan/#Intent;scheme=zxing;end',
  'file:///etc/passwd',
])('a link to %j is refused', (address) => {
  expect(() => linkTarget(address)).toThrow('A link may not lead to');
});
