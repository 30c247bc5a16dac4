namespace Pennyway;

/// <summary>How far a shop day has come, for analytics.</summary>
public enum DayStatus { Start, Complete, Fail }
