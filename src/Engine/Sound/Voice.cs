using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// A source as the mixer knows it. The upper fields are set by the game and read by the mixer, the lower ones are the mixer's own.
sealed class Voice
{
    const int Margin = 2;       // frames that the curve between samples looks ahead

    public volatile Take? Take;
    public volatile float Volume = 1, Pitch = 1, Pan;
    public volatile bool Loop, Mute, Held;

    Take? playing;
    double place;               // frames since the clip's start; of a stream, since the take's start
    float left, right;

    public bool Silent => playing == null && Take is not { Ended: false };

    /// Adds the next frames. What stops or starts anew fades out within the block, so nothing clicks.
    public void Add(Span<float> stereo)
    {
        var take = Take;
        if (take is { Ended: true }) take = null;
        if (playing is { } old && old != take)
        {
            Sing(stereo, old, 0, 0);
            Close(old);
            playing = null;
        }
        if (take == null) return;

        var (toLeft, toRight) = Gains();
        if (playing == null)
        {
            if (Held) return;

            playing = take;
            place = take.Stream == null ? take.At : 0;
            (left, right) = (toLeft, toRight);
        }
        else if (Held && left == 0 && right == 0) return;

        Sing(stereo, take, toLeft, toRight);
    }

    /// Without a device the clock moves what plays.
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

    (float, float) Gains()
    {
        if (Mute || Held) return (0, 0);

        float volume = Volume, pan = Pan;
        return (volume * (pan > 0 ? MathF.Sqrt(1 - pan) : 1), volume * (pan < 0 ? MathF.Sqrt(1 + pan) : 1));
    }

    static void Close(Take take)
    {
        if (take.Stream != null) take.Stream.Closed = true;
    }

    void Sing(Span<float> stereo, Take take, float toLeft, float toRight)
    {
        var frames = stereo.Length / 2;
        var (fromLeft, fromRight) = (left, right);
        (left, right) = (toLeft, toRight);
        var audible = fromLeft != 0 || fromRight != 0 || toLeft != 0 || toRight != 0;
        var step = Pitch * take.Clip.Rate / (double)Sound.Rate;
        float bendLeft = (toLeft - fromLeft) / frames, bendRight = (toRight - fromRight) / frames;

        if (take.Stream is { } stream) Follow(stereo, take, stream, step, fromLeft, fromRight, bendLeft, bendRight);
        else if (take.Clip.Samples is not { } samples || !audible) Pass(take, step * frames);
        else Read(stereo, take, samples, step, AudioClip.Step * fromLeft, AudioClip.Step * fromRight, AudioClip.Step * bendLeft, AudioClip.Step * bendRight);
    }

    /// Moves on unheard.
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

    void Read(Span<float> stereo, Take take, short[] samples, double step, float gainLeft, float gainRight, float bendLeft, float bendRight)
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
            var inner = place >= 1 ? (int)Math.Min((stereo.Length - i) / 2, (length - Margin - place) / Math.Max(step, 1e-9)) : 0;
            if (inner > 0)
            {
                var stretch = stereo.Slice(i, inner * 2);
                if (channels == 1) Mono(stretch, samples, step, ref gainLeft, ref gainRight, bendLeft, bendRight);
                else Stereo(stretch, samples, step, ref gainLeft, ref gainRight, bendLeft, bendRight);
                i += inner * 2;
                continue;
            }

            var at = (int)place;
            var part = (float)(place - at);
            stereo[i] += gainLeft * Edge(samples, at, part, 0, channels, length, loop);
            stereo[i + 1] += gainRight * Edge(samples, at, part, channels - 1, channels, length, loop);
            (gainLeft, gainRight) = (gainLeft + bendLeft, gainRight + bendRight);
            place += step;
            i += 2;
        }
        Land(take, end || !loop && place >= length);      // the clip may end with the very block
    }

    /// Most sounds are mono, and this is where the mixer spends its time: the caller has checked the bounds.
    void Mono(Span<float> stereo, short[] samples, double step, ref float gainLeft, ref float gainRight, float bendLeft, float bendRight)
    {
        const double One = 1L << 32;
        ref var first = ref MemoryMarshal.GetArrayDataReference(samples);
        var frames = MemoryMarshal.Cast<float, Vector2>(stereo);
        long place = (long)(this.place * One), stride = (long)(step * One);
        Vector2 gain = new(gainLeft, gainRight), bend = new(bendLeft, bendRight);
        for (var i = 0; i < frames.Length; i++)
        {
            ref var at = ref Unsafe.Add(ref first, (nint)(place >> 32) - 1);
            var part = (int)((uint)place >> 1) * (1f / int.MaxValue);
            frames[i] += gain * Curve(at, Unsafe.Add(ref at, 1), Unsafe.Add(ref at, 2), Unsafe.Add(ref at, 3), part);
            gain += bend;
            place += stride;
        }
        (gainLeft, gainRight) = (gain.X, gain.Y);
        this.place += step * frames.Length;
    }

    void Stereo(Span<float> stereo, short[] samples, double step, ref float gainLeft, ref float gainRight, float bendLeft, float bendRight)
    {
        for (var i = 0; i + 1 < stereo.Length; i += 2)
        {
            var at = (int)place;
            var part = (float)(place - at);
            at *= 2;
            stereo[i] += gainLeft * Curve(samples[at - 2], samples[at], samples[at + 2], samples[at + 4], part);
            stereo[i + 1] += gainRight * Curve(samples[at - 1], samples[at + 1], samples[at + 3], samples[at + 5], part);
            (gainLeft, gainRight) = (gainLeft + bendLeft, gainRight + bendRight);
            place += step;
        }
    }

    /// Near the clip's ends: a loop goes on at its other end, anything else is silent there.
    static float Edge(short[] samples, int at, float part, int channel, int channels, int length, bool loop)
    {
        return Curve(Sample(at - 1), Sample(at), Sample(at + 1), Sample(at + 2), part);

        float Sample(int frame)
        {
            if ((uint)frame < (uint)length) return samples[frame * channels + channel];
            return loop ? samples[(frame % length + length) % length * channels + channel] : 0;
        }
    }

    /// Through all samples and smooth between them: bright sounds stay clean at any pitch.
    static float Curve(float before, float a, float b, float after, float part)
    {
        var slope = 0.5f * (b - before);
        var bend = before - 2.5f * a + 2 * b - 0.5f * after;
        var twist = 0.5f * (after - before) + 1.5f * (a - b);
        return ((twist * part + bend) * part + slope) * part + a;
    }

    /// A stream that is late holds its place instead of skipping notes.
    void Follow(Span<float> stereo, Take take, AudioStream stream, double step, float gainLeft, float gainRight, float bendLeft, float bendRight)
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
            stereo[i] += gainLeft * (stream.At(at, 0) * (1 - part) + stream.At(at + 1, 0) * part);
            stereo[i + 1] += gainRight * (stream.At(at, right) * (1 - part) + stream.At(at + 1, right) * part);
            (gainLeft, gainRight) = (gainLeft + bendLeft, gainRight + bendRight);
            place += step;
        }
        stream.Release((long)place);
        take.At = (int)((take.Start + (long)place) % length);
    }
}
