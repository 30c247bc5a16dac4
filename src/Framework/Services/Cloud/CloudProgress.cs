namespace Tarn;

/// How far a save is: its level first, then its score.
public readonly record struct CloudProgress(int Level, long Score)
{
    /// A new game: never restored, never offered.
    public bool IsFresh => Level < 2 && Score < 1;

    public bool IsAheadOf(CloudProgress other) => Level > other.Level || Level == other.Level && Score > other.Score;
}
