namespace Engine;

/// <summary>Publishes the sources to the mixer once a frame after the late steps;
/// without a device it moves their positions by the clock.</summary>
static class SoundPhase
{
    const int FadingFrames = 4;     // how long the mixer keeps a source that left, so that it can fade

    static readonly List<AudioSource> sources = [];
    static readonly List<(Voice Voice, int Frames)> leaving = [];
    static readonly List<IAudioFilter> filters = [], last = [];
    static readonly List<AudioListener> listeners = [];
    static readonly List<Node> nodes = [];

    internal static void Enter(AudioSource source)
    {
        sources.Add(source);
        for (var i = leaving.Count - 1; i >= 0; i--)
            if (leaving[i].Voice == source.Voice) leaving.RemoveAt(i);      // back before it had faded: it must not sound twice
    }

    internal static void Leave(AudioSource source)
    {
        sources.Remove(source);
        leaving.Add((source.Voice, FadingFrames));
    }

    internal static void Tick(double seconds)
    {
        if (seconds > 0) LetGo();
        Gather();
        if (!Same()) Mixer.Publish(Build());
        if (Sound.Live) OpenStreams();
        if (Sound.WasHeard() || Sound.Halted) return;

        for (var i = 0; i < sources.Count; i++) sources[i].Voice.Skip(seconds);
    }

    // The shop's further steps in a long frame take no time in which anything could fade.
    static void LetGo()
    {
        for (var i = leaving.Count - 1; i >= 0; i--)
        {
            if (leaving[i].Frames == 0) leaving.RemoveAt(i);
            else leaving[i] = leaving[i] with { Frames = leaving[i].Frames - 1 };
        }
    }

    internal static void Reset()
    {
        sources.Clear();
        leaving.Clear();
        nodes.Clear();
        Mixer.Publish(new([], []));
        Sound.Paused = Sound.Away = false;
    }

    // Music that began before there was a device goes on where it is.
    static void OpenStreams()
    {
        for (var i = 0; i < sources.Count; i++)
            if (sources[i].Voice.Take is { Ended: false, Stream: null, Clip.Fill: not null }) sources[i].At = sources[i].At;
    }

    // The nodes with sources in order, and the listener's filters.
    static void Gather()
    {
        nodes.Clear();
        for (var i = 0; i < sources.Count; i++)
            if (!nodes.Contains(sources[i].Node)) nodes.Add(sources[i].Node);

        last.Clear();
        listeners.Clear();
        World.Gather(listeners, inactive: false);
        for (var i = 0; i < listeners.Count; i++)
        {
            if (!listeners[i].Running) continue;

            FiltersOf(listeners[i].Node, last);
            break;
        }
    }

    // Whether the mixer's picture still holds: nearly always, and then nothing is made.
    static bool Same()
    {
        var now = Mixer.Current;
        var extra = leaving.Count > 0 ? 1 : 0;
        if (now.Groups.Length != nodes.Count + extra || !Same(now.Last, last)) return false;
        if (extra > 0 && !SameLeaving(now.Groups[^1].Voices)) return false;

        for (var i = 0; i < nodes.Count; i++)
        {
            FiltersOf(nodes[i], filters);
            if (!Same(now.Groups[i].Filters, filters)) return false;

            var voices = now.Groups[i].Voices;
            var count = 0;
            for (var j = 0; j < sources.Count; j++)
            {
                if (sources[j].Node != nodes[i]) continue;
                if (count >= voices.Length || voices[count] != sources[j].Voice) return false;

                count++;
            }
            if (count != voices.Length) return false;
        }
        return true;
    }

    static bool Same(IAudioFilter[] old, List<IAudioFilter> now)
    {
        if (old.Length != now.Count) return false;

        for (var i = 0; i < old.Length; i++)
            if (!ReferenceEquals(old[i], now[i])) return false;
        return true;
    }

    static bool SameLeaving(Voice[] old)
    {
        if (old.Length != leaving.Count) return false;
        for (var i = 0; i < old.Length; i++)
            if (old[i] != leaving[i].Voice) return false;
        return true;
    }

    static Mixer.Stage Build()
    {
        List<Mixer.Group> groups = [];
        foreach (var node in nodes)
        {
            FiltersOf(node, filters);
            groups.Add(new([.. sources.Where(source => source.Node == node).Select(source => source.Voice)], [.. filters]));
        }
        if (leaving.Count > 0) groups.Add(new([.. leaving.Select(gone => gone.Voice)], []));
        return new([.. groups], [.. last]);
    }

    static void FiltersOf(Node node, List<IAudioFilter> into)
    {
        into.Clear();
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IAudioFilter filter) into.Add(filter);
    }
}
