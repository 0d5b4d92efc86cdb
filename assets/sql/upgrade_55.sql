CREATE INDEX TicketSearchResult_userId ON TicketSearchResult (userId);
