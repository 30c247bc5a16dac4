namespace Engine;

/// <summary>How many milliseconds the parts of a frame took.</summary>
public readonly record struct FrameTiming(float Gpu, float Main, float Present, float Render);

/// <summary>The window as the game sees it. The host writes it; sizes are pixels.</summary>
public static class Screen
{
    const float DragInches = 0.08f;
    const float UsualDpi = 160;

    static float renderScale = 1;

    public static int Width { get; private set; } = 1920;
    public static int Height { get; private set; } = 1080;
    /// <summary>The part of the window that notches and rounded corners leave free.</summary>
    public static Area Safe { get; private set; } = new(0, 0, 1920, 1080);
    /// <summary>Pixels an inch of the screen; 0 when unknown.</summary>
    public static float Dpi { get; private set; }
    /// <summary>Pixels that a finger may move before its press is a drag.</summary>
    public static float DragStart => DragInches * (Dpi > 0 ? Dpi : UsualDpi);
    /// <summary>Whether two taps mean one place: those of a quick finger lie further apart than one finger that stays.</summary>
    public static bool SameTap(Vector2 one, Vector2 other) => Vector2.Distance(one, other) <= 4 * DragStart;
    /// <summary>Whether something is really drawn.</summary>
    public static bool Live { get; internal set; }
    public static bool VSync { get; set; } = true;
    /// <summary>How much the computer can draw: 0 little, 2 all.</summary>
    public static int Quality { get; set; } = 2;
    /// <summary>The player has paused and sees a card that stands still: no new pictures are needed until he does something.</summary>
    public static bool Rests { get; set; }
    /// <summary>Size of the 3D view against the window; the interface stays sharp.</summary>
    public static float RenderScale { get => renderScale; set => renderScale = Math.Clamp(value, 0.5f, 1); }
    /// <summary>How many samples each pixel gets, for smooth edges; the host reads it once, at launch.</summary>
    public static int Samples { get; set; } = 4;
    public static FrameTiming? Timing { get; internal set; }

    /// <summary>Keeps the last picture where there is no graphics card, because something else takes this frame's time;
    /// never for two frames.</summary>
    public static void Stay() => DrawPhase.Leave();

    /// <summary>How finely sheets of pictures are drawn for this window, in steps: 1 in full, 0.5 half as fine.</summary>
    internal static float Fineness => Height switch
    {
        > 810 => 1,
        > 720 => 0.75f,
        > 540 => 2 / 3f,
        _ => 0.5f,
    };

    internal static void Resize(int width, int height, float dpi = 0, Area? safe = null)
    {
        float before = Fineness;
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        Dpi = dpi;
        Safe = safe ?? new(0, 0, Width, Height);
        if (Fineness > before) Texture.Outgrown = true;
    }

    internal static void Reset()
    {
        Live = Rests = false;
        VSync = true;
        Quality = 2;
        renderScale = 1;
        Timing = null;
    }
}
