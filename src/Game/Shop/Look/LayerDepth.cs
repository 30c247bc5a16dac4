namespace Pennyway;

/// <summary>What lies on what, in metres over a floor, out from a wall or over a shelf's board. Two layers in one plane tear each other:
/// each has its name here, from the lowest up, and a new one gets its place between two of them.</summary>
public static class LayerDepth
{
    // Over a floor
    public const float RugShade = 0.002f;                                 // what a rug throws on the boards
    /// <summary>Marks and tiles, up to 0.005.</summary>
    public const float Paint = 0.002f;
    /// <summary>Before the shop, up to 0.004.</summary>
    public const float Chalk = 0.0035f;
    /// <summary>With patches and prints up to 0.0062.</summary>
    public const float Snow = 0.005f;
    /// <summary>Along the walls.</summary>
    public const float CornerShade = 0.0055f;
    /// <summary>Under what stands on the bare floor.</summary>
    public const float Shade = 0.0065f;
    /// <summary>Reaches over the shade of what stands beside.</summary>
    public const float UnitShade = 0.008f;
    /// <summary>Woven rugs begin here and end at 0.02.</summary>
    public const float Runner = 0.009f;
    /// <summary>The shade of what stands on one.</summary>
    public const float OnRug = 0.0205f;
    /// <summary>Of lamps, lanterns and the sun, on everything.</summary>
    public const float FloorLight = 0.0245f;
    /// <summary>Those lie on runners.</summary>
    public const float OnNookRug = 0.03f;

    // Out from a wall
    public const float Coat = 0.001f;                                     // with its pattern up to 0.011
    /// <summary>Of whatever hangs or stands before a coat.</summary>
    public const float WallShade = 0.0115f;
    /// <summary>The painted stars.</summary>
    public const float Border = 0.0125f;
    /// <summary>With its rails up to 0.026.</summary>
    public const float Wainscot = 0.018f;
    public const float WainscotShade = 0.028f;
    /// <summary>Of the lamps, on everything that is flat.</summary>
    public const float WallLight = 0.0336f;

    // Over the bottom of a compartment
    public const float Straw = 0.018f;                                    // the crests of what fruit lies on
    /// <summary>Shows where goods go, on everything.</summary>
    public const float PlaceLight = 0.02f;
}
