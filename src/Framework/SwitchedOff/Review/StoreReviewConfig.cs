namespace Tarn;

/// <summary>The rules for when the game may ask for a rating: after which won levels, and how often.</summary>
public sealed class StoreReviewConfig
{
    readonly int minDaysBetween = 14;
    readonly IReadOnlyList<int>? afterLevels = [5, 20, 50];

    public bool Enabled { get; init; } = true;
    public IReadOnlyList<int> AfterLevels { get => afterLevels ?? []; init => afterLevels = value; }
    public int MinDaysBetween { get => Math.Max(0, minDaysBetween); init => minDaysBetween = value; }
}
