namespace Engine;

/// <summary>The ears of the game. Without a device it stays silent and only the positions move.</summary>
public static class Sound
{
    static volatile bool paused, away;
    static long pulls, seen;

    /// <summary>Whether everything is halted; what was playing still counts as playing.</summary>
    public static bool Paused { get => paused; set => paused = value; }

    /// <summary>Silences all sound while the game itself stands still, whatever `Paused` says.</summary>
    internal static bool Away { set => away = value; }

    internal static bool Halted => paused || away;

    /// <summary>Whether a device plays what is mixed.</summary>
    public static bool Live { get; internal set; }

    /// <summary>How many frames of sound play a second; the device adapts.</summary>
    public static int Rate => 44100;

    /// <summary>Mixes the next frames, left and right side by side: the device or a test pulls them.</summary>
    public static void Mix(Span<float> stereo)
    {
        Interlocked.Increment(ref pulls);
        Mixer.Mix(stereo);
    }

    /// <summary>Whether somebody listened since the last question: then the mixer itself moves the positions.</summary>
    internal static bool WasHeard()
    {
        var now = Interlocked.Read(ref pulls);
        var heard = Live || now != seen;
        seen = now;
        return heard;
    }
}
