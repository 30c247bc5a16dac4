namespace Pennyway;

/// <summary>The closed day's figures, kept for the evening and its report.</summary>
public sealed class AfterHoursSave : DayFiguresSave;
