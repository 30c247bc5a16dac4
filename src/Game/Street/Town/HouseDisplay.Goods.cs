/*
 * Fills a shop's display window with small wares on two levels. Goods spaces the places evenly
 * across the window and calls Ware for each, or DressForm for a single place at the tailor's; both
 * build upwards from the point they are given. Many wares draw chances for colour or tilt, so the
 * number and order of places also decide what later draws of the same house give.
 */
using static System.MathF;
using static Pennyway.Neighbourhood;

namespace Pennyway;

// What lies in the neighbours' display windows.
partial class HouseDisplay
{
    public void Goods(Geo g, in House house, float middleX, float width, float face)
    {
        // A window of 2.22 m gets 7 places, and a narrow one still gets 3.
        int count = Math.Max(3, (int)Round(width / 0.3f));
        float z = face - 0.13f;
        g.Glow = 0.4f;                                                    // the display is lit in the evening
        // Each level lies 0.01 above what carries it: the sill that DisplayWindow made ends at
        // 0.55, the board below at 1.24.
        foreach (float shelf in (float[])[0.56f, 1.25f])
        {
            if (shelf > 1)
            {
                g.Paint = Color.Lerp(house.Accent, Color.White, 0.6f);
                g.Box(middleX, 1.22f, z, width - 0.1f, 0.04f, 0.16f);
            }
            for (int i = 0; i < count; i++)
            {
                var at = new Vector3(middleX - width / 2 + (i + 0.5f) * width / count, shelf, z);
                // One dress form, in the middle of the lower level; the upper level gets rolls of
                // cloth right across.
                if (house.Trade == Trade.Tailor && shelf < 1 && i == count / 2) DressForm(g, at);
                else Ware(g, house.Trade, at);
            }
        }
        // Put back to 0, or whatever is drawn next would shine too.
        g.Glow = 0;
    }

    void Ware(Geo g, Trade trade, Vector3 at)
    {
        // The default case serves the barber, the one trade without a case of its own.
        switch (trade)
        {
            case Trade.Fish:
                g.Paint = new(0.7f, 0.78f, 0.86f);
                Blob(g, at, 0.04f, new(0.13f, 0.04f, 0.05f));
                break;
            case Trade.Tailor:
                g.Paint = Any(Curtains);
                g.Cylinder(at, 0.06f, 0.2f, Toon, 6);
                break;
            case Trade.Books or Trade.Stationery:
                g.Paint = Any(Accents);
                // Raised by half its height to stand on the shelf. The tilt is 0 when Roll gives
                // one half, and leans either way around that.
                g.Box(at + new Vector3(0, 0.12f, 0), new(0.16f, 0.24f, 0.05f), 0, Maths.Euler(0, 0, 16 * Roll() - 8));
                break;
            case Trade.Pharmacy:
                g.Paint = Chance(0.5f) ? Color.White : new(0.6f, 0.82f, 0.7f);
                g.Box(at.X, at.Y + 0.08f, at.Z, 0.14f, 0.16f, 0.06f);
                break;
            case Trade.Cafe or Trade.Diner:
                g.Paint = Chance(0.5f) ? Color.White : new(0.95f, 0.85f, 0.7f);
                g.Cylinder(at, 0.05f, 0.1f, Toon, 6);
                break;
            case Trade.Florist:                                            // right across: the player sees it through the door
                g.Paint = ShopPaint.Cream;
                g.Cylinder(at, 0.035f, 0.09f, Toon, 6, 0.05f);
                g.Paint = Any(Blooms);
                // The bloom's lower edge is at 0.07 and the pot is 0.09 high, so the flowers sit
                // in it and don't float.
                Blob(g, at, 0.13f, new(0.07f, 0.06f, 0.07f));
                break;
            case Trade.Greengrocer:
                g.Paint = Any(Blooms);
                Blob(g, at, 0.08f, new(0.08f));
                break;
            case Trade.Bakery:
                g.Paint = Vary(new(0.88f, 0.62f, 0.34f), 0.15f);
                Blob(g, at, 0.07f, new(0.12f, 0.07f, 0.07f), 2);
                break;
            case Trade.Patisserie:
                // Only the green part changes, which makes the cake pink or cream.
                g.Paint = new(0.98f, Chance(0.5f) ? 0.8f : 0.94f, 0.85f);
                g.Cylinder(at, 0.1f, 0.12f, Toon, 8);
                g.Paint = new(0.9f, 0.3f, 0.35f);
                Blob(g, at, 0.15f, new(0.03f));
                break;
            case Trade.Watchmaker:
                g.Paint = new(0.95f, 0.8f, 0.4f);
                Blob(g, at, 0.1f, new(0.09f, 0.09f, 0.02f));
                break;
            case Trade.Hardware:
                g.Paint = Any(Accents);
                g.Cylinder(at, 0.07f, 0.16f, Toon, 6);
                break;
            default:
                g.Paint = Any(Accents);
                g.Box(at.X, at.Y + 0.08f, at.Z, 0.14f, 0.16f, 0.08f);
                break;
        }
    }

    void DressForm(Geo g, Vector3 at)
    {
        g.Paint = ShopPaint.Ink;
        g.Box(at.X, at.Y + 0.3f, at.Z, 0.03f, 0.6f, 0.03f);
        g.Paint = Any(Accents);
        // Reaches from 0.54 to 1.1 above the sill, so it overlaps the top of the 0.6 stand and
        // rises past the upper shelf.
        Blob(g, at, 0.82f, new(0.18f, 0.28f, 0.1f));
    }

    /// <summary>
    /// `up` lifts the centre; equal to the upright radius, as for fish at 0.04, it makes the shape
    /// just rest on the shelf, and a smaller one would sink it.
    /// </summary>
    void Blob(Geo g, Vector3 at, float up, Vector3 radii, int detail = 1) => g.Sphere(at + new Vector3(0, up, 0), radii, Toon, detail);
}
