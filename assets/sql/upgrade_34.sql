CREATE INDEX SaleDiscounts_code ON SaleDiscounts (code);
