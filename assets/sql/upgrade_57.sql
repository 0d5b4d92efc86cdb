CREATE INDEX PeriodicTicketList_userId ON PeriodicTicketList (userId);
