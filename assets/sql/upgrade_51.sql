CREATE INDEX TicketSeat_sectionId ON TicketSeat (sectionId);
