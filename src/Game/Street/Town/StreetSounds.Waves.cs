/*
 * Makes the sounds of the world outside and plays the short ones. Build works out the clips under
 * their names, and the cue methods and RainClip ask for them by the same names, so a name changed
 * in one place has to change in the other. Filters and phases live in the wave functions and carry
 * over from sample to sample, so these have to be sampled in order.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

// What comes in from outside: rain, the automatic door, the phone, gulls, a ferry, the tram, the town.
partial class StreetSounds
{
    /// <summary>The sound of rain as a loop, for the rain's own source.</summary>
    public AudioClip? RainClip => Find("rain");

    /// <summary>
    /// Half the time the chime comes at 0.749 of its pitch, about five semitones lower; the first
    /// factor only detunes it by up to half a percent.
    /// </summary>
    public void DoorChime() => sounds.Cue("door_chime", 0.24f, About(0.995f, 1.005f) * (About(0, 1) < 0.5f ? 1 : 0.749f));
    public void DoorSlide(bool opening) => sounds.Cue(opening ? "door_open" : "door_close", 0.13f, About(0.97f, 1.03f));
    public void Horn() => sounds.Cue("horn", 0.26f);
    public void Toot() => sounds.Cue("toot", 0.24f);
    /// <summary>
    /// The fixed part keeps the beep from vanishing with the room's volume: 0.2 at a RoomVolume of
    /// 1, still 0.04 at 0.
    /// </summary>
    public void ScooterBeep() => sounds.Cue("scooter_beep", sounds.RoomVolume * 0.16f + 0.04f, About(0.97f, 1.03f));
    public void Gull() => sounds.Cue("gull", sounds.RoomVolume * 0.06f, About(0.88f, 1.14f));
    public void FerryHorn() => sounds.Cue("ferry_horn", sounds.RoomVolume * 0.09f, About(0.98f, 1.02f));
    public void TramBell() => sounds.Cue("tram_bell", sounds.RoomVolume * 0.06f, About(0.98f, 1.03f));

    static readonly (float At, float Length)[] gullCries = [(0, 0.26f), (0.33f, 0.22f), (0.62f, 0.2f)];

    public static void Build()
    {
        MakeLoop("rain", 4, 0.5f, RainWave());
        Make("door_chime", 1.5f, t => Vibes(659.3f, t, 0.45f) + Vibes(523.3f, t - 0.4f, 0.65f), 0.8f);
        var open = new Bandpass(700, 0.8f);
        Make("door_open", 0.6f, t =>
        {
            open.Set(700 + 500 * t / 0.6f, 0.8f);
            return Arch(t, 0.6f) * (1.6f * open.Next(Noise()) + 0.35f * Sine(105 + 40 * t, t));
        }, 0.7f);
        var close = new Bandpass(1150, 0.8f);
        Make("door_close", 0.75f, t =>
        {
            close.Set(1150 - 500 * t / 0.75f, 0.8f);
            var latch = t > 0.62f ? 0.8f * Sine(90, t) * Envelope(t - 0.62f, 0.004f, 0.04f) : 0;
            return latch + Arch(t, 0.75f) * (1.4f * close.Next(Noise()) + 0.3f * Sine(140 - 40 * t, t));
        }, 0.7f);
        Make("phone_ring", 1.15f, t =>
        {
            // Two rings, from 0 to 0.42 s and from 0.62 to 1.04 s, each ramped at both ends so
            // that it doesn't click; between them both products are 0.
            var ring = Clamp01(t / 0.02f) * Clamp01((0.42f - t) / 0.04f) + Clamp01((t - 0.62f) / 0.02f) * Clamp01((1.04f - t) / 0.04f);
            return ring <= 0 ? 0 : ring * (Sine(20, t) >= 0 ? 1 : 0.1f) * (Sine(1400, t) + 0.7f * Sine(1750, t) + 0.25f * Sine(2800, t));
        }, 0.75f);
        Make("gull", 0.95f, GullWave(), 0.9f);
        var distance = new Lowpass(1100);
        Make("ferry_horn", 2.1f, t =>
        {
            var waver = 1 + 0.004f * Sine(4.5f, t);
            // Fades from 1.45 s on and is silent at 1.9 s, which leaves the low-pass 0.2 s to die
            // away before the clip ends.
            var breath = Clamp01((1.9f - t) / 0.45f) * Maths.Smooth(Clamp01(t / 0.18f));
            return distance.Next(breath * (0.6f * Odd(98 * waver, t, 9) + 0.45f * Odd(146.8f * waver, t, 7)));
        });
        Make("tram_bell", 0.9f, t => Strike(t, 0.24f, 0.07f) + Strike(t - 0.19f, 0.3f, 0.08f));
        Make("scooter_beep", 0.34f, t => 0.7f * (Horn(t) + Horn(t - 0.17f)));
        MakeLoop("town", 6, 1, TownWave());

        static float Strike(float t, float low, float high) =>
            0.5f * (Bell(1568, t, low) + 0.45f * Bell(4327.68f, t, high) + 0.25f * Bell(8467.2f, t, 0.03f));
        static float Horn(float t) => Clamp01(t / 0.01f) * Clamp01((0.11f - t) / 0.03f) * (Odd(523, t, 5) + 0.6f * Odd(659, t, 3));
    }

    // A hush with a drop now and then; only the latest drop sounds.
    static Func<float, float> RainWave()
    {
        var pink = new Pink();
        var hush = new Bandpass(2600, 0.5f);
        var ground = new Lowpass(140);
        var drops = new Dice(3);
        float dropAt = -1, dropHz = 3500;
        return t =>
        {
            // A chance of 0.0006 per sample starts a drop about every 1670 samples, pitched
            // between 2700 and 4300 Hz.
            if (drops.Value() < 0.0006f) (dropAt, dropHz) = (t, 3500 + 800 * (2 * drops.Value() - 1));
            var rain = 1.4f * hush.Next(pink.Next()) + 2.4f * ground.Next(Noise());
            var drop = dropAt >= 0 ? 0.25f * Bell(dropHz, t - dropAt, 0.02f) : 0;
            return (0.075f * MathF.Sin(MathF.PI * t / 2) + 0.925f) * rain + drop;
        };
    }

    // Three cries, each shorter and a little lower.
    static Func<float, float> GullWave()
    {
        var beak = new Bandpass(2300, 1.4f);
        var phase = 0f;
        return t =>
        {
            for (var i = 0; i < gullCries.Length; i++)
            {
                var share = (t - gullCries[i].At) / gullCries[i].Length;
                if (share is < 0 or > 1) continue;
                // The arch peaks at a share of 0.385 and is over at 0.77: the first cry climbs
                // from 1350 to about 2150 Hz and ends at 970.
                var hz = (1 - 0.05f * i) * (1350 + 950 * MathF.Sin(MathF.PI * MathF.Min(1.3f * share, 1)) - 380 * share);
                phase += MathF.Tau * hz / Rate;
                var voice = MathF.Sin(phase) + 0.5f * MathF.Sin(2 * phase) + 0.33f * MathF.Sin(3 * phase) + 0.2f * MathF.Sin(4 * phase);
                // Max guards the power: at a share of 1 the sine can come out a hair below zero,
                // and a negative base would give NaN.
                var loud = (1 - 0.18f * i) * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * share)), 0.6f);
                return loud * (0.4f * voice + 1.1f * beak.Next(voice) + 0.05f * HighNoise());
            }
            // Between cries the filter is fed silence, so that it rings out instead of breaking
            // off.
            return beak.Next(0);
        };
    }

    // Wind in the street and the sea behind it.
    static Func<float, float> TownWave()
    {
        var pink = new Pink();
        var wind = new Bandpass(520, 0.35f);
        var sea = new Lowpass(320);
        return t =>
        {
            // Periods of 3 s here and 6 s for the gust both fit the 6 s loop, so its ends meet.
            var swell = 0.5f * MathF.Sin(MathF.Tau * t / 3) + 0.5f;
            var gust = (0.7f + 0.3f * MathF.Sin(MathF.Tau * t / 6)) * 2.2f * wind.Next(pink.Next());
            return gust + (0.45f + 0.55f * swell * swell) * 3.2f * sea.Next(Noise());
        };
    }
}
