namespace Pennyway;

/// <summary>What lies on what, in metres over a floor, out from a wall or over a shelf's board. Two layers in one plane tear each other:
/// each has its name here, from the lowest up, and a new one gets its place between two of them.</summary>
public static class LayerDepth
{
    // Over a floor
    public const float RugShade = 0.002f;                                 // what a rug throws on the boards
    /// <summary>The height of marks and tiles, which reach up to 0.005.</summary>
    public const float Paint = 0.002f;
    /// <summary>The height of chalk on the pavement, which reaches up to 0.004.</summary>
    public const float Chalk = 0.0035f;
    /// <summary>The height of snow; its patches and prints reach up to 0.0062.</summary>
    public const float Snow = 0.005f;
    /// <summary>The height of the shade along the walls.</summary>
    public const float CornerShade = 0.0055f;
    /// <summary>The height of the shade under what stands on the bare floor.</summary>
    public const float Shade = 0.0065f;
    /// <summary>The height of a unit's shade, which reaches over the shade of what stands beside it.</summary>
    public const float UnitShade = 0.008f;
    /// <summary>The height at which woven rugs begin; they end at 0.02.</summary>
    public const float Runner = 0.009f;
    /// <summary>The height of the shade of what stands on a rug.</summary>
    public const float OnRug = 0.0205f;
    /// <summary>The height of the light of lamps, lanterns and the sun, which lies on everything.</summary>
    public const float FloorLight = 0.0245f;
    /// <summary>The height of the shade of what stands on a nook's rug, for that lies on a runner.</summary>
    public const float OnNookRug = 0.03f;

    // Out from a wall
    public const float Coat = 0.001f;                                     // with its pattern up to 0.011
    /// <summary>How far out from a wall the shade lies of whatever hangs or stands before its coat.</summary>
    public const float WallShade = 0.0115f;
    /// <summary>How far out from a wall its painted stars lie.</summary>
    public const float Border = 0.0125f;
    /// <summary>How far out from a wall the wainscot lies; its rails reach out to 0.026.</summary>
    public const float Wainscot = 0.018f;
    public const float WainscotShade = 0.028f;
    /// <summary>How far out from a wall the lamps' light lies, over everything that is flat.</summary>
    public const float WallLight = 0.0336f;

    // Over the bottom of a compartment
    public const float Straw = 0.018f;                                    // the crests of what fruit lies on
    /// <summary>The height of the light that shows where goods go, over everything.</summary>
    public const float PlaceLight = 0.02f;
}
