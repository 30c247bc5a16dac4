/*
 * Offers the choices that TextBlock lays text out by; Align's order must match TextBlock's
 * `column` table.
 */
namespace Engine;

public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight, BaselineLeft, Baseline, Midline, Capline }

public enum Wrap { None, Normal, Preserve }

public enum Overflow { Overflow, Ellipsis, Truncate }

public record TextStyle(Color Outline, float Width, bool Shadow);
