import { createMiddleware } from 'hono/factory';

export const requiredHeaders = createMiddleware(async (c, next) => {
  const missing = ['App-Version', 'Accept-Language'].filter((name) => !c.req.header(name));
  if (missing.length > 0) return c.json({ message: `Missing header: ${missing.join(', ')}` }, 400);
  await next();
});
