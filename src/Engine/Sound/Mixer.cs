namespace Engine;

/// <summary>Adds up all that plays, on the audio thread: it takes no lock, makes no garbage and waits for nobody.
/// What belongs together is handed over as one unchanging picture.</summary>
static class Mixer
{
    const int BlockFrames = 256; // frames; also how long a stopped sound takes to fade

    static readonly float[] sum = new float[BlockFrames * 2];
    static volatile Stage stage = new([], []);
    static float openShare = 1; // 0 while everything is halted

    /// <summary>The groups that sound and the filters that all of it passes last.</summary>
    public sealed record Stage(Group[] Groups, IAudioFilter[] Last);

    /// <summary>The sources of one node and the filters that all of them pass.</summary>
    public sealed class Group(Voice[] voices, IAudioFilter[] filters)
    {
        public readonly Voice[] Voices = voices;
        public readonly IAudioFilter[] Filters = filters;
        /// <summary>Whether its filter still has something to say after the last sound.</summary>
        public bool Rings;
    }

    public static Stage Current => stage;

    public static void Publish(Stage next) => stage = next;

    public static void Mix(Span<float> stereo)
    {
        stereo.Clear();
        var now = stage;
        for (var at = 0; at + 1 < stereo.Length; at += BlockFrames * 2)
            Mix(now, stereo.Slice(at, Math.Min(BlockFrames * 2, stereo.Length - at & ~1)));
    }

    static void Mix(Stage now, Span<float> block)
    {
        var halted = Sound.Halted;
        if (halted && openShare == 0) return;

        foreach (var group in now.Groups)
        {
            if (group.Filters.Length == 0)
            {
                foreach (var voice in group.Voices)
                    if (!voice.Silent) voice.Add(block);
                continue;
            }

            var part = sum.AsSpan(0, block.Length);
            var heard = false;
            foreach (var voice in group.Voices)
            {
                if (voice.Silent) continue;

                if (!heard) part.Clear();
                heard = true;
                voice.Add(part);
            }
            if (!heard && !group.Rings) continue;

            if (!heard) part.Clear();
            group.Rings = heard;
            Pass(part, group.Filters);
            for (var i = 0; i < block.Length; i++) block[i] += part[i];
        }
        Pass(block, now.Last);
        Shut(block, halted ? 0 : 1);
    }

    static void Pass(Span<float> block, IAudioFilter[] filters)
    {
        foreach (var filter in filters)
            if (filter is Component { Running: true }) filter.Process(block, 2);
    }

    // Halting and going on is a short fade, too.
    static void Shut(Span<float> block, float to)
    {
        if (openShare == 1 && to == 1) return;

        var step = (to - openShare) / (block.Length / 2);
        for (var i = 0; i + 1 < block.Length; i += 2)
        {
            openShare += step;
            block[i] *= openShare;
            block[i + 1] *= openShare;
        }
        openShare = to;
    }
}
