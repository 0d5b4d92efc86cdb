import { createHmac } from 'node:crypto';
import { sameSecret } from './same-secret.ts';

export function writeToken(claims: object, secret: string): string {
  const content = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${content}.${signature(content, secret)}`;
}

/** The claims of a token signed with this secret; undefined for any other text. */
export function readToken(token: string, secret: string): unknown {
  const [header, claims = '', signed = ''] = token.split('.');
  if (!sameSecret(signed, signature(`${header}.${claims}`, secret))) return undefined;
  return JSON.parse(Buffer.from(claims, 'base64url').toString());
}

function encode(part: object): string {
  return Buffer.from(JSON.stringify(part)).toString('base64url');
}

function signature(content: string, secret: string): string {
  return createHmac('sha256', secret).update(content).digest('base64url');
}
