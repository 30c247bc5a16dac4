/*
 * Work sounds live here in two halves that meet only through clip names. The static Build hands
 * SoundBank a wave function per name, and the instance methods ask ShopSounds.Cue for such a name
 * with a volume and usually a random pitch. SoundBank.Build calls Build, but the waves run later,
 * sample by sample, as the bank's queue is pumped or a clip is wanted early. Many waves close over
 * filters that remember earlier samples, so each must be evaluated in order from its first sample.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The sounds of work in the shop: receipts, stamps, boxes, coffee, water.</summary>
public sealed class WorkSounds(ShopSounds sounds)
{
    const float LiftChimeVolume = 0.2f;
    const float LiftChimeGap = 2.5f;                                      // seconds

    /// <summary>
    /// On the Time.Real clock, in seconds; LiftChime stays silent until then.
    /// </summary>
    float liftQuietUntil;

    public void Lift() => sounds.Cue("lift", 0.4f, About(0.94f, 1.06f));
    public void BoxOpen() => sounds.Cue("box_open", 0.42f, About(0.95f, 1.05f));
    public void BoxCrush() => sounds.Cue("box_crush", 0.4f, About(0.92f, 1.06f));
    public void Stamp() => sounds.Cue("stamp", 0.55f);
    public void Grind() => sounds.Cue("grind", 0.3f, About(0.95f, 1.05f));
    public void Steam() => sounds.Cue("steam", 0.3f, About(0.96f, 1.04f));
    public void Mist() => sounds.Cue("mist", 0.42f, About(0.95f, 1.05f));
    /// <summary>
    /// Uses the clip of Mist, but capped at 0.2, under half its volume, and pitched a little
    /// higher.
    /// </summary>
    public void MistSoft(float volume) => sounds.Cue("mist", Math.Clamp(volume, 0, 0.2f), About(1.02f, 1.12f));
    public void Water() => sounds.Cue("water", 0.4f, About(0.96f, 1.04f));
    public void WaterPot() => sounds.Cue("pour", 0.34f, About(0.94f, 1.06f));
    public void Snip() => sounds.Cue("snip", 0.45f, About(0.95f, 1.05f));
    public void Squeak() => sounds.Cue(Any(squeaks), 0.2f, About(0.93f, 1.07f));
    public void Shine() => sounds.Cue("shine", 0.5f);
    public void Shutter() => sounds.Cue("shutter", 0.5f);

    /// <summary>Plays the sound of one item put on the shelf while many follow.</summary>
    public void StockTick(PlaceSound kind)
    {
        // Two layers sound together: one that depends on the kind, and a tick common to all. Each
        // draws its own pitch.
        sounds.Cue(ShopSounds.TakeOf(kind), 0.5f, About(0.96f, 1.04f));
        sounds.Cue("stock_tick", 0.26f, About(0.96f, 1.04f));
    }

    /// <summary>Rings for the goods lift where it can be seen, and not twice in a breath.</summary>
    public void LiftChime(bool inView)
    {
        // Volume follows the room only halfway: at a room of 1 it is 0.2, at 0.3 it is (0.15 +
        // 0.5) * 0.2 = 0.13. The pause starts only when Cue returns true, so a refused chime can
        // be tried again at once.
        if (!inView || Time.Real < liftQuietUntil) return;
        if (sounds.Cue("lift_chime", (0.5f * sounds.RoomVolume + 0.5f) * LiftChimeVolume)) liftQuietUntil = Time.Real + LiftChimeGap;
    }

    /// <summary>
    /// Squeak picks from these names and Build makes a clip for each, its index setting the pitch.
    /// </summary>
    static readonly string[] squeaks = ["squeak0", "squeak1", "squeak2"]; // a wet cloth

    static readonly float[] shineHz = [1568, 1760, 2093, 2349, 2637, 3136];
    /// <summary>
    /// Seconds into the water clip; all fall after the stream ends at 0.85.
    /// </summary>
    static readonly float[] waterDrips = [0.88f, 1, 1.13f, 1.22f];

    /// <summary>
    /// Noise comes from one shared sequence in queue order, so a Make added or moved here changes
    /// the noise of those queued after it. No filter is shared between clips, since its memory
    /// would leak from one into the other.
    /// </summary>
    public static void Build()
    {
        var pin = new Bandpass(2200, 3);
        Make("printer", 0.03f, t =>
            3 * pin.Next(Noise()) * Envelope(t, 0.0005f, 0.006f) + 0.25f * Sine(1760, t) * Envelope(t, 0.001f, 0.01f));
        var paper = new Bandpass(1500, 0.8f);
        Make("paper_feed", 0.32f, t => t >= 0.3f ? 0 : Arch(t, 0.3f) * (0.3f * Sine(40, t) + 0.7f) * paper.Next(Noise()));
        var ink = new Lowpass(1100);
        Make("stamp", 0.15f, t =>
            Sweep(170, 95, t, 0.05f) * Envelope(t, 0.002f, 0.06f) + 0.6f * ink.Next(Noise()) * Envelope(t, 0.001f, 0.02f));
        Lowpass horn = new(1400), toot = new(1400);
        // The second note enters at 0.14, just after the first falls silent at 0.13.
        Make("horn", 0.32f, t => horn.Next(HornNote(392, t) + HornNote(330, t - 0.14f)));
        Make("toot", 0.18f, t => toot.Next(HornNote(392, t)));
        Lowpass heave = new(850);
        Bandpass card = new(1200, 0.8f);
        Make("lift", 0.22f, t =>
            0.8f * Sweep(210, 120, t, 0.08f) * Envelope(t, 0.004f, 0.07f)
            + 0.8f * heave.Next(Noise()) * Envelope(t, 0.002f, 0.03f)
            + 0.6f * card.Next(Noise()) * Envelope(t - 0.05f, 0.02f, 0.06f));
        Make("kibble", 0.55f, KibbleWave());
        var stream = new Bandpass(2400, 0.7f);
        Make("water", 1.3f, t =>
        {
            var sum = t < 0.85f ? 2.2f * Arch(t, 0.85f) * stream.Next(Noise()) : 0;
            foreach (var drip in waterDrips) sum += 0.35f * Sweep(1500, 2400, t - drip, 0.03f) * Envelope(t - drip, 0.001f, 0.018f);
            return sum;
        });
        // Level 0.85 brings the peak to 0.85 * 0.7 = 0.595 before the bank softens it.
        Make("pour", 1.05f, PourWave(), 0.85f);
        Make("snip", 0.18f, t =>
            0.7f * Tick(t)
            + 0.7f * Tick(t - 0.07f)
            + 0.4f * Sweep(1800, 900, t, 0.06f) * Envelope(t, 0.001f, 0.03f)
            + 0.25f * Bell(3800, t - 0.07f, 0.04f));
        Make("sparkle", 0.5f, t => 0.6f * Bell(2637, t, 0.12f) + 0.55f * Bell(3520, t - 0.07f, 0.16f));
        Make("ding", 1.1f, t => 0.6f * Bell(1318.5f, t, 0.35f) + 0.6f * Bell(1046.5f, t - 0.22f, 0.45f));
        var beans = new Bandpass(1800, 1.1f);
        Make("grind", 0.9f, t =>
        {
            var crushed = beans.Next(Grain(0.3f, 0.25f));
            // The clamp holds 1 until 0.7 seconds, then falls to 0 at the clip's end.
            return Clamp01((0.9f - t) / 0.2f) * Envelope(t, 0.06f, 0.25f) * (0.35f * Sine(118, t) + 0.15f * Sine(236, t) + 1.4f * crushed);
        });
        var hiss = new Bandpass(5200, 0.6f);
        // SoundBank.Heard softens this clip a second time because of its name, as it does "mist";
        // renaming it would make it hiss more.
        Make("steam", 1.2f, t =>
            Arch(t, 1.2f) * (1.6f * hiss.Next(Noise()) + 0.12f * (0.5f * Sine(9, t) + 0.5f) * Sweep(260, 340, t, 1.2f)));
        Make("shine", 1.3f, t =>
            Ring(shineHz, t, 0.06f, 0.4f, 0.18f)
            + 0.35f * Bell(2093, t - 0.42f, 0.5f)
            + 0.25f * Bell(3136, t - 0.42f, 0.45f));
        Lowpass body = new(900), motor = new(2400);
        Make("shutter", 0.62f, t =>
        {
            var sum = 0.9f * Tick(t) + 0.8f * body.Next(Noise()) * Envelope(t, 0.001f, 0.025f) + 0.5f * Tick(t - 0.045f);
            // The motor runs only inside this window, where Arch starts and ends at 0, so it
            // enters and leaves without a jump.
            if (t is > 0.16f and < 0.56f) sum += 0.45f * Arch(t - 0.16f, 0.4f) * (0.25f * Odd(118, t, 7) + 0.3f * motor.Next(Noise()));
            return sum;
        });
        var crumbs = new Lowpass(1600);
        Make("crunch", 0.12f, t => crumbs.Next(Grain(0.3f, 0.35f)) * Envelope(t, 0.002f, 0.03f));
        for (var i = 0; i < squeaks.Length; i++)
        {
            // Declared inside the loop, so each wave keeps its own pair although it runs later.
            // The last goes from 2020 to 2929 Hz.
            var (from, to) = (1500f + 260 * i, 1.45f * (1500f + 260 * i));
            Make(squeaks[i], 0.12f, t =>
                Envelope(t, 0.012f, 0.05f) * (0.75f + 0.25f * Sine(38, t))
                * (0.7f * Sweep(from, to, t, 0.1f) + 0.18f * Sweep(2 * from, 2 * to, t, 0.1f)));
        }
        Make("take_back", 0.14f, t =>
            Sweep(260, 520, t, 0.09f) * Envelope(t, 0.002f, 0.05f) + 0.3f * Sine(1040, t) * Envelope(t, 0.002f, 0.03f));
    }

    // Dry food falls into the bowl at fourteen fixed moments, and the bowl rings.
    static Func<float, float> KibbleWave()
    {
        var bits = new Bandpass(3200, 2);
        var falls = Moments(14, 9, 0.02f, 0.42f);
        return t =>
        {
            var hits = 0f;
            // Overlapping hits add up and together open a single noise, so close falls sound
            // louder.
            foreach (var at in falls) hits += Envelope(t - at, 0.0005f, 0.004f);
            return 3 * bits.Next(Noise()) * hits + 0.15f * Bell(2350, t - 0.05f, 0.18f);
        };
    }

    // A watering can: a stream that gurgles, bubbles, and one last drop.
    static Func<float, float> PourWave()
    {
        var stream = new Bandpass(1250, 1.2f);
        var hush = new Lowpass(420);
        var bubbles = Moments(11, 23, 0.08f, 0.62f);
        return t =>
        {
            // Arch is entered 0.07 seconds late and would start at about 0.37, a click; the 10 ms
            // ramp prevents that. It reaches 0 at 0.82.
            var flow = t < 0.82f ? Clamp01(t / 0.01f) * MathF.Pow(Arch(t + 0.07f, 0.89f), 0.7f) : 0;
            var (wet, low, pops) = (stream.Next(Noise()), hush.Next(Noise()), 0f);
            // Pitch rises with the index, not with time, as the moments aren't sorted.
            for (var i = 0; i < bubbles.Length; i++)
                pops += Sweep(380 + 37 * i, 720 + 41 * i, t - bubbles[i], 0.04f) * Envelope(t - bubbles[i], 0.003f, 0.025f);
            // Swings unevenly between -1 and 1, so the factor below stays between 0.3 and 1 and
            // the stream never breaks off.
            var gurgle = MathF.Sin(MathF.Tau * 11 * t + 2 * MathF.Sin(31 * t));
            var drop = 0.28f * Sweep(950, 1600, t - 0.9f, 0.03f) * Envelope(t - 0.9f, 0.002f, 0.022f);
            return flow * (1.5f * wet * (0.35f * gurgle + 0.65f) + 0.6f * low + 0.3f * pops) + drop;
        };
    }

    /// <summary>
    /// Dice of its own with a fixed seed give the same moments at every build and leave the shared
    /// noise untouched. With first 0.02 and span 0.42, a throw of 0.5 gives 0.23 seconds.
    /// </summary>
    static float[] Moments(int count, int seed, float first, float span)
    {
        var dice = new Dice(seed);
        var moments = new float[count];
        for (var i = 0; i < count; i++) moments[i] = first + span * dice.Value();
        return moments;
    }
}
