/*
 * Keeps what `Tally.Read` copied, unchanged when `Tally.Clear` zeroes the counters at the next
 * step.
 */
namespace Engine;

public readonly record struct Counts(int Steps, int NodesMoved, int Draws, int UiDraws, int Canvases, int TextsMeasured);
