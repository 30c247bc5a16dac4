namespace Pennyway;

/// <summary>The golden stars in the high window over the door, one for each beside the
/// awning: whoever earned them sees them from the counter, too.</summary>
public static class WindowStars
{
    const float StarsApart = 0.24f;                                       // metres
    const float StarRadius = 0.1f;                                        // metres
    const float ThreadLength = 0.12f;                                     // metres
    const float LongerOutside = 0.1f;                                     // metres: the outer ones hang lower
    static readonly Vector3 under = new(ShopDoor.DoorX, 2.83f, -0.07f);

    /// <summary>Hangs the stars that the shop has so far.</summary>
    public static void Hang(ShopDirector shop, int earned)
    {
        if (earned > 0 && New(shop) is var (place, paint)) Geo.Shared("WindowStars" + earned, place, g => Cut(g, paint, 0, earned));
    }

    /// <summary>Shows a star, 1 to 5.</summary>
    public static void Reveal(ShopDirector shop, int star)
    {
        if (New(shop) is not var (place, paint)) return;
        Geo.Shared("WindowStar" + star, place, g => Cut(g, paint, star - 1, star));
        Juice.Grow(place, 0.5f, 0);
        WorldFx.Twinkle(under + At(star - 1), WorldFx.Gold, 6);
    }

    static (Node, Surface)? New(ShopDirector shop)
    {
        if (shop.Catalog.Paint(Color.White) is not { } paint) return null;
        var place = new Node("WindowStars", shop.Node) { Position = under };
        place.Add(new StreetSide { Indoors = true });
        return (place, new(paint));
    }

    // The first in the middle, then left and right in turn.
    static Vector3 At(int star)
    {
        var side = star % 2 == 1 ? -(star + 1) / 2 : star / 2;
        return new(side * StarsApart, -ThreadLength - LongerOutside * MathF.Abs(side % 2) - StarRadius, 0);
    }

    static void Cut(Geo g, Surface paint, int from, int to)
    {
        g.Skin = paint;
        for (var star = from; star < to; star++)
        {
            var at = At(star);
            g.Glow = 0;
            g.Color("FFF3DC").Box(new Vector3(at.X, (at.Y + StarRadius) / 2, 0), new(0.006f, -(at.Y + StarRadius), 0.006f));
            g.Glow = 0.75f;
            g.Color("FFBE2E");
            g.At = Matrix4x4.CreateTranslation(at);
            FacadeStars.Star(g, -0.014f, 0.014f, StarRadius);
            g.Color("FFE07A");
            FacadeStars.Star(g, -0.02f, -0.014f, StarRadius * 0.66f);
            g.At = Matrix4x4.Identity;
        }
    }
}
