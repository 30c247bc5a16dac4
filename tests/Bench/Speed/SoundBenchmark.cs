/// <summary>The mixer with everything that the shop can sound at once.</summary>
sealed class SoundBenchmark : Benchmark
{
    public override IEnumerable<Line> Measure()
    {
        using var host = new HeadlessHost();
        var clip = new AudioClip("noise", 44100);
        var dice = new Dice(1);
        // Seeded noise, so every run mixes the same samples; at a tenth of full loudness.
        clip.Write(Enumerable.Range(0, clip.Frames).Select(_ => dice.Range(-0.1f, 0.1f)).ToArray());
        // No two voices are alike: the cut runs from 900 to 5300 and the pitch from 0.9 to 1.12,
        // so no work can be shared between them.
        for (var i = 0; i < 45; i++)
        {
            var node = new Node($"Voice{i}");
            node.Add(new LowPass { Cut = 900 + 100 * i });
            node.Add(new AudioSource { Clip = clip, Loop = true, Pitch = 0.9f + i * 0.005f }).Play();
        }
        host.Step(0);
        // Two numbers for each moment of sound, left and right, hence twice the rate for one
        // second.
        var second = new float[2 * Sound.Rate];
        yield return Line.Time("Mixer, 45 sources with filters, one second of sound", Best(() => Sound.Mix(second), 2), 30);
    }
}
