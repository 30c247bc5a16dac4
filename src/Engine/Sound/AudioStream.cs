namespace Engine;

/// <summary>Keeps the next second of a streamed clip ready. A worker fills the blocks, the mixer empties them; neither waits.</summary>
sealed class AudioStream
{
    const int BlockFrames = 11025;          // frames: a quarter of a second
    const int BlocksAhead = 5;              // blocks
    const int WorkerRestMs = 30;

    static readonly List<WeakReference<AudioStream>> open = [];
    static Thread? worker;

    readonly AudioClip clip;
    readonly float[][] blocks = new float[BlocksAhead][];
    readonly int first;
    long filled, used;                      // blocks since the start; each is written by one thread only

    public AudioStream(AudioClip clip, int from)
    {
        this.clip = clip;
        first = clip.Frames > 0 ? from % clip.Frames : 0;
        for (var i = 0; i < BlocksAhead; i++) blocks[i] = new float[BlockFrames * clip.Channels];
        lock (open)
        {
            open.Add(new(this));
            worker ??= Start();
        }
    }

    /// <summary>The sample pair `frame` frames after the start; false while it is not ready.</summary>
    public bool Ready(long frame) => frame / BlockFrames < Volatile.Read(ref filled);

    public float At(long frame, int channel) => blocks[frame / BlockFrames % BlocksAhead][frame % BlockFrames * clip.Channels + channel];

    /// <summary>Frees everything before this frame to be overwritten.</summary>
    public void Release(long frame) => Volatile.Write(ref used, frame / BlockFrames);

    public volatile bool Closed;

    static Thread Start()
    {
        var thread = new Thread(Work) { IsBackground = true, Name = "Music" };
        thread.Start();
        return thread;
    }

    static void Work()
    {
        List<AudioStream> busy = [];
        while (true)
        {
            lock (open)
            {
                busy.Clear();
                for (var i = open.Count - 1; i >= 0; i--)
                {
                    if (open[i].TryGetTarget(out var stream) && !stream.Closed) busy.Add(stream);
                    else open.RemoveAt(i);
                }
                if (busy.Count == 0)
                {
                    worker = null;
                    return;
                }
            }
            var more = false;
            foreach (var stream in busy) more |= stream.FillNext();
            busy.Clear();
            if (!more) Thread.Sleep(WorkerRestMs);
        }
    }

    // One block at a time, so that a track that begins is not kept waiting by one that is well ahead.
    bool FillNext()
    {
        var next = filled;
        if (next >= Volatile.Read(ref used) + BlocksAhead || clip.Frames == 0) return false;

        var block = blocks[next % BlocksAhead].AsSpan();
        var at = (int)((first + next * BlockFrames) % clip.Frames);
        try
        {
            for (var done = 0; done < BlockFrames;)
            {
                var count = Math.Min(BlockFrames - done, clip.Frames - at);
                clip.Fill!(at, block.Slice(done * clip.Channels, count * clip.Channels));
                (done, at) = (done + count, 0);
            }
        }
        catch (Exception error)
        {
            Closed = true;
            Device.Log($"[Sound] {clip.Name} stopped", error);
            return false;
        }
        Volatile.Write(ref filled, next + 1);
        return true;
    }
}
