namespace Pennyway;

/// <summary>The shutter as the street sees it at night:
/// one before the door and one before each window. Where the cat sleeps behind the glass
/// hers ends over her head.</summary>
static class StreetShutter
{
    const float Top = 2.14f;                                              // metres, under its case
    const float Sill = 0.44f;                                             // metres: behind the flower boxes
    const float OverCat = 1.46f;                                          // metres
    const float Half = 0.75f;                                             // metres, of the doorway
    const float Z = 0.128f;                                               // metres: before the door's handles
    const float Slat = 0.1f;                                              // metres
    const float Rail = 0.09f;                                             // metres wide

    public static void Build(Geo g, bool cat)
    {
        const float left = ShopDoor.DoorX - Half, right = ShopDoor.DoorX + Half;
        Curtain(g, ShopStyle.FrontStart, left, Sill);
        Curtain(g, left, right, 0.01f);
        Curtain(g, right, ShopStyle.FrontEnd, cat ? OverCat : Sill);
        foreach (var x in (float[])[ShopStyle.FrontStart, left, right, ShopStyle.FrontEnd])
            g.Color("3F9C9A").Box(x, Top / 2, Z + 0.006f, Rail, Top, 0.06f, 0.012f);
        const float middle = (ShopStyle.FrontStart + ShopStyle.FrontEnd) / 2, wide = ShopStyle.FrontEnd - ShopStyle.FrontStart + Rail;
        g.Color("FFF2DB").Box(middle, Top + 0.06f, Z + 0.03f, wide + 0.02f, 0.15f, 0.13f, 0.03f);
        g.Color("F2806B").Box(middle, Top + 0.02f, Z + 0.096f, wide - 0.04f, 0.024f, 0.006f);
    }

    // Slats between two rails, down to their bar.
    static void Curtain(Geo g, float from, float to, float low)
    {
        float middle = (from + to) / 2, wide = to - from - Rail / 2;
        for (var y = low + RollerShutter.Bar; y < Top; y += Slat)
        {
            var high = MathF.Min(Slat, Top - y);
            g.Color("457F87").Box(middle, y + high / 2, Z, wide, high, 0.02f);
            g.Color("5C9999").Box(middle, y + 0.62f * high, Z + 0.012f, wide, 0.45f * high, 0.014f, 0.005f);
        }
        g.Color("F2806B").Box(middle, low + RollerShutter.Bar / 2, Z + 0.006f, wide, RollerShutter.Bar, 0.045f, 0.015f);
        g.Color("FFF2DB").Box(middle, low + RollerShutter.Bar / 2, Z + 0.03f, wide - 0.1f, 0.014f, 0.004f);
    }
}
