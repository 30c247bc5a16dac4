/*
 * Turns lists of whistled notes into bird calls. `birdSongs` is filled when the type initialises,
 * one entry of it by Warble; later BuildLife has Bird make one clip per entry by sampling
 * BirdWave. The clips keep the order of the list, so Call can choose one by its index.
 */
using static Pennyway.SoundBank;
using static Pennyway.Synth;
using Wave = System.Func<float, float>;

namespace Pennyway;

// The birds of the street. A call is a list of whistled notes.
partial class StreetSounds
{
    /// <summary>
    /// Has to follow the entry's place in the list: a song put in before it shifts the index that
    /// Call returns.
    /// </summary>
    const int Teacher = 1;                                                // in `birdSongs`
    const int Blackbird = 4;                                              // in `birdSongs`

    static readonly (string Name, float Level, Whistle[] Notes)[] birdSongs =
    [
        ("bird_cheep", 0.85f,
        [
            new(0, 0.075f, 4400, 3200, 1), new(0.16f, 0.07f, 4700, 3400, 0.85f),
            new(0.3f, 0.08f, 4200, 3100, 0.9f), new(0.43f, 0.06f, 4500, 3500, 0.6f),
        ]),
        ("bird_teacher", 0.7f,
        [
            new(0, 0.09f, 5300, 5100, 1), new(0.11f, 0.1f, 3900, 3700, 0.85f), new(0.3f, 0.09f, 5300, 5100, 0.88f),
            new(0.41f, 0.1f, 3900, 3700, 0.73f), new(0.6f, 0.09f, 5300, 5100, 0.76f), new(0.71f, 0.1f, 3900, 3700, 0.61f)
        ]),
        ("bird_trill", 0.6f, [new(0, 0.6f, 4900, 3900, 1, Trill: 26), new(0.66f, 0.07f, 3500, 4600, 0.7f)]),
        ("bird_warble", 0.75f, Warble(notes: 9, seed: 31)),
        ("bird_blackbird", 1,
        [
            new(0, 0.2f, 1950, 2300, 0.9f, Vibrato: 0.012f), new(0.25f, 0.16f, 2600, 2450, 1, Vibrato: 0.012f),
            new(0.45f, 0.22f, 2250, 1850, 0.85f, Vibrato: 0.015f), new(0.72f, 0.16f, 4800, 4100, 0.35f, Trill: 32)
        ])
    ];

    static AudioClip Bird(int index)
    {
        var (name, level, notes) = birdSongs[index];
        // Lasts until the latest end of a note and 0.03 s more: bird_cheep ends at 0.43 + 0.06, so
        // its clip takes 0.52 s.
        return Make(name, notes.Max(note => note.At + note.Length) + 0.03f, BirdWave(notes), level);
    }

    public static Wave BirdWave(Whistle[] notes)
    {
        var phase = 0f;
        return t =>
        {
            foreach (var note in notes)
            {
                var share = (t - note.At) / note.Length;
                // The first note in the list that covers t sounds alone; another one overlapping
                // it stays silent meanwhile.
                if (share is < 0 or >= 1) continue;
                var pitch = (1 + note.Vibrato * Sine(7, t)) * (note.From + share * (note.To - note.From));
                // Adding up the phase sample by sample keeps the wave unbroken while the pitch
                // glides and sways.
                phase = (phase + pitch * MathF.Tau / Rate) % MathF.Tau;
                var flutter = note.Trill > 0 ? 0.5f + 0.5f * Sine(note.Trill, t) : 1;
                return note.Gain * flutter * MathF.Sin(MathF.PI * share) * (MathF.Sin(phase) + 0.12f * MathF.Sin(2 * phase));
            }
            return 0;
        };
    }

    /// <summary>
    /// The seed fixes the call as long as the draws keep their order. The gap of at least 0.012 s
    /// keeps notes from overlapping, which BirdWave couldn't play.
    /// </summary>
    static Whistle[] Warble(int notes, int seed)
    {
        var dice = new Dice(seed);
        var call = new Whistle[notes];
        var at = 0f;
        for (var i = 0; i < notes; i++)
        {
            float length = 0.04f + 0.06f * dice.Value();
            float from = 2600 + 3000 * dice.Value();
            float to = from * (0.8f + 0.45f * dice.Value());
            call[i] = new(at, length, from, to, 0.5f + 0.5f * dice.Value());
            at += length + 0.012f + 0.035f * dice.Value();
        }
        return call;
    }

    /// <summary>One note: when and how long in seconds, from and to which pitch, how loud;
    /// a flutter in Hz, a sway as a share of the pitch.</summary>
    public readonly record struct Whistle(float At, float Length, float From, float To, float Gain, float Trill = 0, float Vibrato = 0);
}
