namespace Pennyway.Content;

// The round rug on the free floor, where neighbours stop to chat, and runners along the shelves. Flat enough for everybody to walk over.
partial class WallDecor
{
    const int Fringes = 36;

    static readonly Vector2 rugReach = new(0.78f, 0.52f);                 // metres
    const float BroadRugX = -0.75f;                                       // where the way through the shop begins

    static readonly float[] runnersX = [2.5f, 5.15f, 9.35f];              // along the shelves, where people meet

    static readonly (float Size, string Wool)[] rings =
    [
        (1, "EE8A76"), (0.92f, "FBEFD9"), (0.8f, "F3C66F"), (0.68f, "84C7B2"),
        (0.54f, "FBEFD9"), (0.43f, "F09C89"), (0.22f, "FBEFD9"),
    ];

    public Node? PlainRug { get; private set; }

    void BuildRug()
    {
        var g = new Geo { Skin = toon };
        BraidedRug.Lay(g, GroundFloor.Rug, rugReach, rings);
        g.Color("F6E3C4");
        for (var i = 0; i < Fringes; i++)
        {
            var turn = (i + 0.5f) / Fringes;
            g.Poly(Up,
            [
                OnRug(turn - 0.004f, 0.99f, 0.0045f), OnRug(turn + 0.004f, 0.99f, 0.0045f),
                OnRug(turn + 0.003f, 1.09f, 0.0045f), OnRug(turn - 0.003f, 1.09f, 0.0045f),
            ]);
        }
        foreach (var x in runnersX) StoreyFloor.Runner(g, 0, x);
        var rug = g.Bake("Rug", room);
        rug.Add(new StreetSide { Indoors = true });
        catalog.Shadow(rug, GroundFloor.Rug + V(0, LayerDepth.RugShade, -0.03f), rugReach * 2.55f, round: true, 0.9f);
        StoreyFloor.BroadRug(g, 0, BroadRugX);
        PlainRug = g.Bake("PlainRug", room);
        PlainRug.Add(new StreetSide { Indoors = true });
    }

    static Vector3 OnRug(float turn, float size, float height) => GroundFloor.Rug + BraidedRug.Around(turn, rugReach * size, height);
}
