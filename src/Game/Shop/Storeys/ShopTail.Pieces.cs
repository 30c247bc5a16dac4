/*
 * Makes the geometry for a single part of a piece, and for the wall that closes the room.
 * BuildPart is called for parts whose recorded cut no longer fits; it bakes the new node, drops
 * the old one and records the new cut. The end wall is built once and moved afterwards, while its
 * paint is a separate node that PaintEndWall replaces when the wall style changes.
 */
namespace Pennyway;

// What the pieces and the far wall are made of.
partial class ShopTail
{
    void BuildPart(int k, Part part)
    {
        var piece = pieces[k];
        // Piece 1 starts at 21.4 and ends at 30.4, or sooner where the room ends.
        float a = BaseEnd + PieceLength * k, b = piece.To;
        var geo = new Geo { Skin = toon };
        Node built;
        if (part == Part.Inside) built = Inside(geo, k, a, b);
        else if (part == Part.Paint)
        {
            PaintWall(geo, a, b);
            built = geo.Bake($"TailPaint{k}", Node);
        }
        else if (part == Part.Outside)
        {
            StreetWall.Facade(geo, a, b, RoomEnd);
            built = geo.Bake($"TailFacade{k}", street!);
            built.Add(new StreetSide());
        }
        else
        {
            StreetWall.Storey(geo, a, b, RoomEnd);
            built = geo.Bake($"TailStorey{k}", upperStorey!);
            StreetWall.Eaves(geo, a, b);
            geo.Bake("Eaves", built);
            // The new storey piece hangs under upperStorey, so a StreetSide there is refreshed
            // once piece and eaves are both in place.
            if (upperStorey!.Get<StreetSide>() is { } side) side.Refresh();
        }
        // The old node goes only after its successor is baked. Recording b as the cut is what
        // makes the part count as done; without it the loops in Rebuild would never end.
        if (piece.Parts[(int)part].Alive) piece.Parts[(int)part]!.Destroy();
        (piece.Parts[(int)part], piece.Cut[(int)part]) = (built, b);
    }

    Node Inside(Geo geo, int k, float a, float b)
    {
        new FloorLayer(geo, a, b, ShopStyle.RoomFront, 0, ShopStyle.FrontStart).Lay(style.Floor);
        StreetWall.Inside(geo, glass, a, b);
        StreetWall.Crown(geo, a, b);
        // A lamp less than half a metre from the room's end is left out, model and light alike.
        List<float> lamps = [.. StreetWall.Lamps(a, b).Where(x => x < RoomEnd - 0.5f)];
        foreach (float x in lamps) StreetWall.Lamp(geo, x);
        var built = geo.Bake($"Tail{k}", Node);
        // Bulb, pool and glow are copied from the authored lamp, moved by the distance between the
        // two lamps. Repeat passes over those the scene lacks.
        foreach (float x in lamps) foreach (var shine in (Node?[])[lampBulb, lampPool, lampGlow]) Repeat(shine, built, x - lampX);
        foreach (float pier in StreetWall.Piers(a, b))
        {
            if (RoomEnd <= pier + 0.5f) continue;
            Repeat(patch, built, pier + 0.2f);
        }
        return built;
    }

    void PaintWall(Geo geo, float a, float b)
    {
        // A wall style of 0, or one beyond the table, gets no coat here; a lower style of 0 gets
        // the plain wainscot.
        if (style.Wall >= 1 && style.Wall < ShopStyle.WallsKeys.Length) ShopStyle.BackCoat(geo, style.Wall, a, b);
        if (style.Lower >= 1) ShopStyle.GroundBand(geo, WallFace.Back(0), a, b, style.Lower, style.Wall);
        else StreetWall.Wainscot(geo, a, b);
    }

    /// <summary>
    /// Uses authored coordinates, so it has to run while endWall still stands at zero; SetEnd then
    /// moves the finished wall by an offset.
    /// </summary>
    void BuildEndWall()
    {
        var g = new Geo { Skin = toon };
        g.Color(ShopPaint.Cream).Box(12.35f, 1.5f, -3.25f, 0.1f, 3, 6.5f);
        g.Color(Color.Lerp(ShopPaint.Cream, Color.White, 0.45f)).Box(12.26f, 2.95f, -3.25f, 0.12f, 0.1f, 6.5f, 0.02f);
        g.Color(StreetWall.Band).Box(12.35f, 3.31f, -3.25f, 0.1f, 0.62f, 6.5f);
        StreetWall.Pilaster(g, 12.18f);
        ShopStyle.WallBeforeRoom(g, BaseRoomEnd, -1);
        g.Bake("EndWall", endWall);
    }

    void PaintEndWall()
    {
        if (endPaint.Alive) endPaint.Destroy();
        var g = new Geo { Skin = toon };
        // Takes in how far the wall has moved: an offset of 9 puts the painted face at 21.3.
        float x = BaseRoomEnd + endWall.LocalPosition.X;
        var face = WallFace.RightSide(x);
        var paper = ShopStyle.WallColor(style.Wall);
        if (style.Wall >= 1)
            new WallPainter(g, face, ShopStyle.RoomFront, 0).Coat(style.Wall, paper, ShopStyle.GroundRailTop, ShopStyle.RoomHeight);
        if (style.Lower >= 1) ShopStyle.GroundBand(g, face, ShopStyle.RoomFront, 0, style.Lower, style.Wall);
        else
        {
            // Wainscot runs along x, so it is turned a quarter: x from 0 to -RoomFront becomes z
            // from 0 to RoomFront. The matrix is reset before baking.
            g.At = Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(x, 0, 0);
            StreetWall.Wainscot(g, 0, -ShopStyle.RoomFront);
            g.At = Matrix4x4.Identity;
        }
        endPaint = g.Bake("EndPaint", endWall);
    }
}
