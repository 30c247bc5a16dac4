using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The thief's feet, the alarm, and the wooden spoon.</summary>
public sealed class ThiefSounds(ShopSounds sounds)
{
    public void Alarm() => sounds.Sting("thief_alarm", 0.42f, 0.9f);
    public void Scurry() => sounds.Cue("scurry", 0.3f, About(0.95f, 1.08f));
    public void Bonk(int combo) => sounds.Cue("bonk", 0.5f, About(0.97f, 1.03f) * Scale(Math.Abs(combo) % ScaleSteps));
}
