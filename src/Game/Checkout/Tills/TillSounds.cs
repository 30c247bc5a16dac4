/*
 * Plays the till's sounds and synthesises many of them beforehand. Build gives waves to names and
 * the play methods cue by name, so a renamed sound has to change in both. Playing goes through
 * Cue, which scales the volume by how much reaches the player. Several wave makers return
 * functions of time that hold filters with memory, so such a wave is to be sampled in order from
 * its start and not shared between sounds.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>The till: beeps, coins, drawer, bell. `near` tells how much of them reaches the player.</summary>
public sealed partial class TillSounds(ShopSounds sounds, Func<float>? near = null)
{
    static readonly string[] keys = ["key_a", "key_b"], coins = ["coin_a", "coin_b", "coin_c"];

    void Cue(string name, float volume, float pitch = 1)
    {
        // Without a near function the full volume counts; at a share of zero nothing is played at
        // all.
        var share = near?.Invoke() ?? 1;
        if (share > 0) sounds.Cue(name, share * volume, pitch);
    }

    /// <summary>Plays the scanner's beep; a run of quick scans climbs the scale.</summary>
    public void Dit(int combo)
    {
        var step = Math.Max(0, combo);                      // up the scale once, then to and fro below its sharpest note
        // Runs 0 to 5 climb steps 0 to 5; then 6, 7, 8, 9, 10, 11 give 4, 3, 2, 1, 2, 3, and 12 is
        // at 4 again.
        var pitch = Scale(step > 5 ? 1 + Math.Abs(3 - step % 6) : step);
        // Dividing by the pitch keeps high notes from standing out: at pitch 2 the volume is 0.25.
        Cue("dit", 0.5f / pitch, pitch);
    }
    public void Belt() => Cue("belt", 0.35f, About(0.96f, 1.04f));
    public void Card() => Cue("card", 0.5f);
    public void Approved() => Cue("approved", 0.45f);
    public void Key() => Cue(Any(keys), 0.3f);
    public void Drawer() => Cue("drawer", 0.5f);
    public void DrawerOut() => Cue("drawer_out", 0.42f, About(0.98f, 1.03f));
    public void DrawerIn() => Cue("drawer_in", 0.38f, About(0.98f, 1.03f));
    public void Printer() => Cue("printer", 0.26f, About(0.97f, 1.03f));
    public void PaperFeed() => Cue("paper_feed", 0.28f);
    public void Register() => Cue("register", 0.44f, About(0.99f, 1.01f));
    public void Coin(int index)
    {
        // Five notes, then round again: index 7 plays step 2.
        var pitch = Scale(Math.Abs(index) % 5);
        Cue(Any(coins), 0.32f / pitch, pitch);
    }

    /// <summary>
    /// Start in seconds, pitch in hertz, gain. The coins begin just after the drawer's stop in each
    /// wave (0.27, 0.26 and 0.24 s), so moving a stop means moving its coins.
    /// </summary>
    static readonly (float At, float Hz, float Gain)[]
        registerCoins = [(0.29f, 2600, 0.42f), (0.33f, 2910, 0.34f), (0.4f, 2440, 0.28f), (0.47f, 3090, 0.22f), (0.55f, 2760, 0.16f)],
        drawerOutCoins = [(0.27f, 2680, 0.3f), (0.3f, 3010, 0.24f), (0.35f, 2520, 0.17f), (0.41f, 2860, 0.11f)],
        drawerInCoins = [(0.25f, 2760, 0.22f), (0.29f, 2470, 0.15f), (0.34f, 3090, 0.09f)];

    public static void Build()
    {
        Make("dit", 0.09f, t => Sine(1568, t) * Soft(t, 0.0015f, 0.045f) + 0.35f * Sine(3136, t) * Envelope(t, 0.001f, 0.015f));
        var buzz = new Lowpass(3000);
        // Two buzzes, the second lower and 0.13 s later, are summed before the one filter they
        // share.
        Make("error", 0.3f, t =>
            0.6f * buzz.Next(Odd(620, t, 9) * Envelope(t, 0.012f, 0.05f) + Odd(560, t - 0.13f, 9) * Envelope(t - 0.13f, 0.012f, 0.05f)));
        Make("belt", 0.18f, t =>
            Envelope(t, 0.02f, 0.08f) * (0.5f * Sine(95, t) + 0.4f * Sine(190, t) + 0.14f * Noise()) + Tick(t - 0.12f));
        Make("shelf", 0.3f, t => Sweep(150, 90, t, 0.12f) * Envelope(t, 0.002f, 0.09f) + 0.4f * Noise() * Envelope(t, 0.001f, 0.025f));
        Make("click", 0.04f, t => 0.8f * Tick(t));
        Make("pickup", 0.1f, t => Sweep(420, 220, t, 0.08f) * Envelope(t, 0.003f, 0.04f));
        Make("coin_a", 0.24f, t => CoinWave(2600, t));
        Make("coin_b", 0.24f, t => CoinWave(2540, t));
        Make("coin_c", 0.24f, t => CoinWave(2680, t));
        Make("drawer", 0.5f, t => 0.8f * Bell(1760, t, 0.22f) + 0.3f * Noise() * Envelope(t, 0.001f, 0.02f));
        // The note changes at 0.1 s; the second envelope counts from there, so that note gets its
        // own attack.
        Make("card", 0.32f, t =>
            t < 0.1f ? Sine(1318.5f, t) * Envelope(t, 0.004f, 0.06f) : Sine(1760, t) * Envelope(t - 0.1f, 0.004f, 0.1f), 0.6f);
        Make("approved", 0.3f, ApprovedWave, 0.6f);
        Make("swipe", 0.6f, SwipeWave());
        Make("slide", 0.2f, SlideWave());
        Make("register", 1.6f, RegisterWave(), 0.7f);
        Make("drawer_out", 0.95f, DrawerOutWave());
        Make("drawer_in", 0.8f, DrawerInWave());
        Make("key_a", 0.04f, KeyWave(2800, 1320));
        Make("key_b", 0.04f, KeyWave(3200, 1400));
    }

    static float ApprovedWave(float t)
    {
        // SwipeWave asks for negative times too, which land in this branch and count on Envelope
        // being silent there.
        if (t < 0.11f) return Sine(1568, t) * Envelope(t, 0.003f, 0.08f);
        return Sine(2093, t - 0.11f) * Envelope(t - 0.11f, 0.003f, 0.12f);
    }

    static Func<float, float> SwipeWave()
    {
        var slide = SlideWave();
        return t => slide(t) + 0.3f * Tick(t - 0.19f) + 0.8f * ApprovedWave(t - 0.26f);
    }

    // Of a card through the reader, and of a view that makes place for another.
    static Func<float, float> SlideWave()
    {
        var slide = new Bandpass(1200, 1.5f);
        return t =>
        {
            if (t >= 0.2f) return 0;
            // The centre climbs by equal ratios from 1200 to 2600 Hz: halfway, at 0.1 s, it is
            // about 1766.
            slide.Set(1200 * MathF.Pow(2.1666667f, t / 0.2f), 1.5f);
            return 2.5f * Arch(t, 0.2f) * slide.Next(Noise());
        };
    }

    // Key, bell, the drawer's run and stop, coins.
    static Func<float, float> RegisterWave()
    {
        Bandpass key = new(1800, 1.2f), roll = new(1100, 0.9f), rattle = new(3600, 2);
        var thud = new Lowpass(900);
        return t =>
        {
            var sum = 2.2f * key.Next(Noise()) * Soft(t, 0.0015f, 0.007f)
                + 0.5f * Sweep(420, 230, t, 0.03f) * Soft(t, 0.0015f, 0.018f) + 0.25f * Tick(t - 0.018f);
            // Two bells about 8.4 Hz apart beat against each other; a softer strike follows at
            // 0.16 s.
            sum += RegisterBell(2093, t - 0.045f) + 0.55f * RegisterBell(2101.3718f, t - 0.045f)
                + 0.22f * RegisterBell(2093, t - 0.16f) + 0.3f * HighNoise() * Envelope(t - 0.045f, 0.0005f, 0.002f);
            // The drawer rolls from 0.07 s until its stop at 0.27. The 55 Hz wobble swings between
            // 0.1 and 1, so the noise pulses without breaking off.
            if (t is > 0.07f and < 0.27f)
                sum += Arch(t - 0.07f, 0.2f) * (0.45f * Sine(55, t) + 0.55f)
                    * (0.9f * roll.Next(Noise()) + (0.4f * Sine(90, t) + 0.6f) * 0.35f * rattle.Next(Noise()));
            sum += Stop(t - 0.27f);
            // Tanh bends the sum of overlapping layers into -1 to 1 instead of cutting its peaks
            // flat.
            return MathF.Tanh(0.8f * (sum + Coins(registerCoins, t)));
        };

        float Stop(float t) =>
            0.9f * Sweep(170, 95, t, 0.05f) * Soft(t, 0.0015f, 0.05f) + 0.5f * thud.Next(Noise()) * Envelope(t, 0.001f, 0.015f);
    }

    static float RegisterBell(float hz, float t)
    {
        if (t < 0) return 0;
        // The overtones lie off whole multiples, as in struck metal, and the higher ones die
        // sooner.
        return 0.5f * (Sine(hz, t) * Soft(t, 0.0008f, 0.42f)
            + 0.35f * Sine(2.03f * hz, t) * Soft(t, 0.0006f, 0.2f)
            + 0.4f * Sine(2.76f * hz, t) * Soft(t, 0.0006f, 0.12f)
            + 0.18f * Sine(4.07f * hz, t) * Soft(t, 0.0005f, 0.06f));
    }

    static Func<float, float> DrawerOutWave()
    {
        Bandpass roll = new(1000, 0.9f), rattle = new(3400, 2);
        var thud = new Lowpass(800);
        return t =>
        {
            var sum = 0f;
            if (t < 0.27f)
            {
                var run = t / 0.27f;
                var rolls = 0.8f * roll.Next(Noise()) + 0.3f * rattle.Next(Noise());
                // The square root pulls the peak forward to a quarter of the run, about 0.07 s:
                // the drawer bursts out, then slows.
                sum = MathF.Sin(MathF.PI * MathF.Sqrt(run)) * (0.45f * Sine(70 - 35 * run, t) + 0.55f) * rolls;
            }
            sum += 0.6f * Sweep(160, 95, t - 0.26f, 0.05f) * Soft(t - 0.26f, 0.002f, 0.045f)
                + 0.35f * thud.Next(Noise()) * Envelope(t - 0.26f, 0.001f, 0.012f);
            return MathF.Tanh(0.9f * (sum + Coins(drawerOutCoins, t)));
        };
    }

    static Func<float, float> DrawerInWave()
    {
        var roll = new Bandpass(900, 0.9f);
        var thud = new Lowpass(700);
        return t =>
        {
            var sum = 0.08f * CoinWave(2900, t - 0.015f);
            if (t < 0.24f)
            {
                var run = t / 0.24f;
                // Squared, so the roll swells towards the stop: halfway it has a quarter of its
                // full strength.
                sum += run * run * (0.45f * Sine(35 + 45 * run, t) + 0.55f) * 0.7f * roll.Next(Noise());
            }
            sum += 0.8f * Sweep(190, 100, t - 0.24f, 0.04f) * Soft(t - 0.24f, 0.0015f, 0.04f)
                + 0.5f * thud.Next(Noise()) * Envelope(t - 0.24f, 0.001f, 0.014f);
            return MathF.Tanh(0.9f * (sum + Coins(drawerInCoins, t)));
        };
    }

    static Func<float, float> KeyWave(float knock, float ring)
    {
        var cap = new Bandpass(knock, 3);
        return t => 3 * cap.Next(Noise()) * Envelope(t, 0.0005f, 0.008f) + 0.3f * Sine(ring, t) * Envelope(t, 0.001f, 0.015f);
    }

    static float Coins((float At, float Hz, float Gain)[] coins, float t)
    {
        var sum = 0f;
        // Before its own start a coin gets a negative time, for which CoinWave has to be silent.
        foreach (var (at, hz, gain) in coins) sum += gain * CoinWave(hz, t - at);
        return sum;
    }
}
