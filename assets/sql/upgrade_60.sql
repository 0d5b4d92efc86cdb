CREATE INDEX TrainInformation_trainNumber_date ON TrainInformation (trainNumber, date);
