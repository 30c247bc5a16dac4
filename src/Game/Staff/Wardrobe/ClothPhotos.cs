namespace Pennyway;

/// <summary>Photographs clothes for their tiles, one a frame, because sewing and dyeing take time.
/// A piece hangs alone, as if on a hanger; a whole uniform is worn.</summary>
sealed class ClothPhotos : Component
{
    const int Oversampling = 2;                                           // times, then halved: soft edges, never the coarse twin
    const float TurnedBy = 24;                                            // degrees
    const float StillAfter = 0.4f;                                        // seconds into standing around

    // metres, by slot: the middle of the picture, and from there to its edge
    static readonly (float Aim, float Half)[] frames = [(1.18f, 0.31f), (0.6f, 0.27f), (0.225f, 0.235f), (0.078f, 0.165f), (0.49f, 0.27f)];
    static readonly (float Aim, float Half) whole = (0.7f, 0.72f);
    static readonly string[] shows = ["Headgear_", "Top_", "Bottom_", "Shoes_", "Apron"];

    readonly Dictionary<(string Piece, bool Woman, int Width), RenderTexture> taken = [];
    readonly List<SkinRenderer> pieces = [];
    readonly Node?[] bodies = new Node?[2];
    RenderTexture? large;
    CardFilm? film;

    public required ShopCatalog Catalog { get; init; }
    public required Func<bool, Node?> Model { get; init; }
    /// <summary>How many pixels of the picture go to a unit of the card.</summary>
    public required float PixelsPerUnit { get; init; }

    /// <summary>Puts a piece's picture into a box of a card, now or in one of the next frames.</summary>
    public void Of(ClothItem item, bool woman, RectNode box)
    {
        var outfit = new OutfitSave { [item.Slot] = item.Id };
        if (item.Slot == ClothSlot.Shoes) outfit.bottom = "bottom.kneeshorts.black";
        var look = StaffWardrobe.Look(outfit, woman, null);
        var (aim, half) = frames[(int)item.Slot];
        aim = item.Cut switch
        {
            ApronCut.Waist => 0.4f,
            ApronCut.Long => 0.34f,
            ApronCut.Vest => 0.58f,
            _ => aim,
        };
        ClothSlot? alone = item.Slot == ClothSlot.Shoes || item.Nothing ? null : item.Slot;
        Ask(item.Id, box, woman, new("photo", "", default, look, look), (aim, half), alone);
    }

    public void Of(UniformSet set, bool woman, RectNode box) => Ask(set.Id, box, woman, set, whole, null);

    // `alone`: the slot of which only the piece shows.
    void Ask(string piece, RectNode box, bool woman, UniformSet set, (float, float) frame, ClothSlot? alone)
    {
        var key = (piece, woman, (int)box.Area.Width);
        if (taken.TryGetValue(key, out var known)) Show(known, box);
        else box.Add(new InTurn { Do = () =>
        {
            if ((taken.GetValueOrDefault(key) ?? Take(set, alone, woman, box, frame)) is not { } picture) return;
            taken[key] = picture;
            var image = Show(picture, box);
            image.Alpha = 0;
            image.FadeTo(1, 0.2f).Real().With(box);
        } });
    }

    static RawImage Show(RenderTexture picture, RectNode box) =>
        box.Add(new RawImage { Texture = picture, Color = Color.White, TakesTouches = false });

    RenderTexture? Take(UniformSet set, ClothSlot? alone, bool woman, RectNode box, (float Aim, float Half) frame)
    {
        if (Body(woman) is not { } body) return null;
        Uniforms.PutOn(body, set);
        body.Gather(pieces);
        foreach (var piece in pieces)
        {
            piece.Hidden = alone is { } slot && !IsShownWith(piece.Node.Name, slot);
            if (!piece.Hidden && piece.Node.Active) Garment.Ready(piece);
        }
        pieces.Clear();
        if (alone == null) Outfit.Merge(body);
        film!.Aim(new(0, frame.Aim + 1.5f, -4), new(0, frame.Aim, 0), frame.Half);
        body.Active = true;

        int width = Math.Max(1, (int)(box.Area.Width * PixelsPerUnit)), height = Math.Max(1, (int)(box.Area.Height * PixelsPerUnit));
        if (large == null || large.Width != width * Oversampling || large.Height != height * Oversampling)
        {
            large?.Destroy();
            large = new(width * Oversampling, height * Oversampling, 4);
        }
        film.Shoot(large);
        body.Active = false;
        var picture = new RenderTexture(width, height);
        large.CopyTo(picture);
        return picture;
    }

    // Trousers end in two domes, which a shirt's hem covers.
    static bool IsShownWith(string piece, ClothSlot slot)
    {
        return Is(shows[(int)slot]) || slot == ClothSlot.Bottom && Is("Top_");

        bool Is(string kind) => piece.StartsWith(kind, StringComparison.Ordinal);
    }

    Node? Body(bool woman)
    {
        film ??= CardFilm.Open(new(0, 2, -4), default, 20, 1);
        ref var body = ref bodies[woman ? 1 : 0];
        if (body != null || Model(woman) is not { } model) return body;
        body = model.Copy(film.Node);
        (body.LocalPosition, body.LocalRotation, body.Scale, body.Active) = (default, Maths.Euler(0, 180 + TurnedBy, 0), new(0.8f), true);
        if (body.Find<Blink>() is { } eyes) eyes.Enabled = false;
        if (body.Get<Animator>() is { } animator)
        {
            animator.States ??= Catalog.GrownClips;
            animator.Play("Idle");
            animator.Advance(StillAfter);
            animator.Enabled = false;
        }
        return body;
    }

    protected override void OnDestroyed()
    {
        film?.Node.Destroy();
        large?.Destroy();
        foreach (var picture in taken.Values) picture.Destroy();
    }
}
