namespace Pennyway;

/// <summary>A corner that wears the finishes which are tried, large enough to judge them from afar,
/// with the cat who looks at them too. Filmed only after a change.</summary>
sealed class FinishSample : Component
{
    const float WallHalf = 4.2f;                                          // metres, of the wall
    const float WallHeight = 2.2f;                                        // metres, of the wall
    const float FloorFront = -2.2f;                                       // z of the floor's front edge
    const float RailTop = 0.6f;                                           // metres
    const float RailHeight = 0.055f;                                      // metres
    const float PlankWidth = 0.24f;                                       // metres
    const float FilmSeconds = 0.7f;                                       // for which the sample is filmed: the cat settles meanwhile

    static readonly Vector3 eye = new(0, 2.3f, -4.8f), aim = new(0, 0.42f, 0);
    static readonly Vector3 ladderAt = new(-2.3f, 0, -0.42f), catAt = new(-0.95f, 0, -0.45f), plantAt = new(2.3f, 0, -0.34f);

    ShopCatalog catalog = null!;
    CardFilm film = null!;
    CatRig? cat;
    Node? room;
    float filmUntil;

    /// <summary>Shows the sample on a card, with the cat once the shop has met her.</summary>
    public static FinishSample Put(RectNode box, ShopCatalog catalog, float pixelsPerUnit, bool met)
    {
        var sample = box.Add(new FinishSample { catalog = catalog, film = CardFilm.Open(eye, aim, 27).ShowOn(box, pixelsPerUnit) });
        if (met) sample.BringCat();
        sample.Ladder();
        sample.Plant();
        return sample;
    }

    /// <summary>Puts finishes onto the sample.
    /// `built`: the colours of an upper storey, which it shows wherever nothing was chosen.</summary>
    public void Wear(StoreyLook look, Color paper, StoreyPaint? built)
    {
        var g = new Geo { Skin = new(catalog.Toon) };
        var wall = new WallPainter(g, WallFace.Back(0), -WallHalf, WallHalf);
        wall.Coat(look.Wall, paper, RailTop, WallHeight);
        if (look.Lower > 0) wall.LowerBand(look.Lower, look.Wall, paper, RailTop, RailHeight);
        else Panelled(g, built?.Panel ?? ShopPaint.Mint, built?.Rail ?? ShopPaint.Coral);
        if (look.Tiles > 0 || built == null) new FloorLayer(g, -WallHalf, WallHalf, FloorFront, 0, -WallHalf).Lay(look.Tiles);
        else Boards(g, built.Value.Boards);

        room.IfAlive?.DestroyNow();
        var mesh = g.BakeMesh("FinishSample", out var materials);
        room = Geo.Holder("Room", film.Node, mesh, materials);
        room.Add(new MeshOwner { Mesh = mesh });
        filmUntil = Time.Real + FilmSeconds;
        if (film.HasPicture) cat.IfAlive?.FlickTail();
    }

    protected override void LateStep()
    {
        if (Time.Real <= filmUntil) film.Shoot();
    }

    // As the shop was built: boards up to a rail.
    static void Panelled(Geo g, Color panel, Color rail)
    {
        const float apart = 0.3f;
        g.Paint = panel;
        g.Box(new(0, RailTop / 2, -0.008f), new(2 * WallHalf, RailTop, 0.016f));
        g.Paint = Color.Lerp(panel, ShopPaint.Ink, 0.1f);
        for (var x = -WallHalf; x < WallHalf; x += apart) g.Strip(WallFace.Back(0), x, x + 0.014f, 0.1f, RailTop - 0.04f, 0.018f);
        g.Paint = rail;
        g.Box(new(0, RailTop, -0.013f), new(2 * WallHalf, RailHeight, 0.026f), 0.006f);
        g.Box(new(0, 0.05f, -0.018f), new(2 * WallHalf, 0.1f, 0.036f), 0.008f);
    }

    static void Boards(Geo g, Color light)
    {
        for (var row = 0; row * PlankWidth < -FloorFront; row++)
        {
            g.Paint = Color.Lerp(light, row % 2 == 0 ? Color.White : ShopPaint.Ink, 0.07f);
            float near = -(row + 1) * PlankWidth, far = -row * PlankWidth;
            g.Poly(Vector3.UnitY, [new(-WallHalf, 0, near), new(-WallHalf, 0, far), new(WallHalf, 0, far), new(WallHalf, 0, near)]);
        }
    }

    void BringCat()
    {
        if (Assets.Get<Node>("Cat") is not { } model) return;
        var copy = model.Copy(film.Node);
        copy.Active = true;
        cat = copy.Get<CatRig>()!;
        cat.OwnTime = true;
        ShopCat.DressAlike(cat, catalog);
        (copy.LocalPosition, copy.LocalRotation, copy.Scale) = (catAt, Maths.Euler(0, 205, 0), new(1.5f));
        catalog.Shadow(film.Node, catAt + new Vector3(0, 0.004f, 0), new(0.56f, 0.42f), round: true, 0.85f);
        cat.Snap(CatPose.Sit);
    }

    // Puts up a ladder: somebody has just painted.
    void Ladder()
    {
        var ladder = Geo.Shared("SampleLadder", film.Node, ladderAt, new(catalog.Toon), static g => Belongings.Ladder(g, default));
        ladder.Scale = new(0.8f);                                         // ends below the storey's name
        catalog.Shadow(film.Node, ladderAt + new Vector3(-0.08f, 0.004f, 0), new(0.95f, 0.7f), round: true, 0.8f);
    }

    void Plant()
    {
        Geo.Shared("SamplePlant", film.Node, plantAt, new(catalog.Toon), static g =>
        {
            g.Color("kr").Lathe(default, [0.13f, 0, 0.17f, 0.26f, 0.19f, 0.26f, 0.19f, 0.31f, 0.15f, 0.31f], 16);
            for (var i = 0; i < 9; i++)
            {
                var (sin, cos) = MathF.SinCos(i * 2.4f);
                float reach = 0.05f + 0.017f * i;
                g.Color(i % 3 == 0 ? "mi" : "gr").Ball(new(reach * sin, 0.66f - 0.028f * i, reach * cos), new(0.13f, 0.12f, 0.13f));
            }
        });
        catalog.Shadow(film.Node, plantAt + new Vector3(0, 0.004f, 0), new(0.6f, 0.42f), round: true, 0.8f);
    }
}
