/*
 * Builds both pieces hidden and then shows those whose ids from CatToys are among the owned ones.
 * Create makes the meshes once; Show may be called again whenever the owned things change, and
 * Reveal acts only on a difference. A piece is entered in FloorBlocks just while it is shown, so
 * the cat's ways go round it only then.
 */
namespace Pennyway;

/// <summary>The cat's own place at the wall: a scratching post and a box with a blanket, once they are bought.</summary>
public sealed class CatCorner : Component
{
    static readonly Vector3 pieceSize = new(0.34f, 0.5f, 0.38f);          // metres, of either
    /// <summary>
    /// The flap in BuildBox has this colour mixed with 12% white written out, as in 0.82 * 0.88 +
    /// 0.12 = 0.8416, so change both together.
    /// </summary>
    static readonly Color card = new(0.82f, 0.64f, 0.44f);
    static readonly Color blanket = new(0.78f, 0.7f, 0.9f);

    Node post = null!, box = null!;

    public static CatCorner Create(Node parent, ShopCatalog catalog)
    {
        var corner = new Node("CatCorner", parent).Add(new CatCorner());
        // The corner must be added to its node first, because Piece hangs each piece under that
        // node.
        corner.post = corner.Piece("ScratchPost", GroundFloor.ScratchPost, "CatScratchPost", catalog, BuildPost);
        corner.box = corner.Piece("BlanketBox", GroundFloor.CatBox, "CatBlanketBox", catalog, BuildBox);
        return corner;
    }

    public void Show(IReadOnlyCollection<string> owned, bool animate)
    {
        Reveal(post, owned.Contains(CatToys.Post), animate);
        Reveal(box, owned.Contains(CatToys.Box), animate);
    }

    static void Reveal(Node piece, bool on, bool animate)
    {
        // Keeps a repeated Show from entering the same block twice or playing the animation again.
        if (piece.Active == on) return;
        piece.Active = on;
        // The block is given by its centre, so it is raised by half its height: 0.25 above the
        // floor for a height of 0.5.
        if (on) FloorBlocks.Add(piece, new(piece.Position + new Vector3(0, pieceSize.Y / 2, 0), pieceSize), wallBehind: false, small: true);
        else FloorBlocks.Remove(piece);
        if (!on || !animate) return;
        piece.Scale = Vector3.Zero;
        piece.ScaleTo(1, 0.5f).Ease(Ease.OutBack).With(piece);
    }

    Node Piece(string name, Vector3 at, string mesh, ShopCatalog catalog, Action<Geo> build)
    {
        var piece = new Node(name, Node);
        piece.Position = at;
        Geo.Shared(mesh, piece, g =>
        {
            // Set before build runs, since BuildPost hands this skin on to its cylinders.
            g.Skin = new(catalog.Paint(Color.White));
            build(g);
        });
        // Hidden and without a block, so the first Reveal of an owned piece sees a change and
        // enters it.
        piece.Active = false;
        return piece;
    }

    static void BuildPost(Geo g)
    {
        g.Color(new Color(0.86f, 0.66f, 0.42f)).Box(new(0, 0.015f, 0), new(0.3f, 0.03f, 0.3f), 0.01f);
        g.Color(new Color(0.82f, 0.7f, 0.5f)).Cylinder(new(0, 0.03f, 0), 0.045f, 0.5f, g.Skin!, 12);
        g.Color(new Color(0.62f, 0.85f, 0.74f)).Cylinder(new(0, 0.53f, 0), 0.11f, 0.03f, g.Skin!, 14);
        g.Color(ShopPaint.Coral).Tube(new(0.09f, 0.56f, 0), new(0.12f, 0.42f, 0.02f), 0.005f, 4);
        // Reaches from 0.388 to 0.432 in height, which hides the string's lower end at 0.42.
        g.Ball(0.12f, 0.41f, 0.02f, 0.022f);
    }

    static void BuildBox(Geo g)
    {
        g.Color(card).Box(new(0, 0.01f, 0), new(0.34f, 0.02f, 0.38f));
        foreach (float side in Geo.Sides)
        {
            g.Color(card).Box(new(0, 0.09f, 0.19f * side), new(0.34f, 0.18f, 0.02f), 0.004f);
            g.Box(new(0.17f * side, 0.09f, 0), new(0.02f, 0.18f, 0.38f), 0.004f);
        }
        // a flap in front only: over the back hangs her tail
        g.Color(new Color(0.8416f, 0.6832f, 0.5072f)).Box(new(0, 0.15f, -0.24f), new(0.34f, 0.01f, 0.1f), 0, Maths.Euler(-35, 0, 0));
        // Its top is at 0.05 + 0.04 = 0.09, half as high as the walls; CatWalks sets her down at
        // 0.07, so she sinks in a little.
        g.Color(blanket).Ball(new(0, 0.05f, 0), new Vector3(0.15f, 0.04f, 0.13f), 2, 0.15f);
        // its end hangs out over the flap, where one sees it
        g.Box(new(0, 0.12f, -0.176f), new(0.24f, 0.13f, 0.01f), 0.004f);
        g.Box(new(0, 0.184f, -0.19f), new(0.24f, 0.01f, 0.036f), 0.004f);
        // Tilted like the flap and 0.007 above it, so the blanket lies on the card without cutting
        // into its middle.
        g.Box(new(0, 0.157f, -0.244f), new(0.24f, 0.01f, 0.1f), 0.004f, Maths.Euler(-35, 0, 0));
    }
}
