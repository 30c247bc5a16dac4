/*
 * Holds shared colours, each parsed from its RGB hex text when the class is initialised. ScreenKit
 * has its own Coral, Mint and Sky with other values, so swapping one class for the other changes
 * the look.
 */
namespace Tarn;

/// <summary>The interface's named colours.</summary>
public static class Palette
{
    /// <summary>
    /// Both the menu and the gameplay screen write their level label in this on a Cream panel.
    /// </summary>
    public static readonly Color Ink = Color.Hex("5A4650");
    /// <summary>The colour of a text that steps back.</summary>
    public static readonly Color Quiet = Color.Hex("8A7078");
    public static readonly Color Cream = Color.Hex("FFF7EC");
    public static readonly Color Coral = Color.Hex("F46F5E");
    public static readonly Color Mint = Color.Hex("6DD19C");
    public static readonly Color Mustard = Color.Hex("FFC94F");
    public static readonly Color Disabled = Color.Hex("D9CFC6");
    public static readonly Color Lilac = Color.Hex("A98AE8");
    public static readonly Color Sky = Color.Hex("62B4F0");
    public static readonly Color Orange = Color.Hex("FF9F45");
}
