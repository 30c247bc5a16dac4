namespace Pennyway;

/// <summary>What lies on what, in metres over a floor, out from a wall or over a shelf's board. Two layers in one plane tear each other:
/// each has its name here, from the lowest up, and a new one gets its place between two of them.</summary>
public static class LayerDepth
{
    // Over a floor
    public const float RugShade = 0.002f;                                 // what a rug throws on the boards
    public const float Paint = 0.002f;                                    // marks and tiles, up to 0.005
    public const float Chalk = 0.0035f;                                   // before the shop, up to 0.004
    public const float Snow = 0.005f;                                     // with patches and prints up to 0.0062
    public const float CornerShade = 0.0055f;                             // along the walls
    public const float Shade = 0.0065f;                                   // under what stands on the bare floor
    public const float UnitShade = 0.008f;                                // reaches over the shade of what stands beside
    public const float Runner = 0.009f;                                   // woven rugs begin here and end at 0.02
    public const float OnRug = 0.0205f;                                   // the shade of what stands on one
    public const float FloorLight = 0.0245f;                              // of lamps, lanterns and the sun, on everything
    public const float OnNookRug = 0.03f;                                 // those lie on runners

    // Out from a wall
    public const float Coat = 0.001f;                                     // with its pattern up to 0.011
    public const float WallShade = 0.0115f;                               // of whatever hangs or stands before a coat
    public const float Border = 0.0125f;                                  // the painted stars
    public const float Wainscot = 0.018f;                                 // with its rails up to 0.026
    public const float WainscotShade = 0.028f;
    public const float WallLight = 0.0336f;                               // of the lamps, on everything that is flat

    // Over the bottom of a compartment
    public const float Straw = 0.018f;                                    // the crests of what fruit lies on
    public const float PlaceLight = 0.02f;                                // shows where goods go, on everything
}
