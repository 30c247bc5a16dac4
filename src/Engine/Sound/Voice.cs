using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One playing of a clip, from a frame on. The mixer keeps its place; a new start is a new take.</summary>
sealed class Take(AudioClip clip, int from)
{
    public readonly AudioClip Clip = clip;
    /// <summary>The blocks of a streamed clip, kept ready; none where nobody listens.</summary>
    public readonly AudioStream? Stream = clip.Fill != null && Sound.Live ? new(clip, from) : null;
    public readonly int Start = from;
    public volatile int At = from;
    public volatile bool Ended;
}

/// <summary>A source as the mixer knows it.
/// The upper fields are set by the game and read by the mixer, the lower ones are the mixer's own.</summary>
sealed class Voice
{
    const int CurveMargin = 2;  // frames that the curve between samples looks ahead

    public volatile Take? Take;
    public volatile float Volume = 1, Pitch = 1, Pan;
    public volatile bool Loop, Mute, Held;

    Take? playing;
    double place;               // frames since the clip's start; of a stream, since the take's start
    Vector2 loudness;           // left and right, as the last block ended

    public bool Silent => playing == null && Take is not { Ended: false };

    /// <summary>Adds the next frames. What stops or starts anew fades out within the block, so nothing clicks.</summary>
    public void Add(Span<float> stereo)
    {
        var take = Take;
        if (take is { Ended: true }) take = null;
        if (playing is { } old && old != take)
        {
            Sing(stereo, old, default);
            Close(old);
            playing = null;
        }
        if (take == null) return;

        var to = Gains();
        if (playing == null)
        {
            if (Held) return;

            playing = take;
            place = take.Stream == null ? take.At : 0;
            loudness = to;
        }
        else if (Held && loudness == default) return;

        Sing(stereo, take, to);
    }

    /// <summary>Moves what plays on by the clock, where there is no device.</summary>
    public void Skip(double seconds)
    {
        if (Take is not { Ended: false } take || Held) return;

        var next = take.At + seconds * take.Clip.Rate * Pitch + remainder;
        remainder = next - Math.Floor(next);
        if (next >= take.Clip.Frames && !Loop)
        {
            take.At = 0;
            take.Ended = true;
            remainder = 0;
            Close(take);
        }
        else take.At = (int)(next % take.Clip.Frames);
    }

    double remainder;

    Vector2 Gains()
    {
        if (Mute || Held) return default;

        float volume = Volume, pan = Pan;
        return new(volume * (pan > 0 ? MathF.Sqrt(1 - pan) : 1), volume * (pan < 0 ? MathF.Sqrt(1 + pan) : 1));
    }

    static void Close(Take take)
    {
        if (take.Stream != null) take.Stream.Closed = true;
    }

    // From as loud as the last block ended to as loud as it shall be, a little more with each frame.
    void Sing(Span<float> stereo, Take take, Vector2 to)
    {
        var frames = stereo.Length / 2;
        var from = loudness;
        loudness = to;
        var audible = from != default || to != default;
        var step = Pitch * take.Clip.Rate / (double)Sound.Rate;
        var bend = (to - from) / frames;

        if (take.Stream is { } stream) Follow(stereo, take, stream, step, from, bend);
        else if (take.Clip.Samples is not { } samples || !audible) Pass(take, step * frames);
        else Read(stereo, take, samples, step, AudioClip.Step * from, AudioClip.Step * bend);
    }

    // Moves on unheard.
    void Pass(Take take, double by)
    {
        place += by;
        Land(take, place >= take.Clip.Frames && !Loop);
    }

    void Land(Take take, bool end)
    {
        if (end)
        {
            take.At = 0;
            take.Ended = true;
            playing = null;
            return;
        }
        if (place >= take.Clip.Frames) place %= take.Clip.Frames;
        take.At = (int)place;
    }

