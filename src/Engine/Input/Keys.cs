using System.Text;

namespace Engine;

/// The few keys the game knows, and what was typed into a text field.
public static class Keys
{
    static int down, pressed, struck, nextPressed, nextStruck;
    static readonly StringBuilder typed = new(), nextTyped = new();

    /// Went down in this frame.
    public static bool Pressed(Key key) => (pressed & Bit(key)) != 0;

    public static bool Down(Key key) => (down & Bit(key)) != 0;

    /// Went down or repeated itself in this frame: what a text field listens to.
    internal static bool Struck(Key key) => (struck & Bit(key)) != 0;

    /// The characters typed since the last frame.
    internal static StringBuilder Typed => typed;

    /// A device event; a key that is held down comes again and again. It counts from the next frame on.
    internal static void Feed(Key key, bool isDown)
    {
        var bit = Bit(key);
        if (isDown)
        {
            if ((down & bit) == 0) nextPressed |= bit;
            nextStruck |= bit;
            down |= bit;
        }
        else down &= ~bit;
    }

    internal static void Type(string text) => nextTyped.Append(text);

    internal static void Begin()
    {
        (pressed, struck, nextPressed, nextStruck) = (nextPressed, nextStruck, 0, 0);
        typed.Clear();
        if (nextTyped.Length == 0) return;

        typed.Append(nextTyped);
        nextTyped.Clear();
    }

    internal static void Clear()
    {
        down = pressed = struck = nextPressed = nextStruck = 0;
        typed.Clear();
        nextTyped.Clear();
    }

    static int Bit(Key key) => 1 << (int)key;
}
