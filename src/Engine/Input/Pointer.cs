namespace Engine;

/// The mouse or the first finger, as it stands in this frame.
public static class Pointer
{
    enum Kind { Finger, Wheel }
    readonly record struct Event(Kind Kind, int Id, bool Down, Vector2 At);

    static readonly List<Event> waiting = new(16);
    static readonly List<Finger> fingers = new(10);
    static readonly List<int> changed = new(10);   // went down or up in this frame
    static int first;                              // the finger that counts as the pointer

    /// There is a mouse or a touchscreen.
    public static bool Any { get; internal set; } = true;
    public static bool Down { get; private set; }
    public static bool Pressed { get; private set; }
    public static bool Released { get; private set; }

    /// Pixels from the bottom left.
    public static Vector2 At { get; private set; }

    /// Notches since the last frame, upwards positive.
    public static float Wheel { get; private set; }

    public static IReadOnlyList<Finger> Fingers => fingers;

    /// A device event: finger 0 is the mouse. It counts from the next frame on.
    internal static void Feed(int id, bool down, Vector2 at) => waiting.Add(new(Kind.Finger, id, down, at));

    internal static void Turn(float notches) => waiting.Add(new(Kind.Wheel, 0, false, new(0, notches)));

    /// Takes up what the devices said since the last frame. A tap shorter than a frame is spread over two, or nobody would see it.
    internal static void Begin()
    {
        for (var i = fingers.Count - 1; i >= 0; i--)
            if (!fingers[i].Down && fingers[i].Id != 0) fingers.RemoveAt(i);
        changed.Clear();
        Wheel = 0;

        var taken = 0;
        while (taken < waiting.Count && Take(waiting[taken])) taken++;
        waiting.RemoveRange(0, taken);

        Follow();
    }

    internal static void Clear()
    {
        waiting.Clear();
        fingers.Clear();
        changed.Clear();
        first = 0;
        Down = Pressed = Released = false;
        At = default;
        Wheel = 0;
    }

    static bool Take(Event next)
    {
        if (next.Kind == Kind.Wheel)
        {
            Wheel += next.At.Y;
            return true;
        }

        var index = Find(next.Id);
        var before = index >= 0 && fingers[index].Down;
        if (next.Down != before)
        {
            if (changed.Contains(next.Id)) return false;
            changed.Add(next.Id);
        }

        if (index < 0) fingers.Add(new(next.Id, next.Down, next.At));
        else fingers[index] = new(next.Id, next.Down, next.At);
        return true;
    }

    static void Follow()
    {
        var index = Find(first);
        if (index < 0 || !fingers[index].Down && !changed.Contains(first))
        {
            for (var i = 0; i < fingers.Count; i++)
            {
                if (!fingers[i].Down) continue;
                index = i;
                first = fingers[i].Id;
                break;
            }
        }

        var before = Down;
        Down = index >= 0 && fingers[index].Down;
        Pressed = Down && !before;
        Released = !Down && before;
        if (index >= 0) At = fingers[index].At;
    }

    static int Find(int id)
    {
        for (var i = 0; i < fingers.Count; i++)
            if (fingers[i].Id == id) return i;
        return -1;
    }
}
