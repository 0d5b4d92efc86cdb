CREATE TABLE InternationalSaleDiscounts (
  id INTEGER PRIMARY KEY,
  code INTEGER NOT NULL,
  name TEXT NOT NULL,
  description TEXT NOT NULL,
  offer INTEGER NOT NULL,
  evaPrefix INTEGER NOT NULL,
  childAgeSharedSeat INTEGER NOT NULL,
  childAgeCarerFrom INTEGER NOT NULL,
  childAgeCarerTo INTEGER NOT NULL,
  age INTEGER NOT NULL,
  type INTEGER NOT NULL,
  availability TEXT NOT NULL,
  popularity INTEGER NOT NULL,
  updatedOn INTEGER
);
