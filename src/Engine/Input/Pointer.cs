namespace Engine;

/// <summary>Where a finger is and whether it presses. `Lost`: nobody lifted it, the window or the system took it away.</summary>
public readonly record struct Finger(int Id, bool Down, Vector2 At, bool Lost = false);

/// <summary>The mouse or the first finger, as it stands in this frame.</summary>
public static class Pointer
{
    static readonly List<Finger> fingers = new(10);
    static readonly List<int> changed = new(10);   // went down or up in this frame
    static int firstFinger;                        // the finger that counts as the pointer

    /// <summary>Whether there is a mouse or a touchscreen.</summary>
    public static bool Any { get; internal set; } = true;
    public static bool Down { get; private set; }
    public static bool Pressed { get; private set; }
    public static bool Released { get; private set; }

    /// <summary>Whether its press ended without a lift: nothing was meant by it.</summary>
    public static bool Lost { get; private set; }

    /// <summary>Where it is, in pixels from the bottom left.</summary>
    public static Vector2 At { get; private set; }

    /// <summary>Whether it is the mouse, not a finger that hides what is under it.</summary>
    public static bool IsMouse => firstFinger == 0;

    /// <summary>How far the wheel turned since the last frame, in notches; upwards is positive.</summary>
    public static float Wheel { get; private set; }

    public static IReadOnlyList<Finger> Fingers => fingers;

    /// <summary>Takes up what the hands did since the last frame. A tap shorter than a frame is spread over two, or nobody
    /// would see it: what came after its press waits in the list.</summary>
    internal static void TakeEvents(List<DeviceEvent> posted)
    {
        for (var i = fingers.Count - 1; i >= 0; i--)
            if (!fingers[i].Down && fingers[i].Id != 0) fingers.RemoveAt(i);
        changed.Clear();
        Wheel = 0;

        var taken = 0;
        while (taken < posted.Count && TakeEvent(posted[taken])) taken++;
        posted.RemoveRange(0, taken);
        Follow();
    }

    internal static void Reset()
    {
        fingers.Clear();
        changed.Clear();
        firstFinger = 0;
        Down = Pressed = Released = Lost = false;
        At = default;
        Wheel = 0;
    }

    static bool TakeEvent(DeviceEvent next)
    {
        switch (next.Kind)
        {
            case DeviceEventKind.Wheel: Wheel += next.Wheel; return true;
            case DeviceEventKind.Move: return Put(next, null);
            case DeviceEventKind.Press: return Put(next, press: true);
            case DeviceEventKind.Release or DeviceEventKind.Lost: return Put(next, press: false);
            default: Keys.TakeEvent(next); return true;
        }
    }

    static bool Put(DeviceEvent next, bool? press)
    {
        var index = Find(next.Finger);
        var before = index >= 0 && fingers[index].Down;
        if (changed.Contains(next.Finger)) return false;                              // a press and its end count where they fell
        var down = press ?? before;
        if (down != before) changed.Add(next.Finger);

        var finger = new Finger(next.Finger, down, next.At, next.Kind == DeviceEventKind.Lost);
        if (index < 0) fingers.Add(finger);
        else fingers[index] = finger;
        return true;
    }

    static void Follow()
    {
        var index = Find(firstFinger);
        if (index < 0 || !fingers[index].Down && !changed.Contains(firstFinger))
        {
            for (var i = 0; i < fingers.Count; i++)
            {
                if (!fingers[i].Down) continue;
                index = i;
                firstFinger = fingers[i].Id;
                break;
            }
        }

        var before = Down;
        Down = index >= 0 && fingers[index].Down;
        Pressed = Down && !before;
        Released = !Down && before;
        Lost = index >= 0 && fingers[index].Lost;
        if (index >= 0) At = fingers[index].At;
    }

    static int Find(int id)
    {
        for (var i = 0; i < fingers.Count; i++)
            if (fingers[i].Id == id) return i;
        return -1;
    }
}
