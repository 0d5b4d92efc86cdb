CREATE INDEX TravelProfiles_userId ON TravelProfiles (userId);
