using System.Runtime.InteropServices;

namespace Engine;

public enum Key { Escape, Enter, Tab, Space, Backspace, Left, Right, Up, Down, F1, F12, Home, End, Delete, MarkAll, Copy, Cut, Paste }

/// <summary>The few keys the game knows, and what was typed.</summary>
public static class Keys
{
    /// <summary>A key that went down or repeated itself, or else letters.</summary>
    public readonly record struct Stroke(Key Key, string? Text);

    static readonly List<Stroke> strokes = [];
    static int down, pressed, struck;

    /// <summary>Whether a key went down in this frame.</summary>
    public static bool Pressed(Key key) => (pressed & Bit(key)) != 0;

    /// <summary>Whether a key went down or repeated itself in this frame: what scrolls a list.</summary>
    public static bool Struck(Key key) => (struck & Bit(key)) != 0;

    /// <summary>What was written in this frame, in order: a slow one holds several strokes.</summary>
    public static ReadOnlySpan<Stroke> Strokes => CollectionsMarshal.AsSpan(strokes);

    internal static void Begin()
    {
        pressed = struck = 0;
        strokes.Clear();
    }

    internal static void TakeEvent(DeviceEvent next)
    {
        var bit = Bit(next.Key);
        if (next.Kind != DeviceEventKind.KeyUp) strokes.Add(new(next.Key, next.Text));
        switch (next.Kind)
        {
            case DeviceEventKind.KeyUp:
                down &= ~bit;
                break;
            case DeviceEventKind.KeyDown:
                pressed |= bit & ~down;   // a key that is held comes again and again
                struck |= bit;
                down |= bit;
                break;
        }
    }

    internal static void Reset()
    {
        Begin();
        down = 0;
    }

    static int Bit(Key key) => 1 << (int)key;
}
