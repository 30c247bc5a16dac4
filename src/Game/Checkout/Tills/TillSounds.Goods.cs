/*
 * Gives goods a sound by what they are made of and what is done with them. BuildFeels synthesises
 * the takes of each material under a name; Touch picks one of them by the product's Feel, then
 * sets volume and pitch by the handling. The names in feels and in BuildFeels have to match.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// <summary>What is done with goods, for how they sound.</summary>
public enum Handling { Tap, Belt, Scan, Bag }

// What goods sound like in the hand: a tin clinks, a bag crinkles, a loaf thuds softly.
partial class TillSounds
{
    /// <summary>
    /// The position is the numeric value of Feel, so a new or moved enum value needs the same
    /// change here; a value past the end would throw.
    /// </summary>
    static readonly string[][] feels =         // by Feel
    [
        TakesOf("feel_tin"), TakesOf("feel_glass"), TakesOf("feel_crinkle"), TakesOf("feel_cardboard"), TakesOf("feel_produce"),
        TakesOf("feel_bread"), TakesOf("feel_plastic"), TakesOf("feel_eggs"), TakesOf("feel_sack")
    ];

    public void Touch(ProductDefinition? product, Handling how)
    {
        if (product == null) return;
        var take = Any(feels[(int)product.Feel]);
        var pitch = About(0.95f, 1.05f);
        switch (how)
        {
            case Handling.Tap: Cue(take, 0.34f, 1.05f * pitch); break;
            case Handling.Belt: Cue(take, 0.3f, pitch); break;
            case Handling.Scan: Cue(take, 0.24f, pitch); break;
            case Handling.Bag:
                // Bagging plays the material lower, at about 0.84 to 0.92 of its pitch, and lays
                // the bag's own sound over it at a pitch drawn separately.
                Cue(take, 0.2f, 0.88f * pitch);
                Cue("bag", 0.15f, About(0.9f, 1.12f));
                break;
            default: Cue(take, 0.45f, pitch); break;
        }
    }

    /// <summary>
    /// Filters are made inside each factory but outside the returned wave: they must keep their
    /// state from sample to sample, yet start fresh whenever the factory runs.
    /// </summary>
    public static void BuildFeels()
    {
        Takes("feel_tin", 0.14f, () =>
        {
            var lid = new Lowpass(2400);
            return t => 0.9f * Sweep(320, 190, t, 0.04f) * Soft(t, 0.002f, 0.03f)
                + Soft(t, 0.0015f, 0.012f) * (0.8f * Sine(1180, t) + 0.5f * Sine(1730, t))
                + 0.3f * Sine(2650, t) * Soft(t, 0.0015f, 0.006f) + 0.5f * lid.Next(Noise()) * Soft(t, 0.0015f, 0.004f);
        }, 0.8f);
        // Three partials, the higher the shorter (0.07, 0.045, 0.025), over a low knock. There is
        // no filter, so nothing has to be kept between samples.
        Takes("feel_glass", 0.3f, () => t =>
            0.6f * (Sine(2900, t) * Soft(t, 0.0012f, 0.07f) + 0.55f * Sine(4350, t) * Soft(t, 0.0012f, 0.045f) + 0.25f * Sine(6100, t) * Soft(t, 0.0012f, 0.025f))
            + 0.35f * Sweep(600, 380, t, 0.03f) * Soft(t, 0.0015f, 0.02f), 0.5f);
        Takes("feel_crinkle", 0.16f, () =>
        {
            var foil = new Bandpass(3000, 0.9f);
            var soft = new Lowpass(5000);
            return t => 2.4f * soft.Next(foil.Next(Grain(0.18f, 0.25f))) * Soft(t, 0.012f, 0.045f);
        }, 0.55f);
        Takes("feel_cardboard", 0.14f, () =>
        {
            var wall = new Lowpass(1400);
            var edge = new Bandpass(2200, 1.2f);
            return t => 0.8f * Sweep(230, 120, t, 0.05f) * Soft(t, 0.002f, 0.035f)
                + 0.7f * wall.Next(Noise()) * Soft(t, 0.0015f, 0.018f)
                + 0.6f * edge.Next(Noise()) * Soft(t, 0.0015f, 0.008f);
        }, 0.85f);
        Takes("feel_produce", 0.14f, () =>
        {
            var skin = new Lowpass(650);
            return t => 0.9f * Sweep(190, 105, t, 0.06f) * Soft(t, 0.003f, 0.045f)
                + 0.3f * Sine(420, t) * Soft(t, 0.002f, 0.018f)
                + 0.8f * skin.Next(Noise()) * Soft(t, 0.002f, 0.02f);
        }, 0.9f);
        Takes("feel_bread", 0.14f, () =>
        {
            Lowpass crumb = new(900), soft = new(900);
            var crust = new Bandpass(2200, 0.8f);
            // The noise goes through two low-passes at 900 in a row, which cuts the highs more
            // steeply than one.
            return t => 2.4f * soft.Next(crumb.Next(Noise())) * Soft(t, 0.008f, 0.04f)
                + 0.15f * crust.Next(Noise()) * Soft(t, 0.006f, 0.02f)
                + 0.25f * Sine(160, t) * Soft(t, 0.006f, 0.03f);
        }, 0.65f);
        Takes("feel_plastic", 0.12f, () =>
        {
            var wall = new Bandpass(900, 4);
            // The second sweep runs at twice the pitch of the first, 1560 to 1120 over 780 to 560,
            // so they stay an octave apart.
            return t => 0.8f * Sweep(780, 560, t, 0.03f) * Soft(t, 0.0018f, 0.022f)
                + 0.35f * Sweep(1560, 1120, t, 0.03f) * Soft(t, 0.0015f, 0.012f)
                + 1.2f * wall.Next(Noise()) * Soft(t, 0.0015f, 0.01f);
        }, 0.7f);
        Takes("feel_eggs", 0.1f, () =>
        {
            var shell = new Bandpass(1900, 1.4f);
            // The second burst comes 34 ms after the first at 0.55 of its strength, both cut from
            // one stream of noise. Soft has to be silent for negative times.
            return t => 1.7f * shell.Next(Noise()) * (Soft(t, 0.0018f, 0.01f) + 0.55f * Soft(t - 0.034f, 0.0018f, 0.009f))
                + 0.3f * Sine(820, t) * Soft(t, 0.0015f, 0.014f);
        }, 0.55f);
        Takes("feel_sack", 0.2f, () =>
        {
            var cloth = new Lowpass(420);
            var grains = new Bandpass(2600, 1);
            return t => 0.9f * Sweep(150, 80, t, 0.08f) * Soft(t, 0.004f, 0.06f) + 0.3f * Sine(300, t) * Soft(t, 0.003f, 0.03f)
                + 1.3f * cloth.Next(Noise()) * Soft(t, 0.003f, 0.05f)
                + 0.5f * grains.Next(Grain(0.1f, 0.15f)) * Soft(t - 0.01f, 0.01f, 0.05f);
        });
    }
}
