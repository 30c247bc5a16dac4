namespace Tarn;

/// <summary>Which reminders there are, and when they keep quiet.</summary>
public sealed class NotificationConfig
{
    readonly int askAtLevel = 3;
    readonly float minHoursApart = 2;
    readonly IReadOnlyList<int>? comebackDays = [3, 7];

    public bool Enabled { get; init; } = true;
    public int AskAtLevel { get => Math.Max(1, askAtLevel); init => askAtLevel = value; }
    public bool DailyReward { get; init; } = true;
    public bool FreeSpin { get; init; } = true;
    public IReadOnlyList<int> ComebackDays { get => comebackDays ?? []; init => comebackDays = value; }
    /// <summary>The hour, local time, from which no reminder comes.</summary>
    public int QuietFrom { get; init; } = 22;
    public int QuietUntil { get; init; } = 9;
    public float MinApart { get => Math.Max(0, minHoursApart); init => minHoursApart = value; }   // hours
}
