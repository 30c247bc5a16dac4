using static Pennyway.Synth;

namespace Pennyway;

// The catalogue of named sounds. Their order is the order in which they are worked out, and so decides their noise.
partial class SoundBank
{
    /// <summary>A sound of the catalogue, for screens that play their own.</summary>
    public static AudioClip Named(string name)
    {
        if (bank.Count == 0) Build();
        return Find(name) ?? throw new ArgumentException($"There is no sound {name}.", nameof(name));
    }

    public static IReadOnlyCollection<string> Names => bank.Keys;

    public static AudioClip? Find(string name) => bank.TryGetValue(name, out var banked) ? banked.Clip.IfAlive : null;

    public static void Build()
    {
        TillSounds.Build();
        DoorWaves.Build();
        InterfaceWaves.Build();
        WorkSounds.Build();
        AnimalSounds.Build();
        StreetSounds.Build();
        HouseholdWaves.Build();
        HouseholdWaves.BuildPlaces();
        TillSounds.BuildFeels();
        BuildLate();
    }

    static void BuildLate()
    {
        Make("stock_tick", 0.07f, t =>
            Sine(1300, t) * Soft(t, 0.0008f, 0.014f)
            + 0.4f * Tick(t)
            + 0.3f * Sine(2600, t) * Envelope(t, 0.0005f, 0.006f));
        Make("song", 0.2f, t => Sine(1046.5f + 14 * Sine(24, t), t) * Soft(t, 0.012f, 0.045f));
        var soft = new Lowpass(2400);
        Make("lift_chime", 1.4f, t => soft.Next(0.6f * Mallet(523.25f, t, 0.3f) + 0.5f * Mallet(440, t - 0.24f, 0.42f)), 0.7f);
    }
}
