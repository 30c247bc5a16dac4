namespace Pennyway;

/// <summary>Where the shop's day stands. Night: no day has begun since the launch. Over: the receipt is written.</summary>
public enum DayPhase { Night, Prepping, Trading, Closing, AfterHours, Over }
