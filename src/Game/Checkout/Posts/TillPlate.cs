/*
 * Builds a leaning name board on a foot and hangs it on a till's node. Show scales the whole plate
 * through `root`, while Pop punches only `board`, so the two movements don't fight over one scale.
 * `shown` flips as soon as Show is called, so a plate that is still shrinking already counts as
 * hidden for Touch and Pop.
 */
namespace Pennyway;

/// <summary>The little plate with a till's name that stands on its display.</summary>
public sealed class TillPlate
{
    const float FootHeight = 0.02f;                                       // metres
    const float LeanDegrees = 14;
    const float ThumbAbove = 0.6f;                                        // share of a thumb's room above it

    static readonly Vector2 face = new(0.46f, 0.15f);
    static readonly Color ground = new(1, 0.96f, 0.9f), ink = new(0.36f, 0.27f, 0.32f);

    readonly Node root, board;
    readonly NameFace name;
    bool shown = true;

    /// <summary>Puts a plate on a till. `at` is where its foot stands, in the till's own frame.</summary>
    public TillPlate(Node till, ShopCatalog catalog, Vector3 at)
    {
        var darkCoral = ShopPaint.Coral.Towards(ink, 0.35f);
        Surface skin = new(catalog.Toon);
        root = new("TillPlate", till) { LocalPosition = at };
        Slab("TillPlateFoot", root, new(0, FootHeight / 2, 0.008f), new(0.16f, FootHeight, 0.06f), round: 0.007f);
        // The middle lies at 0.02 + 0.075 + 0.008 = 0.103; the back is 0.174 high, so before the
        // lean its lower edge is at 0.016, inside the foot, and no gap shows.
        board = new("Board", root)
        {
            LocalPosition = new(0, FootHeight + face.Y / 2 + 0.008f, 0.01f),
            LocalRotation = Maths.Euler(LeanDegrees, 0, 0),
        };
        Slab("TillPlateBack", board, new(0, 0, 0.009f), new(face.X + 0.024f, face.Y + 0.024f, 0.016f), round: 0.011f);
        // The back begins at 0.009 - 0.008 = 0.001, so the face at -0.001 lies just before it.
        name = new("Face", board, catalog, face, new(0, 0, -0.001f));
        (name.Ground.Color, name.Band.Color, name.Name.Color) = (ground, ShopPaint.Coral, ink);
        (name.Name.Rich, name.Name.MinSize) = (false, 1.05f * face.Y);
        name.Show(catalog.Icon("till"));

        void Slab(string key, Node holder, Vector3 middle, Vector3 size, float round) =>
            Geo.Shared(key, holder, default, skin, geo => geo.Color(darkCoral).Box(middle, size, round));
    }

    public Vector3 Point => name.Root.Position;
    public bool Visible => shown && root.Alive && root.ActiveInTree;

    public void Write(string text, ShopCatalog catalog)
    {
        // Refresh rewrites every plate, so the same text ends here.
        if (!root.Alive || name.Name.Text == text) return;
        if (catalog.Signs(text) is { } letters) name.Name.Font = letters;
        name.Name.Text = text;
    }

    /// <summary>How a finger meets the plate.</summary>
    public NameTap Touch(in TapView view, Vector2 screen, float thumb, float pad, out float distance)
    {
        // A hidden plate counts as farthest away.
        distance = float.MaxValue;
        return Visible ? NameTaps.MeetFinger(view, screen, name.Root, face, thumb, ThumbAbove, pad, out distance) : NameTap.Off;
    }

    public void Pop()
    {
        if (!Visible) return;
        // Ends a running pop and resets the size, so that quick pops don't add up.
        board.StopTweens(finish: true);
        board.Scale = Vector3.One;
        board.PunchScale(new(0.12f, -0.1f, 0), 0.35f, 6, 0.6f).With(board);
    }

    /// <summary>Shows the plate, or hides it while the player works there.</summary>
    public void Show(bool on)
    {
        if (!root.Alive || on == shown) return;
        shown = on;
        // Stops a hide under way, whose OnDone would switch off a plate that was just shown again.
        root.StopTweens();
        root.Active = true;
        if (on)
        {
            root.Scale = new(0.01f);
            root.ScaleTo(1, 0.3f).Ease(Ease.OutBack).With(root);
        }
        else root.ScaleTo(0.01f, 0.18f).Ease(Ease.InBack).With(root).OnDone(() => (root.Active, root.Scale) = (false, Vector3.One));
    }
}
