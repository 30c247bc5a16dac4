namespace Pennyway;

/// <summary>The small cabinet on the side wall where the regulars' keepsakes stand. It comes with the first of them.</summary>
public sealed class KeepsakeShelf : Component
{
    const int PerPlank = 6;                                               // on a plank
    const int Slots = 18;
    const float KeepsakesApart = 0.148f;                                  // metres from one to the next
    const float FingerReach = 40;                                         // metres that a finger reaches
    const float PhotoWidth = 0.068f;                                      // metres
    static readonly Vector3 place = new(ShopStyle.RoomLeft, 0, GroundFloor.SlateZ);      // under the slate
    static readonly float[] plankHeights = [0.8f, 0.98f, 1.16f];          // metres from the floor
    static readonly Color wood = new(0.86f, 0.66f, 0.42f);
    static readonly Color dark = new(0.734f, 0.5515f, 0.3605f);

    readonly List<string> shown = [];
    Surface white = null!;
    Camera? view;
    Node cabinet = null!, items = null!;
    BoxCollider hit = null!;

    /// <summary>Hangs the cabinet up; null without the catalogue's paint.</summary>
    public static KeepsakeShelf? Create(Node parent, ShopCatalog catalog, Camera? view)
    {
        if (catalog.Paint(Color.White) is not { } paint) return null;
        var node = new Node("KeepsakeShelf", parent) { Position = place, Rotation = Maths.Euler(0, -90, 0) };
        var shelf = new KeepsakeShelf { white = new(paint), view = view };
        shelf.Build(node);
        node.Add(new StreetSide { Indoors = true });
        return node.Add(shelf);
    }

    void Build(Node node)
    {
        cabinet = Geo.Shared("KeepsakeCabinet", node, g =>
        {
            g.Skin = white;
            g.Color(wood);
            foreach (var height in plankHeights) g.Box(0, height, -0.09f, 0.9f, 0.022f, 0.17f, 0.005f);
            g.Box(0, 1.28f, -0.045f, 0.94f, 0.022f, 0.09f, 0.005f);       // half as deep: one looks in from above
            g.Box(0.45f, 1.03f, -0.09f, 0.022f, 0.5f, 0.17f, 0.005f);
            g.Box(-0.45f, 1.03f, -0.0225f, 0.022f, 0.5f, 0.035f, 0.005f); // open towards the player, or nobody would see the first ones
            g.Color(dark).Box(0, 1.03f, -0.035f, 0.9f, 0.5f, 0.012f);     // before every wainscot
        });
        cabinet.Active = false;
        items = new Node("Items", node);
        hit = node.Add(new BoxCollider { Center = new(0, 1.03f, -0.1f), Size = new(0.95f, 0.55f, 0.25f) });
    }

    public bool IsUnder(Vector2 at) => cabinet.Active && view.Alive && hit.Hit(view.RayAt(at), FingerReach, out _);

    /// <summary>Shows keepsakes in the order they stand: whose, which letter's, and the person's number among the regulars.
    /// Only places that changed are built anew.</summary>
    public void Show(IReadOnlyList<(RegularDefinition Regular, int Letter, int Index)> owned, bool animate)
    {
        cabinet.Active = owned.Count > 0;
        for (var i = 0; i < Math.Min(owned.Count, Slots); i++)
        {
            var (regular, letter, index) = owned[i];
            var key = $"{regular.Id}:{letter}";
            if (i < shown.Count && shown[i] == key) continue;
            if (i == shown.Count) shown.Add(key);
            shown[i] = key;

            var name = $"Slot{i}";
            if (items.Child(name) is { } old) old.DestroyNow();
            var place = new Vector3((i % PerPlank - (PerPlank - 1) / 2f) * KeepsakesApart, plankHeights[i / PerPlank] + 0.011f, -0.09f);
            var slot = new Node(name, items) { LocalPosition = place };
            var kind = (letter + 3 * index) % KeepsakeModels.Kinds;
            var model = $"Keepsake_{kind}_{index % KeepsakeModels.Tints}";
            Geo.Shared(model, slot, g => KeepsakeModels.Build(g, white, kind, index));
            if (kind == KeepsakeModels.Photo && regular.Portrait is { Alive: true } portrait) Face(slot, portrait);
            if (animate) Juice.Grow(slot);
        }
        Node.Get<StreetSide>()?.Refresh();
    }

    static void Face(Node slot, Sprite portrait)
    {
        var face = new Node("Face", slot) { LocalPosition = new(0, 0.055f, -0.0115f) };
        face.Scale = new(portrait.Fit(PhotoWidth));
        face.Add(new SpriteRenderer { Sprite = portrait });
    }
}
