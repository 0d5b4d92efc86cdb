CREATE TABLE TravelProfiles (
  id INTEGER PRIMARY KEY,
  userId INTEGER NOT NULL,
  name TEXT NOT NULL,
  stationFrom INTEGER NOT NULL,
  stationTo INTEGER NOT NULL,
  intermediateStation INTEGER NOT NULL,
  stopMinutes INTEGER NOT NULL,
  adultDiscounts TEXT NOT NULL,
  childrenDiscounts TEXT NOT NULL,
  filters TEXT NOT NULL,
  railwayCompanyCode INTEGER NOT NULL
);
