using System.Globalization;
using System.Text;

namespace Tarn;

/// The last forty notes about adverts and the flow around them, to read after a fault; and whether an advert covers the game.
public static class AdTrail
{
    const int Capacity = 40;

    static readonly Lock Gate = new();
    static readonly string?[] Lines = new string?[Capacity];
    static int next, count, up;

    public static bool FullScreen => up > 0;

    /// When a full-screen advert last ended, in seconds since the start; long ago at first.
    public static float LastEnd { get; set; } = -1000;

    /// From any thread.
    public static void Note(string text)
    {
        var line = Now() + " " + text;
        lock (Gate)
        {
            Lines[next] = line;
            next = (next + 1) % Capacity;
            count = Math.Min(count + 1, Capacity);
        }
    }

    public static void Report(string reason)
    {
        Note("REPORT " + reason);
        Device.Log($"[Ads] {reason}\n[Ads] trail (seconds since launch):\n{Dump()}");
    }

    public static string Dump()
    {
        var text = new StringBuilder(1024);
        lock (Gate)
        {
            var first = (next - count + Capacity) % Capacity;
            for (var i = 0; i < count; i++) text.Append(Lines[(first + i) % Capacity]).Append('\n');
        }
        return text.ToString();
    }

    public static void Begin() => up++;

    public static void End()
    {
        up = Math.Max(0, up - 1);
        LastEnd = Time.Real;
    }

    public static void ResetStatics()
    {
        lock (Gate)
        {
            next = count = 0;
            Array.Clear(Lines);
        }
        up = 0;
        LastEnd = -1000;
    }

    static string Now()
    {
        try
        {
            var now = Time.Real;
            return now >= 0 ? now.ToString("0.00", CultureInfo.InvariantCulture) : "?";
        }
        catch (Exception)
        {
            return "?";
        }
    }
}
