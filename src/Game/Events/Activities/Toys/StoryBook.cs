namespace Pennyway;

/// <summary>The bear's picture book. Page by page it tells a story, and whoever is near listens.</summary>
sealed class StoryBook(Activities all) : Activity(all, "toy_story", "book", 1, 1)
{
    const float PageHeight = 0.3f;                                        // metres
    const float PageWidth = 0.24f;                                        // metres
    const float CoverZ = -0.01f;                                          // metres, before its pages

    static readonly Vector3 bookPlace = new(-1.44f, 0.37f, -0.9f);        // in the bear's lap, over whatever the shop puts before it

    Node book = null!;

    public override Vector3? Spot => At(bookPlace + new Vector3(0, 0.2f, 0));
    /// <summary>The height of the mark, clear of the bear's face.</summary>
    public override float Lift => 0.68f;

    public override void Build(Node storey)
    {
        book = new Node("Book", storey) { LocalPosition = bookPlace, LocalRotation = Maths.Euler(16, -14, 0) };
        var g = new Geo { Skin = new(Shop.Catalog.Toon) };
        g.Color("C9604F").Box(0, PageHeight / 2, 0.008f, PageWidth + 0.02f, PageHeight + 0.02f, 0.012f, 0.003f);
        g.Color("FFF7EC").Box(0, PageHeight / 2, 0, PageWidth, PageHeight, 0.012f);
        g.Color("F0806C").Box(0, PageHeight / 2, CoverZ, PageWidth + 0.02f, PageHeight + 0.02f, 0.005f, 0.002f);
        g.At = Matrix4x4.CreateTranslation(0, 0.05f, CoverZ - 0.0035f);
        new PaperCut(g).Disc("8FD0E8", 0, 0.1f, 0.105f)
            .Star("FFE28C", -0.06f, 0.15f, 0.014f).Star("FFE28C", 0.065f, 0.155f, 0.011f)
            .Bear(-0.035f, 0.015f, 0.1f, glad: true)
            .Rabbit(0.045f, 0.015f, 0.09f, glad: true).Heart("E8566A", 0.006f, 0.175f, 0.014f, edge: false);
        g.Stand("Closed", book);
    }

    public override void Tap()
    {
        var at = Spot!.Value;
        Shop.Handwork.Begin(() => new StoryPlay(Shop, book, () =>
        {
            All.Cheer(at, Floor, Tr.Get("Bir masal daha, ne olur!"), 3);
            Shop.Reputation.Add(1);
            All.Complete(this, 1, at);
        }));
    }
}
