using static Pennyway.SoundBank;
using static Pennyway.Synth;

namespace Pennyway;

/// Cartons, bags and mist, and how goods sound when they are put down: a family of three takes for each kind.
static class HouseholdWaves
{
    public static void Build()
    {
        Make("sneeze", 0.42f, t => (t < 0.2f ? 0.25f * Arch(t, 0.2f) * HighNoise() : 0) + (t > 0.24f ? Env(t - 0.24f, 0.002f, 0.07f) * (0.9f * HighNoise() + 0.4f * Sine(900, t)) : 0));
        Make("bonk", 0.3f, t => 0.9f * Sweep(520, 190, t, 0.08f) * Env(t, 0.001f, 0.09f) + 0.35f * Sine(880, t) * Env(t, 0.001f, 0.05f));      // a wooden spoon on a pot
        Make("scurry", 0.9f, t => 0.7f * Sweep(300 + 60 * MathF.Floor(t / 0.075f), 180, t % 0.075f, 0.05f) * Env(t % 0.075f, 0.001f, 0.02f) * (1 - t / 0.9f));      // quick little feet
        Make("thief_alarm", 0.9f, t => 0.35f * (Bell(t % 0.3f < 0.15f ? 1175 : 932, t % 0.15f, 0.1f)) * (1 - t / 1.2f));
        Make("mist", 1.9f, t => 0.7f * Arch(t, 1.3f) * HighNoise() + Puff(t - 1.35f) + Puff(t - 1.55f) + Puff(t - 1.72f));
        Make("box_open", 0.45f, t => (t < 0.16f ? 1.4f * (0.5f * MathF.Sin(900 * t) + 0.5f) * HighNoise() * Env(t, 0.01f, 0.08f) : 0) + Flap(t - 0.2f) + Flap(t - 0.29f));
        Make("box_crush", 0.35f, t => 0.8f * Grain(0.25f, 0.2f) * Env(t, 0.005f, 0.07f) + 0.8f * Sweep(140, 70, t, 0.12f) * Env(t, 0.003f, 0.08f));
        Make("bag", 0.22f, t => 1.6f * (0.45f * MathF.Sin(180 * t + 3 * MathF.Sin(47 * t)) + 0.55f) * HighNoise() * Env(t, 0.006f, 0.07f));
    }

    static float Puff(float t) => 0.35f * Sweep(1400, 2200, t, 0.04f) * Env(t, 0.001f, 0.02f);

    static float Flap(float t) => t < 0 ? 0 : 0.7f * (Sweep(170, 90, t, 0.06f) * Env(t, 0.002f, 0.04f) + 0.3f * Noise() * Env(t, 0.001f, 0.012f));

    public static void BuildPlaces()
    {
        Takes("place_box", 0.16f, () => t => Sweep(190, 110, t, 0.09f) * Env(t, 0.002f, 0.06f) + 0.35f * Noise() * Env(t, 0.001f, 0.02f));
        Takes("place_can", 0.2f, () => t =>
            0.4f * (Sine(2400, t) * Env(t, 0.0005f, 0.06f) + 0.6f * Sine(3100, t) * Env(t, 0.0005f, 0.05f) + 0.35f * Sine(5200, t) * Env(t, 0.0005f, 0.03f) + 0.2f * Sine(7400, t) * Env(t, 0.0005f, 0.02f))
            + 0.6f * HighNoise() * Env(t, 0.0005f, 0.003f) + 0.3f * Sweep(260, 160, t, 0.05f) * Env(t, 0.001f, 0.03f));
        Takes("place_glass", 0.4f, () => t => 0.4f * Tick(t) + 0.35f * (Sine(3200, t) * Env(t, 0.001f, 0.13f) + 0.7f * Sine(4700, t) * Env(t, 0.001f, 0.09f) + 0.3f * Sine(6900, t) * Env(t, 0.001f, 0.05f)));
        Takes("place_bag", 0.14f, () => t => (0.4f * MathF.Sin(260 * t) + 0.6f) * HighNoise() * Env(t, 0.004f, 0.04f), 0.7f);
        Takes("place_soft", 0.16f, () => t => Sweep(320, 120, t, 0.1f) * Env(t, 0.003f, 0.06f));
        Takes("place_carton", 0.12f, () => t => Sweep(240, 150, t, 0.06f) * Env(t, 0.002f, 0.04f) + 0.2f * Noise() * Env(t, 0.001f, 0.015f));
    }
}
