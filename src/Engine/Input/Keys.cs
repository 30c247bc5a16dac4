using System.Text;

namespace Engine;

/// The few keys the game knows, and what was typed.
public static class Keys
{
    static int down, pressed, struck;

    /// Went down in this frame.
    public static bool Pressed(Key key) => (pressed & Bit(key)) != 0;

    /// Went down or repeated itself in this frame: what moves a text's caret and scrolls a list.
    public static bool Struck(Key key) => (struck & Bit(key)) != 0;

    internal static bool AnyStruck => struck != 0;

    static readonly StringBuilder typed = new();

    /// The characters typed since the last frame.
    public static string Typed => typed.Length == 0 ? "" : typed.ToString();

    internal static void Begin()
    {
        pressed = struck = 0;
        typed.Clear();
    }

    internal static void Take(DeviceEvent next)
    {
        var bit = Bit(next.Key);
        switch (next.Kind)
        {
            case DeviceEventKind.Text:
                typed.Append(next.Text);
                break;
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
