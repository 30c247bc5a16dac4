namespace Pennyway;

/// The closed day's figures, kept for the evening and its report.
public sealed class AfterHoursSave : DayFiguresSave;
