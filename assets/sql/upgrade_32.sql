CREATE INDEX Offers_code ON Offers (code);
