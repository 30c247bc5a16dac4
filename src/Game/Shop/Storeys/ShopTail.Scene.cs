/*
 * Looks up authored nodes by name and fits them to the current RoomEnd. FindScene must come first:
 * it stores home positions and scales, and every later stretch or move starts from those, so
 * repeated calls do not add up and a shorter room brings the sheets back. Street strips are the
 * exception, as they are only ever added. Nodes missing from the scene are passed over.
 */
namespace Pennyway;

// What stands in the scene already and must reach further, move on or be repeated when the shop grows.
partial class ShopTail
{
    static readonly string[] streetStrip = ["Ground", "NearSide", "Across"];

    Node? street, upperStorey, neighbour, veil, skyHorizon, skyTop, patch, lampBulb, lampPool, lampGlow;
    Vector3 neighbourHome, veilHome, horizonHome, topHome, veilScale, horizonScale, topScale;
    float lampX;

    void FindScene()
    {
        street = Node.Child(Names.Street);
        upperStorey = street?.Child(Names.UpperStorey);
        neighbour = street?.Child(Names.NeighbourRight);
        if (neighbour.Alive) neighbourHome = neighbour.Position;
        (veil, veilHome, veilScale) = Sheet(Names.NightVeil);
        (skyHorizon, horizonHome, horizonScale) = Sheet(Names.SkyHorizon);
        (skyTop, topHome, topScale) = Sheet(Names.SkyTop);
        patch = Node.At(Names.TransomPatch);
        FindLamp();
    }

    (Node? Sheet, Vector3 Home, Vector3 Scale) Sheet(string name) =>
        Node.Child(name) is { Alive: true } sheet ? (sheet, sheet.Position, sheet.Scale) : default;

    // The authored lamp furthest to the right is the one that goes on.
    void FindLamp()
    {
        foreach (var child in Node.Children)
        {
            if (!child.Name.StartsWith(Names.LampPool, StringComparison.Ordinal)) continue;
            // Of pools at x 3 and 9, the one at 9 wins.
            if (lampPool == null || child.Position.X > lampPool.Position.X) lampPool = child;
        }
        // Without a pool there is no x to match by, so bulb and glow stay null and no lamp light
        // is repeated.
        if (lampPool == null) return;
        lampX = lampPool.Position.X;
        foreach (var child in Node.Children)
        {
            // Bulb and glow belong to the chosen lamp when they stand within five centimetres of
            // its pool along x.
            if (MathF.Abs(child.Position.X - lampX) > 0.05f) continue;
            if (child.Name.StartsWith(Names.LampBulb, StringComparison.Ordinal)) lampBulb = child;
            if (child.Name.StartsWith(Names.LampGlow, StringComparison.Ordinal)) lampGlow = child;
        }
    }

    static void Repeat(Node? source, Node parent, float by)
    {
        if (!source.Alive) return;
        var copy = source.Copy(parent);
        copy.Name = source.Name;
        // Place, turn and scale are set after copying, so that they follow the source and not the
        // new parent.
        copy.Position = source.Position + new Vector3(by, 0, 0);
        copy.Rotation = source.Rotation;
        copy.Scale = source.Scale;
    }

    void MoveNeighbour(float offset)
    {
        if (neighbour.Alive) neighbour.Position = neighbourHome + new Vector3(offset, 0, 0);
    }

    // Below and above its windows the street wall hides whoever and whatever is on the other side.
    void StretchWall()
    {
        // From is -14. Each blind is given by its edges and placed by its middle: edges -14 and -4
        // make a middle of -9 and a width of 10.
        const float low = -2, from = StreetFrom + 20, top = 3.6f;
        Stand(besideFront.Left, from, ShopStyle.FrontStart, low, ShopStyle.TransomBottom);
        Stand(besideFront.Right, ShopStyle.FrontEnd, RoomEnd, low, ShopStyle.TransomBottom);
        Stand(besideFront.Above, from, RoomEnd, ShopStyle.TransomTop, top);

        static void Stand(Blind wall, float a, float b, float low, float high)
        {
            wall.Node.Position = new((a + b) / 2, (low + high) / 2, 0.05f);
            wall.Size = new(b - a, high - low);
        }
    }

    void StretchScene()
    {
        StretchWall();
        // A missing veil has width 0 and is skipped, which also keeps Widen from dividing by zero.
        if (Width(veil, veilScale) is > 0.1f and var width) Widen(veil!, veilHome, veilScale, width, RoomEnd - BaseRoomEnd);
        StretchSky(skyHorizon, horizonHome, horizonScale);
        StretchSky(skyTop, topHome, topScale);

        // A strip is 68 metres long. The first repeat comes once RoomEnd passes 20, as 20 + 14
        // reaches the street's end at 34; the next comes past 88.
        const float strip = StreetTo - StreetFrom;
        while (street.Alive && StreetTo + strip * (streetRepeats.Count / streetStrip.Length) < RoomEnd + StreetAhead) RepeatStreet();
    }

    void StretchSky(Node? sky, Vector3 home, Vector3 scale)
    {
        var width = Width(sky, scale);
        // The sky grows only by what its right edge lacks: with the edge at 40 and RoomEnd at
        // 12.3, it must reach 42.3 and gains 2.3.
        if (width >= 0.1f) Widen(sky!, home, scale, width, MathF.Max(0, RoomEnd + SkyAhead - (home.X + width / 2)));
    }

    static float Width(Node? sheet, Vector3 scale) =>
        sheet.Alive && sheet.Get<MeshRenderer>()?.Mesh is { Alive: true } mesh ? mesh.Bounds.Size.X * scale.X : 0;

    /// <summary>
    /// Grows to the right only: a sheet 20 wide that gains 4 is scaled by 1.2 and its middle moves
    /// by 2, so the left edge stays.
    /// </summary>
    static void Widen(Node sheet, Vector3 home, Vector3 scale, float width, float by)
    {
        sheet.Scale = scale with { X = scale.X * (width + by) / width };
        sheet.Position = home + new Vector3(by / 2, 0, 0);
    }

    void RepeatStreet()
    {
        // Worked out before the loop adds to the list: the first round moves by 68, the second by
        // 136.
        float by = (StreetTo - StreetFrom) * (streetRepeats.Count / streetStrip.Length + 1);
        foreach (var name in streetStrip)
        {
            if (street!.Child(name) is not { Alive: true } strip)
            {
                // The null keeps the count a multiple of three, on which the number of rounds
                // rests.
                streetRepeats.Add(null);
                continue;
            }
            var copy = strip.Copy(street);
            copy.Name = name + "Repeat";
            copy.Position = strip.Position + new Vector3(by, 0, 0);
            copy.Rotation = strip.Rotation;
            streetRepeats.Add(copy);
        }
    }
}
