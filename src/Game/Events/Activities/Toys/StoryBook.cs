namespace Pennyway;

/// The bear's picture book. Page by page it tells a story, and whoever is near listens.
sealed class StoryBook(Activities all) : Activity(all, "toy_story", "book", 1, 1)
{
    const float High = 0.3f, Wide = 0.24f;                             // metres

    static readonly Vector3 stand = new(-1.44f, 0.37f, -0.9f);            // in the bear's lap, over whatever the shop puts before it

    readonly List<Node> leaves = [];                                      // the cover first
    Node book = null!;

    public override Vector3? Spot => At(stand + new Vector3(0, 0.2f, 0));
    public override float Lift => 0.68f;                                  // clear of the bear's face

    public override void Build(Node storey)
    {
        book = new Node("Book", storey) { LocalPosition = stand, LocalRotation = Maths.Euler(16, -14, 0) };
        var g = Paper();
        g.Color("C9604F").Box(0, High / 2, 0.008f, Wide + 0.02f, High + 0.02f, 0.012f, 0.003f);
        g.Color("FFF7EC").Box(0, High / 2, 0, Wide, High, 0.008f);
        Drawn(g, "B39AE6");
        g.Stand("Back", book);
        string[] paints = ["7CC4EE", "8ED8B4", "FFD65C"];
        for (var i = 2; i >= 0; i--) leaves.Insert(0, Leaf(book, i + 1, g =>
        {
            g.Color("FFFCF4").Box(Wide / 2, High / 2, 0, Wide, High, 0.001f);
            g.At = Matrix4x4.CreateTranslation(Wide / 2, 0, 0);
            Drawn(g, paints[i]);
        }));
        leaves.Insert(0, Leaf(book, 0, g =>
        {
            g.Color("F0806C").Box(Wide / 2, High / 2, 0, Wide + 0.02f, High + 0.02f, 0.004f);
            g.Color("FFF7EC").Box(Wide / 2, 0.225f, -0.004f, 0.16f, 0.045f, 0.002f);
            g.Color("FFD65C").Ball(new(Wide / 2, 0.115f, -0.004f), new(0.05f, 0.05f, 0.004f), 2);
            g.Color("F0806C").Ball(new(Wide / 2, 0.115f, -0.008f), new(0.026f, 0.026f, 0.003f), 1);
        }));
    }

    Geo Paper() => new() { Skin = new(Shop.Catalog.Toon) };

    /// A round picture over two lines of text.
    static void Drawn(Geo g, string paint)
    {
        g.Color(paint).Ball(new(0, 0.19f, -0.005f), new(0.062f, 0.062f, 0.003f), 2);
        g.Color("8A7A80");
        for (var i = 0; i < 2; i++) g.Box(0, 0.085f - 0.035f * i, -0.005f, 0.15f, 0.009f, 0.002f);
    }

    /// Hinged on the book's left edge.
    Node Leaf(Node book, int place, Action<Geo> draw)
    {
        var leaf = new Node("Leaf", book) { LocalPosition = new(-Wide / 2, 0, -0.014f + 0.0025f * place) };
        var g = Paper();
        draw(g);
        var mesh = g.BakeMesh("Leaf", out var materials);
        Geo.Holder("Paper", leaf, mesh, materials).Add(new MeshOwner { Mesh = mesh });
        return leaf;
    }

    public override void Tap()
    {
        var at = Spot!.Value;
        Shop.Handwork.Begin(() => new StoryPlay(Shop, book, () =>
        {
            All.Cheer(at, Floor, Tr.Get("Ne güzel masaldı!"), 3);
            Shop.Reputation.Add(1);
            All.Done(this, 1, at);
        }));
    }
}
