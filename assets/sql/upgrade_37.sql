CREATE INDEX RailwayCompany_code ON RailwayCompany (code);
