using static Pennyway.Synth;
using Wave = System.Func<float, float>;

namespace Pennyway;

/// <summary>The bank of clips. A clip is handed out at once and filled over the next frames; what is played before its turn
/// is finished on the spot. The bank outlives the scene, so nothing is worked out twice.</summary>
public static partial class SoundBank
{
    const int WaveSlice = 512;                                            // samples a step, of working out a wave
    const int PassSlice = 16384;                                          // samples a step, of the plain passes after it
    const float SliceMs = 3;                                              // a frame's share
    const int FadeSamples = 220;                                          // the last samples of a one-shot: it doesn't end in a click
    const float PeakLevel = 0.7f;
    const float SoftHz = 5500;                                            // from here on treble is taken back from everything
    const float PaperHz = 2100;                                           // from here on treble is taken back from a bag's noise

    static readonly Dictionary<string, Banked> bank = [];
    static readonly Queue<Job> pending = new();
    static readonly Dictionary<AudioClip, Job> unready = [];

    static SoundBank() => Host.Begins += Forget;

    /// <summary>The clip of that name, or a new one that will hold the wave.</summary>
    public static AudioClip Make(string name, float seconds, Wave wave, float level = 1) =>
        Want(name, (int)MathF.Ceiling(seconds * Rate), 0, wave, level, loop: false);

    /// <summary>A clip without a seam: its start fades in while what would follow its end fades out.</summary>
    public static AudioClip MakeLoop(string name, float seconds, float overlap, Wave wave) =>
        Want(name, (int)MathF.Ceiling(seconds * Rate), (int)MathF.Ceiling(overlap * Rate), wave, 1, loop: true);

    /// <summary>Adds three takes of one sound, slightly slower, even and quicker, so that repeats never sound alike.</summary>
    public static void Takes(string name, float seconds, Func<Wave> fresh, float level = 1)
    {
        for (var i = 0; i < 3; i++)
        {
            var speed = 0.96f + 0.04f * i;
            var wave = fresh();
            Make($"{name}_{i}", seconds / speed, t => wave(speed * t), level);
        }
    }

    static AudioClip Want(string name, int count, int overlap, Wave wave, float level, bool loop)
    {
        if (!bank.TryGetValue(name, out var banked)) bank[name] = banked = new Banked(name);
        if (banked.Clip.Alive) return banked.Clip;

        var (clip, gone) = (new AudioClip(name, count), banked.Clip);
        banked.Clip = clip;
        if (gone != null && banked.Job == null)
        {
            clip.Share(gone);
            return clip;
        }
        if (banked.Job == null)
        {
            banked.Job = new Job(banked, wave, count, overlap, level, loop);
            pending.Enqueue(banked.Job);
        }
        unready[clip] = banked.Job;
        return clip;
    }

    /// <summary>Works through the queue for about so many milliseconds; true while something is left.</summary>
    public static bool Pump(double ms = SliceMs)
    {
        if (pending.Count == 0) return false;
        var limit = Time.Ms + ms;
        do
        {
            var job = pending.Peek();
            if (!job.Done) Work(job, limit);
            if (job.Done) pending.Dequeue();
        }
        while (pending.Count > 0 && Time.Ms < limit);
        return pending.Count > 0;
    }

    /// <summary>Works a clip out at once.
    /// One that is wanted before its turn draws its noise from a seed of its own, so it always comes out the same.</summary>
    public static void FinishNow(AudioClip clip)
    {
        if (unready.Count == 0 || !unready.TryGetValue(clip, out var job) || job.Done) return;
        if (pending.Count > 0 && pending.Peek() == job)
        {
            Work(job, double.MaxValue);
            return;
        }
        var noise = NoiseAt;
        NoiseAt = (new Dice(Maths.Hash(job.Bank.Name)), 0);
        Work(job, double.MaxValue);
        NoiseAt = noise;
    }

    /// <summary>Whether the clip still waits to be worked out.</summary>
    public static bool Waits(AudioClip clip) => unready.ContainsKey(clip);

    static void Work(Job job, double limit)
    {
        do
        {
            switch (job.Pass)
            {
                case Pass.Wave: Evaluate(job); break;
                case Pass.Seam: Join(job); break;
                case Pass.Level: SetLevel(job); break;
            }
        }
        while (!job.Done && Time.Ms < limit);
    }

