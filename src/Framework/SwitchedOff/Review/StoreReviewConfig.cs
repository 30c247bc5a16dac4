namespace Tarn;

/// <summary>After which won levels the game may ask for a rating.</summary>
public sealed class StoreReviewConfig
{
    readonly int minDaysBetween = 14;
    readonly IReadOnlyList<int>? afterLevels = [5, 20, 50];

    public bool Enabled { get; init; } = true;
    public IReadOnlyList<int> AfterLevels { get => afterLevels ?? []; init => afterLevels = value; }
    public int MinDaysBetween { get => Math.Max(0, minDaysBetween); init => minDaysBetween = value; }
}
