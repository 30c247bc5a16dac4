/*
 * Builds a wall board with one cup for each listed kind of goods and shows the cups whose sets the
 * album reports as complete. Create makes all cups up front but inactive, then calls Refresh once
 * without animation, so sets won earlier simply stand there. Later wins appear only when Refresh
 * is called again, as the shelf doesn't subscribe to the album's events.
 */
namespace Pennyway;

/// <summary>A cup for every kind of goods whose whole album is won. The board is put up with the first of them.</summary>
public sealed class TrophyShelf : Component
{
    public const float CupHeight = 0.153f;                                // metres
    const float CupsApart = 0.122f;                                       // metres from cup to cup
    /// <summary>
    /// The order is the cups' order along the board; its length also sets the board's width and the
    /// number of cups.
    /// </summary>
    static readonly StorageKind[] kinds =
    [
        StorageKind.Dry, StorageKind.Cold, StorageKind.Fresh, StorageKind.Frozen,
        StorageKind.Bakery, StorageKind.Candy, StorageKind.Deli,
    ];

    static readonly Color wood = new(0.72f, 0.52f, 0.36f);
    static readonly Color stone = new(0.78f, 0.76f, 0.74f);
    static readonly Color gold = new(0.98f, 0.78f, 0.3f);
    static readonly Color shine = new(1, 0.92f, 0.6f);

    readonly Node[] cups = new Node[kinds.Length];
    Node board = null!;
    ProductAlbum album = null!;

    /// <summary>Puts the board up; null without the catalogue's paint.</summary>
    public static TrophyShelf? Create(Node parent, ShopCatalog catalog, ProductAlbum album)
    {
        if (catalog.Paint(Color.White) is not { } paint) return null;
        Surface white = new(paint);
        var node = new Node("TrophyShelf", parent) { Position = GroundFloor.Trophies };
        var shelf = new TrophyShelf { album = album };
        shelf.board = Geo.Shared("TrophyShelfMesh", node, g =>
        {
            g.Skin = white;
            // Heights stack up: the board ends at 0.016, the stone discs add 0.012, and so the
            // cups stand at 0.028.
            g.Color(wood).Box(0, 0.008f, -0.08f, kinds.Length * CupsApart + 0.08f, 0.016f, 0.14f, 0.005f);
            g.Color(stone);
            for (var i = 0; i < kinds.Length; i++) g.Cylinder(new(X(i), 0.016f, -0.08f), 0.035f, 0.012f, white);
        });
        for (var i = 0; i < kinds.Length; i++)
        {
            var cup = shelf.cups[i] = new("Cup", node) { LocalPosition = new(X(i), 0.028f, -0.08f), Active = false };
            Geo.Shared("AlbumCup", cup, g => Cup(g, white));
        }
        node.Add(new StreetSide { Indoors = true });
        // Needs the board, the album and every cup in place, as it goes through them all.
        shelf.Refresh(animate: false);
        return node.Add(shelf);
    }

    /// <summary>
    /// Centres the row on the node: with seven kinds, i = 0 gives -0.366, 3 gives 0 and 6 gives
    /// 0.366.
    /// </summary>
    static float X(int i) => (i - (kinds.Length - 1) / 2f) * CupsApart;

    public static void Cup(Geo g, Surface white)
    {
        g.Skin = white;
        g.Color(gold).Cylinder(default, 0.032f, 0.014f, white);
        g.Tube(new(0, 0.014f, 0), new(0, 0.06f, 0), 0.008f);
        // The bowl starts where the stem ends and reaches 0.06 + 0.092 = 0.152, just under
        // CupHeight; keep them in step.
        g.Lathe(new(0, 0.06f, 0), [0, 0, 0.03f, 0.01f, 0.045f, 0.05f, 0.05f, 0.09f, 0.044f, 0.092f], 14);
        foreach (var side in Geo.Sides) g.Tube(new(0.046f * side, 0.135f, 0), new(0.07f * side, 0.11f, 0), 0.006f, 5);
        g.Color(shine).Ball(new(-0.02f, 0.12f, -0.04f), new(0.008f, 0.02f, 0.004f));
    }

    public void Refresh(bool animate)
    {
        board.Active = Array.Exists(kinds, album.SetComplete);
        for (var i = 0; i < kinds.Length; i++)
        {
            var won = album.SetComplete(kinds[i]);
            // Skipping unchanged cups keeps those already standing from being animated again.
            if (cups[i].Active == won) continue;
            cups[i].Active = won;
            if (!won || !animate) continue;
            Juice.Grow(cups[i], 0.5f);
            // A whole turn, so the cup ends up facing as it did before.
            cups[i].TurnBy(new(0, 360, 0), 0.8f).Delay(0.3f).With(cups[i]);
        }
    }
}
