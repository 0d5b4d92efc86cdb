CREATE INDEX CalendarEvent_hash ON CalendarEvent (hash);
