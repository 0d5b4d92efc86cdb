CREATE INDEX Discounts_code ON Discounts (code);