    static void Evaluate(Job job)
    {
        var raw = job.Samples;
        var end = Math.Min(job.At + WaveSlice, raw.Length);
        for (var i = job.At; i < end; i++)
        {
            var sample = raw[i] = job.Wave(i / (float)Rate);
            if (!job.Loop) job.Peak = MathF.Max(job.Peak, MathF.Abs(sample));
        }
        if (!job.Reach(end, raw.Length)) return;
        job.Pass = job.Loop ? Pass.Seam : Pass.Level;
    }

    static void Join(Job job)
    {
        var end = Math.Min(job.At + PassSlice, job.Count);
        for (var i = job.At; i < end; i++)
        {
            if (i < job.Overlap)
            {
                var share = i / (float)job.Overlap;
                job.Samples[i] = share * job.Samples[i] + (1 - share) * job.Samples[job.Count + i];
            }
            job.Peak = MathF.Max(job.Peak, MathF.Abs(job.Samples[i]));
        }
        if (job.Reach(end, job.Count)) job.Pass = Pass.Level;
    }

    static void SetLevel(Job job)
    {
        var gain = job.Level * PeakLevel / job.Peak;
        var tail = job.Loop ? 0 : Math.Min(job.Count, FadeSamples);
        var end = Math.Min(job.At + PassSlice, job.Count);
        for (var i = job.At; i < end; i++)
        {
            var left = job.Count - i;
            job.Samples[i] *= left <= tail ? gain * left / tail : gain;
        }
        if (job.Reach(end, job.Count)) Finish(job);
    }

    static void Finish(Job job)
    {
        job.Bank.Job = null;
        job.Done = true;
        job.Bank.Clip!.Write(Heard(job));
        foreach (var clip in unready.Where(waiting => waiting.Value == job).Select(waiting => waiting.Key).ToList())
            unready.Remove(clip);
    }

    // Played as they are written, noises hiss, and paper, mist and steam more than others.
    static ReadOnlySpan<float> Heard(Job job)
    {
        var samples = job.Samples.AsSpan(0, job.Count);
        if (job.Loop) return samples;
        Soften(samples, SoftHz);
        if (job.Bank.Name is "mist" or "steam" || job.Bank.Name.Contains("bag", StringComparison.Ordinal)) Soften(samples, PaperHz);
        return samples;
    }

    // Softens a clip: it stays as strong as it was, but no peak grows.
    static void Soften(Span<float> samples, float hz)
    {
        var share = 1 - MathF.Exp(-MathF.Tau * hz / Rate);
        var (first, second) = (0f, 0f);
        var (before, after) = (default(Strength), default(Strength));
        foreach (ref var sample in samples)
        {
            before = before.With(sample);
            first += share * (sample - first);
            sample = second += share * (first - second);
            after = after.With(sample);
        }
        if (after.Peak == 0) return;
        var gain = MathF.Min(before.Peak / after.Peak, MathF.Sqrt(before.Energy / after.Energy));
        foreach (ref var sample in samples) sample *= gain;
    }

    readonly record struct Strength(float Peak, float Energy)
    {
        public Strength With(float sample) => new(MathF.Max(Peak, MathF.Abs(sample)), Energy + sample * sample);
    }

    public static void Forget()
    {
        bank.Clear();
        pending.Clear();
        unready.Clear();
        Synth.Reset();
    }

    enum Pass { Wave, Seam, Level }

    // A sound by name, and what was handed out last: that keeps its samples, even when it is gone.
    sealed class Banked(string name)
    {
        public readonly string Name = name;
        public AudioClip? Clip;
        public Job? Job;
    }

    // One clip being worked out.
    sealed class Job(Banked bank, Wave wave, int count, int overlap, float level, bool loop)
    {
        public readonly Banked Bank = bank;
        public readonly Wave Wave = wave;
        public readonly int Count = count;
        public readonly int Overlap = overlap;
        public readonly float Level = level;
        public readonly bool Loop = loop;
        public float[] Samples => samples ??= new float[Count + Overlap];
        public float Peak = 0.0001f;
        public int At;
        public Pass Pass;
        public bool Done;
        float[]? samples;                                                 // once it is its turn

        /// <summary>Moves on to a sample; true at the end of a pass, after which the next one starts at the first.</summary>
        public bool Reach(int at, int end)
        {
            At = at < end ? at : 0;
            return at >= end;
        }
    }
}
