/// <summary>What is heard of one moment, as `name.wav` and in figures:
/// what starts late, is louder than the till, breaks off or is out of tune.</summary>
sealed class MomentEar
{
    const int Voices = 12;                                                // as many as the shop has
    const int Rate = Synth.Rate;
    const double Late = 0.05;                                             // seconds from the call to the sound
    const double MostOffKey = 35;                                         // cents off a semitone
    const double SungShare = 0.3;                                         // of a sound's power: on its strongest note
    const double TogetherWithin = 0.3;                                    // seconds between two that sound as one
    const double WindowSeconds = 0.25;                                    // seconds in which a note is looked for

    /// <summary>
    /// At counts frames since began, at Rate a second; Volume and Pitch are as played, and a Pitch
    /// of 2 halves a clip's length.
    /// </summary>
    readonly List<(AudioClip Clip, float Volume, float Pitch, int At)> heard = [];
    readonly float began = Time.Real;

    /// <summary>
    /// Hangs on a static event, so Tell has to be called: until then this ear keeps hearing, also
    /// the sounds of later moments.
    /// </summary>
    public MomentEar() => ShopSounds.Played += Hear;

    void Hear(AudioClip clip, float volume, float pitch) => heard.Add((clip, volume, pitch, (int)((Time.Real - began) * Rate)));

    /// <summary>Ends it.</summary>
    public void Tell(string folder, string name)
    {
        ShopSounds.Played -= Hear;
        if (heard.Count == 0) return;
        var mix = Mix(heard, heard.Max(one => one.At + (int)(one.Clip.Frames / one.Pitch)) + Rate / 2);
        Recital.Save(Path.Combine(folder, name + ".wav"), mix, 2);
        Console.WriteLine("  heard: " + string.Join(", ", heard.Select(one => $"{one.At / (double)Rate:0.00} {one.Clip.Name}")));
        Console.WriteLine($"  loudest moment {Loudness.Moments(mix).Max():0.0} LUFS, the till's {Till:0.0}{string.Concat(Faults().Distinct().Select(fault => "; " + fault))}");
    }

    // The loudest that the till does.
    static double Till => new[] { ("register", 0.44f), ("purchase", 0.55f) }.Max(one => Loudness.Moments(Mix([(SoundBank.Named(one.Item1), one.Item2, 1, 0)], Rate)).Max());

    IEnumerable<string> Faults()
    {
        for (var i = 0; i < heard.Count; i++)
        {
            var one = heard[i];
            if (Onset(one.Clip) / one.Pitch > Late) yield return $"{one.Clip.Name} starts {Onset(one.Clip) / one.Pitch * 1000:0} ms late";
            // Earlier sounds that still ring when this one starts. If 12 do, the voices are all
            // taken, and the first of them is reported as cut.
            var others = heard.Take(i).Where(other => other.At + other.Clip.Frames / other.Pitch > one.At).ToArray();
            if (others.Length >= Voices) yield return $"{others[0].Clip.Name} breaks off";
            foreach (var other in others)
                if (one.At - other.At < TogetherWithin * Rate && Note(one.Clip) is { } a && Note(other.Clip) is { } b)
                {
                    // The distance in cents, 100 to a semitone: 450 Hz over 440 Hz is 39, which is
                    // 39 off the nearest semitone and more than the 35 allowed.
                    var apart = 1200 * Math.Log2(a * one.Pitch / (b * other.Pitch));
                    var off = Math.Abs(apart - 100 * Math.Round(apart / 100));
                    // Folds the distance into one octave, from 0 to 11, also when it is negative:
                    // -1 becomes 11. Here 1 and 11 are a semitone and a major seventh, which rub
                    // even when in tune.
                    var steps = ((int)Math.Round(apart / 100) % 12 + 12) % 12;
                    if (off > MostOffKey || steps is 1 or 11)
                        yield return $"{other.Clip.Name} ({b * other.Pitch:0} Hz) and {one.Clip.Name} ({a * one.Pitch:0} Hz) rub";
                }
        }
    }

    // Seconds until it is a quarter as strong as it gets.
    static double Onset(AudioClip clip)
    {
        const int step = Rate / 200;
        SoundBank.FinishNow(clip);
        var levels = clip.Samples!.Chunk(step * clip.Channels)
            .Select(part => Math.Sqrt(part.Average(sample => (double)sample * sample))).ToArray();
        // Exact to a slice of 5 ms. A silent clip has a peak of 0, so its first slice passes and
        // the onset is 0.
        return Array.FindIndex(levels, level => level >= levels.Max() / 4) * (double)step / Rate;
    }

    /// <summary>
    /// Kept by clip name for all ears, null included, so that the slow search runs once per name.
    /// </summary>
    static readonly Dictionary<string, double?> notes = [];

    // What it sings at first, in Hz; null for a noise.
    static double? Note(AudioClip clip)
    {
        if (notes.TryGetValue(clip.Name, out var known)) return known;
        SoundBank.FinishNow(clip);
        var from = (int)(Onset(clip) * Rate);
        // A quarter of a second of the first channel from the onset on, faded in and out by half a
        // sine so that the cut edges don't blur the note.
        var samples = clip.Samples!.Where((_, i) => i % clip.Channels == 0).Skip(from).Take((int)(WindowSeconds * Rate))
            .Select((sample, i) => sample * Math.Sin(Math.PI * i / (WindowSeconds * Rate))).ToArray();
        var all = samples.Sum(sample => sample * sample);
        var (best, most) = (0.0, 0.0);
        // Tries pitches from 180 to 4500 Hz in steps of 10 cents and keeps the one that is
        // strongest in the samples.
        for (var hz = 180.0; hz < 4500; hz *= Math.Pow(2, 10 / 1200.0))
        {
            var (turn, real, other) = (Math.Tau * hz / Rate, 0.0, 0.0);
            for (var i = 0; i < samples.Length; i++)
                (real, other) = (real + samples[i] * Math.Cos(turn * i), other + samples[i] * Math.Sin(turn * i));
            var power = real * real + other * other;
            if (power > most) (best, most) = (hz, power);
        }
        // A steady pure tone gives about 1.6 here, while noise spreads its power and stays low.
        // Silence gives 0 / 0, which isn't greater than 0.3, hence null.
        return notes[clip.Name] = 4 * most / (samples.Length * all) > SungShare ? best : null;
    }

    /// <summary>Everything where it sounded, on both ears.</summary>
    public static float[] Mix(IEnumerable<(AudioClip Clip, float Volume, float Pitch, int At)> effects, int frames)
    {
        var samples = new float[frames * 2];
        foreach (var (clip, volume, pitch, at) in effects)
        {
            SoundBank.FinishNow(clip);
            var wave = clip.Samples!;
            for (int i = 0; at + i < frames && (int)(i * pitch) + 1 < clip.Frames; i++)
            {
                // Reads between two samples: at pitch 1.5, frame 3 lies at 4.5, halfway from
                // sample 4 to 5.
                var (place, part) = ((int)(i * pitch), i * pitch % 1);
                for (var ear = 0; ear < 2; ear++)
                {
                    // A mono clip goes to both ears, as ear % 1 is 0; a stereo one keeps its
                    // sides.
                    int first = place * clip.Channels + ear % clip.Channels, then = first + clip.Channels;
                    samples[2 * (at + i) + ear] += volume * AudioClip.Step * (wave[first] * (1 - part) + wave[then] * part);
                }
            }
        }
        return samples;
    }
}
