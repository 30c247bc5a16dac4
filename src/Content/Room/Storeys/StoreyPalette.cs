/*
 * Holds the six colours of an upper storey's room, starting from a fixed row for each floor and
 * replacing the wall and lower panel colours where the player's look has an index above 0.
 */
namespace Pennyway.Content;

/// <summary>The colours of an upper storey's room.</summary>
readonly record struct StoreyPalette(Color Boards, Color Paper, Color Panel, Color Gap, Color Rail, Color Frame)
{
    /// <summary>
    /// The order is the floor order: floor 1 reads the first row.
    /// </summary>
    static readonly StoreyPalette[] all =
    [
        Of("E6C294", "FCE7EC", "BDE0CF", "A9D3C0", "F0806C", "FFFDF7"),                      // toys
        Of("E8CCA3", "E3E8CC", "FBF7EE", "D9D2C2", "D1A375", "5F86C4"),                      // home and kitchen
        Of("DEB98C", "FAEBD4", "EC9E80", "F2C4A8", "9E6B52", "3F8F8B"),                      // café
    ];

    static StoreyPalette Of(string boards, string paper, string panel, string gap, string rail, string frame) =>
        new(Color.Hex(boards), Color.Hex(paper), Color.Hex(panel), Color.Hex(gap), Color.Hex(rail), Color.Hex(frame));

    public static StoreyPaint AsBuilt(int floor)
    {
        var built = Of(floor, default);
        return new(built.Paper, built.Boards, built.Panel, built.Rail);
    }

    /// <summary>A storey's colours as it was built, with whatever the player chose instead.</summary>
    public static StoreyPalette Of(int floor, StoreyLook look)
    {
        // Floors outside the table take the nearest row: 0 reads the first, 7 the last.
        var built = all[Math.Clamp(floor, 1, all.Length) - 1];
        if (look.Wall > 0) built = built with { Paper = ShopStyle.WallsKeys[look.Wall].Color };
        if (look.Lower <= 0) return built;
        var (panel, rail) = (ShopStyle.LowersKeys[look.Lower].First, ShopStyle.LowersKeys[look.Lower].Second);
        // The gaps follow the chosen panel, 15% of the way to a dark tone, so they stay visible on
        // it.
        return built with { Panel = panel, Gap = Color.Lerp(panel, new(0.35f, 0.27f, 0.31f), 0.15f), Rail = rail };
    }
}
