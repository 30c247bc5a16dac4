using Newtonsoft.Json.Linq;

namespace Tarn;

/// <summary>How far a save is: its level first, then its score.</summary>
public readonly record struct CloudProgress(int Level, long Score)
{
    /// <summary>Whether it is a new game: never restored, never offered.</summary>
    public bool IsFresh => Level < 2 && Score < 1;

    public bool IsAheadOf(CloudProgress other) => Level > other.Level || Level == other.Level && Score > other.Score;
}

/// <summary>Reads how far a save is from its sections, tells whether another holds more, and puts it into words for the player.</summary>
public interface ICloudProgressRule
{
    CloudProgress Read(JObject? sections);

    /// <summary>Whether a save lacks nothing of the copy: they differ in no more than what changes when the game is merely opened.</summary>
    bool Holds(JObject? save, JObject? copy);

    string Describe(CloudProgress progress);
    string Detail(JObject? sections, DateTime? savedAt);          // saved at: UTC
}
