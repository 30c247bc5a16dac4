using System.Diagnostics;

/// <summary>`music out/`: writes the nine tracks and all effects as WAV files to listen to,
/// and tells the tracks' levels line by line, as the game keeps them.
/// The last figures are how loud it is to the ear, and the song's gain that would make it as loud as it should be;
/// below them what a reader finds in the score. `music out/ voices` plays everybody of the band alone.</summary>
static class Recital
{
    const double Wanted = -14.5;                                          // LUFS

    public static int Play(string folder, bool alone = false)
    {
        Directory.CreateDirectory(folder);
        var misses = 0;
        foreach (var write in Songs.All)
        {
            var song = write();
            var began = Stopwatch.GetTimestamp();
            var samples = Sound(song);
            var work = Stopwatch.GetElapsedTime(began).TotalMilliseconds * Score.Rate * 2 / samples.Length;
            Save(Path.Combine(folder, song.Name + ".wav"), samples, 2);

            var (level, loud) = (10 * Math.Log10(samples.Average(sample => (double)sample * sample)), Loudness.Of(samples));
            Console.WriteLine(
                $"{song.Name}|{samples.Length / 2.0 / Score.Rate:0.0}|{samples.Max(MathF.Abs):0.00}|{level:0.0}|{song.Pulse:0.#}|{song.RestSeconds:0}     {loud:0.0} LUFS, gain {song.Gain * Math.Pow(10, (Wanted - loud) / 20):0.000}, {work:0.0} ms a second");
            Console.WriteLine(TuneFigures.Of(song, samples).Tell(out var missed));
            misses += missed ? 1 : 0;
            if (!alone) continue;
            foreach (var voice in song.Band)
                Console.WriteLine($"    {Loudness.Of(Sound(song, voice)) - loud,6:0.0}  {voice.Plays} {voice.In} {voice.Gain}");
        }
        if (!alone) Effects(Path.Combine(folder, "effects"));
        return misses > 0 ? 1 : 0;
    }

    static float[] Sound(Song song, Pennyway.Content.Voice? alone = null)
    {
        var score = new Score(song with { Band = alone == null ? song.Band : [alone] });
        var samples = new float[score.Frames * 2];
        for (var at = 0; at < score.Frames; at += Score.Rate)
            score.Fill(at, samples.AsSpan(2 * at, 2 * Math.Min(Score.Rate, score.Frames - at)));
        return samples;
    }

    static void Effects(string folder)
    {
        Directory.CreateDirectory(folder);
        SoundBank.Build();
        foreach (var name in SoundBank.Names)
        {
            var clip = SoundBank.Named(name);
            SoundBank.FinishNow(clip);
            Save(Path.Combine(folder, name + ".wav"), [.. clip.Samples!.Select(sample => AudioClip.Step * sample)], (short)clip.Channels);
        }
    }

    public static void Save(string path, float[] samples, short channels)
    {
        const short plain = 1, depth = 16;
        var frame = (short)(channels * depth / 8);
        using var file = new BinaryWriter(File.Create(path));
        var size = samples.Length * depth / 8;
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write(plain);
        file.Write(channels);
        file.Write(Score.Rate);
        file.Write(Score.Rate * frame);
        file.Write(frame);
        file.Write(depth);
        file.Write("data"u8);
        file.Write(size);
        foreach (var sample in samples) file.Write((short)(sample * short.MaxValue));
    }
}
