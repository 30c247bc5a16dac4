/// `music out/`: writes the nine tracks as WAV files to listen to, and tells their levels line by line, as the game keeps them.
/// The last figure is the song's gain that would make it as loud as it should be.
static class Recital
{
    const double Wanted = -18;                                            // dB RMS

    public static int Play(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var write in Songs.All)
        {
            var song = write();
            var score = new Score(song);
            var samples = new float[score.Frames * 2];
            for (var at = 0; at < score.Frames; at += Score.Rate) score.Fill(at, samples.AsSpan(2 * at, 2 * Math.Min(Score.Rate, score.Frames - at)));
            Save(Path.Combine(folder, song.Name + ".wav"), samples);

            var level = 10 * Math.Log10(samples.Average(sample => (double)sample * sample));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{song.Name}|{score.Frames / (double)Score.Rate:0.0}|{samples.Max(MathF.Abs):0.00}|{level:0.0}     gain {song.Gain * Math.Pow(10, (Wanted - level) / 20):0.000}"));
        }
        return 0;
    }

    static void Save(string path, float[] samples)
    {
        const short Plain = 1, Channels = 2, Depth = 16;
        const int Frame = Channels * Depth / 8;
        using var file = new BinaryWriter(File.Create(path));
        var size = samples.Length * Depth / 8;
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write(Plain);
        file.Write(Channels);
        file.Write(Score.Rate);
        file.Write(Score.Rate * Frame);
        file.Write((short)Frame);
        file.Write(Depth);
        file.Write("data"u8);
        file.Write(size);
        foreach (var sample in samples) file.Write((short)(sample * short.MaxValue));
    }
}
