CREATE INDEX TicketSection_dateStart ON TicketSection (dateStart);
