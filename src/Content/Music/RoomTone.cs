namespace Pennyway.Content;

/// <summary>The air of an open shop: a breath of noise and a far cooler's hum, as a loop.</summary>
static class RoomTone
{
    const int Seconds = 8;
    const int Rate = Synth.Rate;
    const int SeamFrames = Rate;

    /// <summary>The loop as a clip, silent until a worker has made it.</summary>
    public static AudioClip Clip()
    {
        var clip = new AudioClip("RoomTone", Seconds * Rate);
        Fill(clip);
        return clip;
    }

    static async void Fill(AudioClip clip) => clip.Write((await Main.Aside(Make)).AsSpan(0, Seconds * Rate));

    static float[] Make()
    {
        var dice = new Dice(5);
        var raw = new float[Seconds * Rate + SeamFrames];
        float low = 0, air = 0;
        for (var i = 0; i < raw.Length; i++)
        {
            low += 0.012f * (2 * dice.Value() - 1 - low);
            air += 0.11f * (2 * dice.Value() - 1 - air);
            var t = i / (float)Rate;
            raw[i] = 0.4f * low + 0.05f * air + 0.004f * Sin(Tau * 100 * t) + 0.002f * Sin(Tau * 150 * t);
        }
        for (var i = 0; i < SeamFrames; i++)
        {
            var share = i / (float)SeamFrames;
            raw[i] = share * raw[i] + (1 - share) * raw[Seconds * Rate + i];
        }
        return raw;
    }
}
