namespace Engine;

/// One playing of a clip, from a frame on. The mixer keeps its place; a new start is a new take.
sealed class Take(AudioClip clip, int from)
{
    public readonly AudioClip Clip = clip;
    /// None where nobody listens.
    public readonly AudioStream? Stream = clip.Fill != null && Sound.Live ? new(clip, from) : null;
    public readonly int Start = from;
    public volatile int At = from;
    public volatile bool Ended;
}
