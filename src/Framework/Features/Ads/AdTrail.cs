/*
 * Keeps a ring of short timed notes and counts the full-screen adverts that are up. Note
 * overwrites the oldest line once the ring is full, and Report logs the ring from oldest to
 * newest. UIService reads FullScreen to drop the back key, so each Begin needs its End.
 */
using System.Text;

namespace Tarn;

/// <summary>The last forty things that happened around full-screen adverts, told in one piece when something went wrong.</summary>
public static class AdTrail
{
    const int Capacity = 40;
    const float LongAgo = -1000;

    /// <summary>
    /// Guards the lines together with next and count, which must change as one.
    /// </summary>
    static readonly object gate = new();
    static readonly string?[] lines = new string?[Capacity];
    static int next, count, up;

    static AdTrail() => Host.Begins += Reset;

    public static bool FullScreen => up > 0;
    public static float LastEnd { get; set; } = LongAgo;

    public static void Begin() => up++;

    public static void End()
    {
        // An End without a Begin leaves the count at 0 but still moves LastEnd.
        if (up > 0) up--;
        LastEnd = Time.Real;
    }

    public static void Note(string text)
    {
        var line = $"{Time.Real:0.00} {text}";
        lock (gate)
        {
            lines[next] = line;
            next = (next + 1) % Capacity;
            count = Math.Min(count + 1, Capacity);
        }
    }

    public static void Report(string reason)
    {
        Note("REPORT " + reason);
        Device.Log("[Ads] " + reason + "\n[Ads] trail (seconds since launch):\n" + Dump());
    }

    public static string Dump()
    {
        var text = new StringBuilder(1024);
        lock (gate)
        {
            // The oldest line: with 3 notes and next at 3 it is 40 % 40 = 0; with a full ring and
            // next at 5 it is 5, the slot to be overwritten next.
            var first = (next - count + Capacity) % Capacity;
            for (var i = 0; i < count; i++) text.Append(lines[(first + i) % Capacity]).Append('\n');
        }
        return text.ToString();
    }

    static void Reset()
    {
        lock (gate)
        {
            next = count = 0;
            Array.Clear(lines);
        }
        up = 0;
        LastEnd = LongAgo;
    }
}
