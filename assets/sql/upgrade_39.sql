CREATE INDEX PlacesTypes_code ON PlacesTypes (code);
