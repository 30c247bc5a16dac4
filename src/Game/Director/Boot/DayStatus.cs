namespace Pennyway;

/// How far a shop day has come, for analytics.
public enum DayStatus { Start, Complete, Fail }