    void Read(Span<float> stereo, Take take, short[] samples, double step, Vector2 gain, Vector2 bend)
    {
        int channels = take.Clip.Channels, length = take.Clip.Frames;
        bool loop = Loop, end = false;
        for (var i = 0; i < stereo.Length;)
        {
            if (place >= length)
            {
                if (!loop)
                {
                    end = true;
                    break;
                }
                place %= length;
            }

            // As long as the curve's four samples lie inside the clip, no frame needs to ask where it is.
            var inner = place >= 1 ? (int)Math.Min((stereo.Length - i) / 2, (length - CurveMargin - place) / Math.Max(step, 1e-9)) : 0;
            if (inner > 0)
            {
                var stretch = stereo.Slice(i, inner * 2);
                gain = channels == 1 ? Mono(stretch, samples, step, gain, bend) : Stereo(stretch, samples, step, gain, bend);
                i += inner * 2;
                continue;
            }

            var at = (int)place;
            var part = (float)(place - at);
            stereo[i] += gain.X * Edge(samples, at, part, 0, channels, length, loop);
            stereo[i + 1] += gain.Y * Edge(samples, at, part, channels - 1, channels, length, loop);
            gain += bend;
            place += step;
            i += 2;
        }
        Land(take, end || !loop && place >= length);      // the clip may end with the very block
    }

    // Most sounds are mono, and this is where the mixer spends its time: the caller has checked the bounds.
    Vector2 Mono(Span<float> stereo, short[] samples, double step, Vector2 gain, Vector2 bend)
    {
        const double oneFrame = 1L << 32;
        ref var first = ref MemoryMarshal.GetArrayDataReference(samples);
        var frames = MemoryMarshal.Cast<float, Vector2>(stereo);
        long place = (long)(this.place * oneFrame), stride = (long)(step * oneFrame);
        for (var i = 0; i < frames.Length; i++)
        {
            ref var at = ref Unsafe.Add(ref first, (nint)(place >> 32) - 1);
            var part = (int)((uint)place >> 1) * (1f / int.MaxValue);
            frames[i] += gain * Curve(at, Unsafe.Add(ref at, 1), Unsafe.Add(ref at, 2), Unsafe.Add(ref at, 3), part);
            gain += bend;
            place += stride;
        }
        this.place += step * frames.Length;
        return gain;
    }

    Vector2 Stereo(Span<float> stereo, short[] samples, double step, Vector2 gain, Vector2 bend)
    {
        for (var i = 0; i + 1 < stereo.Length; i += 2)
        {
            var at = (int)place;
            var part = (float)(place - at);
            at *= 2;
            stereo[i] += gain.X * Curve(samples[at - 2], samples[at], samples[at + 2], samples[at + 4], part);
            stereo[i + 1] += gain.Y * Curve(samples[at - 1], samples[at + 1], samples[at + 3], samples[at + 5], part);
            gain += bend;
            place += step;
        }
        return gain;
    }

    // Near the clip's ends: a loop goes on at its other end, anything else is silent there.
    static float Edge(short[] samples, int at, float part, int channel, int channels, int length, bool loop)
    {
        return Curve(Sample(at - 1), Sample(at), Sample(at + 1), Sample(at + 2), part);

        float Sample(int frame)
        {
            if ((uint)frame < (uint)length) return samples[frame * channels + channel];
            return loop ? samples[(frame % length + length) % length * channels + channel] : 0;
        }
    }

    // Through all samples and smooth between them: bright sounds stay clean at any pitch.
    static float Curve(float before, float a, float b, float after, float part)
    {
        var slope = 0.5f * (b - before);
        var bend = before - 2.5f * a + 2 * b - 0.5f * after;
        var twist = 0.5f * (after - before) + 1.5f * (a - b);
        return ((twist * part + bend) * part + slope) * part + a;
    }

    // A stream that is late holds its place instead of skipping notes.
    void Follow(Span<float> stereo, Take take, AudioStream stream, double step, Vector2 gain, Vector2 bend)
    {
        int right = take.Clip.Channels - 1, length = take.Clip.Frames;
        var loop = Loop;
        for (var i = 0; i < stereo.Length; i += 2)
        {
            if (!loop && take.Start + place >= length)
            {
                stream.Closed = true;
                take.At = 0;
                take.Ended = true;
                playing = null;
                return;
            }

            var at = (long)place;
            if (!stream.Ready(at + 1)) break;

            var part = (float)(place - at);
            stereo[i] += gain.X * (stream.At(at, 0) * (1 - part) + stream.At(at + 1, 0) * part);
            stereo[i + 1] += gain.Y * (stream.At(at, right) * (1 - part) + stream.At(at + 1, right) * part);
            gain += bend;
            place += step;
        }
        stream.Release((long)place);
        take.At = (int)((take.Start + (long)place) % length);
    }
}
