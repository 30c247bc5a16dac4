namespace Engine;

/// The ears of the game. Without a device it stays silent and only the positions move.
public static class Sound
{
    static volatile bool paused, away;
    static long pulls, seen;

    /// Halts everything; what was playing still counts as playing.
    public static bool Paused { get => paused; set => paused = value; }

    /// The game itself stands still, whatever `Paused` says.
    internal static bool Away { set => away = value; }

    internal static bool Halted => paused || away;

    /// A device plays what is mixed.
    public static bool Live { get; internal set; }

    /// Frames a second; the device adapts.
    public static int Rate => 44100;

    /// The next frames, left and right side by side: the device or a test pulls them.
    public static void Mix(Span<float> stereo)
    {
        Interlocked.Increment(ref pulls);
        Mixer.Mix(stereo);
    }

    /// Whether somebody listened since the last question: then the mixer itself moves the positions.
    internal static bool WasHeard()
    {
        var now = Interlocked.Read(ref pulls);
        var heard = Live || now != seen;
        seen = now;
        return heard;
    }
}
