CREATE INDEX SeasonOffers_code ON SeasonOffers (code);
