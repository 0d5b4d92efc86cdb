CREATE INDEX TicketSection_dateEnd ON TicketSection (dateEnd);
