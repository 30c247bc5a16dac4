using static Pennyway.Synth;

namespace Pennyway;

/// The thief's feet, the alarm, and the wooden spoon.
public sealed class ThiefSounds(MarketSounds sounds)
{
    public void Alarm() => sounds.Cue("thief_alarm", 0.42f);
    public void Scurry() => sounds.Cue("scurry", 0.4f);
    public void Bonk(int combo) => sounds.Cue("bonk", 0.5f, Scale(Math.Clamp(combo, 0, 5)));
}
