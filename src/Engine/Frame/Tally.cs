namespace Engine;

/// <summary>What one frame did, in numbers.</summary>
public readonly record struct Counts(int Steps, int NodesMoved, int Draws, int UiDraws, int Canvases, int TextsMeasured);

/// <summary>What the running frame did; `Host` clears it at the start of each frame and `Counts` shows it.</summary>
static class Tally
{
    internal static int Steps, NodesMoved, Draws, UiDraws, Canvases, TextsMeasured;

    internal static Counts Read() => new(Steps, NodesMoved, Draws, UiDraws, Canvases, TextsMeasured);

    internal static void Clear() => Steps = NodesMoved = Draws = UiDraws = Canvases = TextsMeasured = 0;
}
