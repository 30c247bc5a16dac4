namespace Pennyway.Content;

/// How an instrument sounds: overtones that each ring for their time, and what the hand does.
/// `Hold` keeps a note up for its length (bellows, breath); else it only dies away. Times in seconds.
sealed record Instrument(float Attack, float Release, Overtone[] Overtones, bool Hold = false, float Noise = 0, float NoiseRing = 0.02f)
{
    public static readonly Instrument
        Kalimba = new(0.003f, 0.4f, [new(1, 0.6f, 0.75f), new(3, 0.13f, 0.14f), new(6.27f, 0.07f, 0.012f)]),
        Vibes = new(0.004f, 0.5f, [new(1, 0.55f, 1.1f), new(4, 0.15f, 0.25f), new(9.2f, 0.03f, 0.03f)]),
        Nylon = new(0.003f, 0.12f, [new(1, 0.42f, 0.7f), new(2, 0.2f, 0.35f), new(3, 0.12f, 0.2f), new(4, 0.06f, 0.14f), new(5, 0.03f, 0.08f)]),
        Mallet = new(0.006f, 0.3f, [new(1, 0.6f, 0.5f), new(2, 0.05f, 0.2f), new(3.93f, 0.09f, 0.07f)]),
        MusicBox = new(0.001f, 0.6f, [new(1, 0.45f, 0.9f), new(2.01f, 0.16f, 0.45f), new(3.02f, 0.08f, 0.25f), new(5.4f, 0.05f, 0.05f)]),
        Bass = new(0.012f, 0.08f, [new(1, 0.8f, 0.9f), new(2, 0.22f, 0.35f), new(3, 0.06f, 0.12f)]),
        Pad = new(0.35f, 0.5f, [new(0.998f, 0.26f, 60), new(1.003f, 0.26f, 60), new(2, 0.07f, 60)], Hold: true),
        Accordion = new(0.045f, 0.09f, [new(0.996f, 0.2f, 60), new(1.004f, 0.2f, 60), new(2, 0.13f, 60), new(3, 0.11f, 60), new(4, 0.035f, 60), new(5, 0.04f, 60)], Hold: true),
        Reed = new(0.06f, 0.12f, [new(1, 0.38f, 60), new(2, 0.08f, 60), new(3, 0.16f, 60), new(5, 0.05f, 60)], Hold: true),
        Flute = new(0.05f, 0.1f, [new(1, 0.5f, 60), new(2, 0.1f, 60), new(3, 0.03f, 60)], Hold: true, Noise: 0.03f, NoiseRing: 0.12f),
        Shaker = new(0.012f, 0.02f, [], Noise: 0.5f, NoiseRing: 0.032f),
        Brush = new(0.02f, 0.05f, [], Noise: 0.32f, NoiseRing: 0.085f),
        Rim = new(0.0005f, 0.02f, [new(1, 0.5f, 0.018f), new(1.47f, 0.3f, 0.012f)], Noise: 0.12f, NoiseRing: 0.004f),
        Drum = new(0.003f, 0.1f, [new(1, 0.9f, 0.11f), new(1.59f, 0.3f, 0.05f)], Noise: 0.05f, NoiseRing: 0.01f);
}

/// One partial: its pitch as a multiple of the note's, its share, how long it rings.
readonly record struct Overtone(float Ratio, float Gain, float Ring);
