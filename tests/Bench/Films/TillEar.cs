/// <summary>What the till's effects leave of the music: the first five minutes there, once only the one and once only the other.</summary>
sealed class TillEar
{
    const float HeardSeconds = 300;                                       // that are heard
    const float Frame = 1 / 30f;                                          // seconds
    const float JumpSeconds = 0.1f;                                       // seconds by which the music is elsewhere
    const float MusicLevel = 0.5f * 0.62f;                                // as the till's mix has it
    const float MusicCut = 5000;                                          // Hz, as the till's mix has it
    const double AudibleLevel = -40;                                      // LUFS: in a tune's rest there is nothing to cover

    readonly List<(AudioClip Clip, float Volume, float Pitch, int At)> effects = [];
    readonly List<(string Song, int At)> music = [];                      // by frame

    public bool Full => music.Count * Frame >= HeardSeconds;

    public void Hear(AudioClip clip, float volume, float pitch)
    {
        if (!Full) effects.Add((clip, volume, pitch, (int)(music.Count * Frame * Synth.Rate)));
    }

    public void Pass()
    {
        if (Full || World.First<AudioService>() is not { CurrentMusic: { } song } service) return;
        var playing = service.Node.Children.Select(child => child.Get<AudioSource>())
            .FirstOrDefault(source => source is { Playing: true } && source.Clip == song);
        if (playing != null) music.Add((song.Name, playing.At));
    }

    /// <summary>Shares of time in which effects are 6 and 12 LU louder than the music,
    /// and by how many dB more of them lies between 2 and 5 kHz.</summary>
    public (double Six, double Twelve, double Band) Compare()
    {
        if (!Full) return default;                                        // the staff served
        float[] tune = Music(), rest = MomentEar.Mix(effects, (int)(music.Count * Frame * Synth.Rate));
        var (under, over) = (Loudness.Moments(tune), Loudness.Moments(rest));
        var heard = under.Zip(over).Where(pair => pair.First > AudibleLevel).ToArray();
        return (100.0 * heard.Count(pair => pair.Second > pair.First + 6) / heard.Length,
            100.0 * heard.Count(pair => pair.Second > pair.First + 12) / heard.Length, Band(rest) - Band(tune));
    }

    float[] Music()
    {
        var scores = new Dictionary<string, Score>(StringComparer.Ordinal);
        var samples = new float[(int)(music.Count * Frame * Synth.Rate) * 2];
        var (now, next) = ("", 0);
        for (var i = 0; i < music.Count; i++)
        {
            var (song, at) = music[i];
            if (!scores.TryGetValue(song, out var score))
                scores[song] = score = new(Songs.All.Select(write => write()).First(one => one.Name == song));
            if (song != now || Math.Abs(at - next) > JumpSeconds * Synth.Rate) (now, next) = (song, at);
            int from = (int)(i * Frame * Synth.Rate), count = (int)((i + 1) * Frame * Synth.Rate) - from;
            count = Math.Min(count, Math.Min(samples.Length / 2 - from, score.Frames - next));
            score.Fill(next, samples.AsSpan(2 * from, 2 * count));
            next = (next + count) % score.Frames;
        }
        var wall = new Node("Wall").Add(new LowPass { Cut = MusicCut });
        wall.Process(samples, 2);
        wall.Node.Destroy();
        for (var i = 0; i < samples.Length; i++) samples[i] *= MusicLevel;
        return samples;
    }

    static double Band(float[] samples)
    {
        Synth.Bandpass first = new(3162, 1.05f), second = new(3162, 1.05f);
        double power = 0;
        for (var i = 0; i < samples.Length; i += 2)
        {
            var heard = second.Next(first.Next(0.5f * (samples[i] + samples[i + 1])));
            power += heard * heard;
        }
        return 10 * Math.Log10(Math.Max(power, 1e-12));
    }
}
