namespace Pennyway;

/// <summary>The shutter as the street sees it at night:
/// one before the door and one before each window. Where the cat sleeps behind the glass
/// hers ends over her head.</summary>
static class StreetShutter
{
    const float TopHeight = 2.14f;                                        // metres, under its case
    const float SillHeight = 0.44f;                                       // metres: behind the flower boxes
    const float OverCatHeight = 1.46f;                                    // metres
    const float HalfDoorway = 0.75f;                                      // metres, of the doorway
    const float CurtainZ = 0.128f;                                        // metres: before the door's handles
    const float SlatHeight = 0.1f;                                        // metres
    const float RailWidth = 0.09f;                                        // metres wide

    public static void Build(Geo g, bool cat)
    {
        const float left = ShopDoor.DoorX - HalfDoorway, right = ShopDoor.DoorX + HalfDoorway;
        Curtain(g, ShopStyle.FrontStart, left, SillHeight);
        Curtain(g, left, right, 0.01f);
        Curtain(g, right, ShopStyle.FrontEnd, cat ? OverCatHeight : SillHeight);
        foreach (var x in (float[])[ShopStyle.FrontStart, left, right, ShopStyle.FrontEnd])
            g.Color("3F9C9A").Box(x, TopHeight / 2, CurtainZ + 0.006f, RailWidth, TopHeight, 0.06f, 0.012f);
        const float middle = (ShopStyle.FrontStart + ShopStyle.FrontEnd) / 2, width = ShopStyle.FrontEnd - ShopStyle.FrontStart + RailWidth;
        g.Color("FFF2DB").Box(middle, TopHeight + 0.06f, CurtainZ + 0.03f, width + 0.02f, 0.15f, 0.13f, 0.03f);
        g.Color("F2806B").Box(middle, TopHeight + 0.02f, CurtainZ + 0.096f, width - 0.04f, 0.024f, 0.006f);
    }

    // Slats between two rails, down to their bar.
    static void Curtain(Geo g, float from, float to, float low)
    {
        float middle = (from + to) / 2, width = to - from - RailWidth / 2;
        for (var y = low + RollerShutter.BarHeight; y < TopHeight; y += SlatHeight)
        {
            var slatHeight = MathF.Min(SlatHeight, TopHeight - y);
            g.Color("457F87").Box(middle, y + slatHeight / 2, CurtainZ, width, slatHeight, 0.02f);
            g.Color("5C9999").Box(middle, y + 0.62f * slatHeight, CurtainZ + 0.012f, width, 0.45f * slatHeight, 0.014f, 0.005f);
        }
        g.Color("F2806B").Box(middle, low + RollerShutter.BarHeight / 2, CurtainZ + 0.006f, width, RollerShutter.BarHeight, 0.045f, 0.015f);
        g.Color("FFF2DB").Box(middle, low + RollerShutter.BarHeight / 2, CurtainZ + 0.03f, width - 0.1f, 0.014f, 0.004f);
    }
}
