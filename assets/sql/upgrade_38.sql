CREATE INDEX CommercialAttributes_symbol ON CommercialAttributes (symbol);
