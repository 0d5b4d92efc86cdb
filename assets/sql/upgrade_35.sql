CREATE INDEX InternationalSaleDiscounts_offer ON InternationalSaleDiscounts (offer);
