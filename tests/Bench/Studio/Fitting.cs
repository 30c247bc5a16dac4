/// <summary>Photographs the staff in the wardrobe's clothes: `clothes FOLDER [sets|hats|tops|aprons|profiles|bottoms|dyes…]`.
/// Every hat on every head, every top over every bottom, every apron over both, from two sides;
/// aprons also from the side, as they are drawn near by, across the room and far away.</summary>
sealed class Fitting
{
    const int Width = 3840;                                               // pixels
    const int Height = 2160;
    const int DyesInRow = 12;
    const float Turned = 24;                                              // degrees from the eye
    /// <summary>
    /// This is -156: the back, seen as far from straight on as the front is.
    /// </summary>
    const float AwayFromEye = Turned - 180;

    // `Far`: drawn as across the room (1) or far away (2); null: as large as it shows.
    sealed record Model(int Look, params ClothItem[] Clothes)
    {
        public float Turn { get; init; } = Turned;
        public int? Far { get; init; }
    }

    // What the pictures of a sheet show, and how many metres one of them takes.
    sealed record Cut(float Wide, float High, float Middle);

    /// <summary>
    /// `Middle` is the height above the feet that comes to the centre of a cell. Here 0.65 is half
    /// of 1.3, so a cell reaches from the feet up to 1.3 m; for `head` it reaches from 0.79 to 1.41
    /// m.
    /// </summary>
    static readonly Cut whole = new(0.76f, 1.3f, 0.65f);
    static readonly Cut head = new(0.62f, 0.62f, 1.1f);

    readonly PhotoStudio studio;
    readonly string[] only;
    readonly ClothItem[] hats = Cuts(ClothSlot.Hat);
    readonly ClothItem[] tops = Cuts(ClothSlot.Top);
    readonly ClothItem[] bottoms = Cuts(ClothSlot.Bottom);
    readonly ClothItem[] shoes = Cuts(ClothSlot.Shoes);
    readonly ClothItem[] aprons = Cuts(ClothSlot.Apron);

    Fitting(PhotoStudio studio, string[] only) => (this.studio, this.only) = (studio, only);

    public static int Photograph(string folder, string[] only)
    {
        using var studio = new PhotoStudio(folder, Width, Height);
        var fitting = new Fitting(studio, only);
        fitting.Sets();
        fitting.Profiles();
        fitting.FromBothSides("front", Turned);
        fitting.FromBothSides("back", AwayFromEye);
        fitting.Dyes();
        return 0;
    }

    // One of each cut, in its first colour.
    static ClothItem[] Cuts(ClothSlot slot) => [.. StaffWardrobe.Shapes.Where(shape => shape.Slot == slot).Select(shape => shape.Items[0])];

    void Sets()
    {
        // The row number is both the look and the sex: row 0 dresses look 0 as a man, row 1 look 1
        // as a woman.
        if (Wanted("sets"))
            Sheet("sets", Uniforms.All.Count, 2, (x, y) => new(y, [.. StaffWardrobe.Preset(Uniforms.All[x], woman: y == 1)]));
    }

    void Profiles()
    {
        if (!Wanted("profiles")) return;
        // Two neighbouring columns show the same apron and bottom from either side: columns 6 and
        // 7 both take apron 3 and, with five bottoms, bottom 6 % 5 = 1. Rows go in pairs of looks
        // 0 and 1, first near by, then across the room, then far away.
        Sheet("profiles", 2 * aprons.Length, 6, (x, y) => new(y % 2, tops[0], bottoms[x / 2 * 2 % bottoms.Length], aprons[x / 2])
        {
            Turn = x % 2 == 0 ? 82 : -60, Far = y / 2,
        });
    }

    void FromBothSides(string side, float turn)
    {
        if (Wanted("hats"))
        {
            var heads = Heads();
            Sheet($"hats-{side}", hats.Length, heads.Length, (x, y) => new(heads[y], hats[x], tops[x % tops.Length]) { Turn = turn }, head);
        }
        // The apron given here doesn't show, because `Stand` takes it off again for a bare sheet.
        if (Wanted("tops"))
            Sheet($"tops-{side}", tops.Length, bottoms.Length,
                (x, y) => new(y % 2, tops[x], bottoms[y], aprons[0]) { Turn = turn }, bare: true);
        // Adding row and column shifts the bottoms by one from row to row, so an apron is seen
        // over different ones without a sheet for each.
        if (Wanted("aprons"))
            Sheet($"aprons-{side}", tops.Length, aprons.Length,
                (x, y) => new(y % 2, tops[x], bottoms[(x + y) % bottoms.Length], aprons[y]) { Turn = turn });
        if (Wanted("bottoms"))
            Sheet($"bottoms-{side}", aprons.Length, bottoms.Length,
                (x, y) => new(1 - y % 2, tops[0], bottoms[y], aprons[x], shoes[(x + y) % shoes.Length]) { Turn = turn });
    }

    void Dyes()
    {
        if (!Wanted("dyes")) return;
        foreach (var slot in StaffWardrobe.Slots)
        {
            // Here all colours of a slot count, not just the first of each cut.
            var all = StaffWardrobe.Items.Where(item => item.Slot == slot).ToArray();
            // Rounds up: 25 items need (25 + 11) / 12 = 3 rows. The cells after the last item get
            // null, and `Sheet` leaves them empty.
            var rows = (all.Length + DyesInRow - 1) / DyesInRow;
            Sheet($"dyes-{slot}", DyesInRow, rows, (x, y) => y * DyesInRow + x < all.Length ? new(1, all[y * DyesInRow + x]) : null,
                bare: slot is ClothSlot.Top or ClothSlot.Bottom);
        }
    }

    /// <summary>
    /// Naming no sheet means wanting all of them.
    /// </summary>
    bool Wanted(string sheet) => only.Length == 0 || only.Contains(sheet);

    // Looks with one of each hair, men first.
    int[] Heads()
    {
        var looks = studio.Catalog.StaffLooks;
        // Keeps the first look for each pair of hair and sex, so a haircut worn by both gives two
        // heads. The results are places in `StaffLooks`, as `Model.Look` needs them. False sorts
        // before true, which puts the men first.
        return [.. Enumerable.Range(0, looks.Count).DistinctBy(i => (Hair(looks[i].Model!), Woman(i))).OrderBy(Woman)];

        bool Woman(int look) => Uniforms.IsWoman(looks[look].Model);
    }

    static string Hair(Node body)
    {
        // A body can carry several haircuts of which one is active, so the name alone isn't
        // enough. Bodies without any share the empty name and count as one haircut.
        var pieces = new List<SkinRenderer>();
        body.Gather(pieces);
        return pieces.Find(piece => piece.Node.Active && piece.Node.Name.StartsWith("Hair_", StringComparison.Ordinal))?.Node.Name ?? "";
    }

    // `bare`: without an apron.
    void Sheet(string name, int columns, int rows, Func<int, int, Model?> who, Cut? shows = null, bool bare = false)
    {
        // Cells are laid out around the middle of the scene, row 0 at the top: three columns stand
        // at -wide, 0 and +wide.
        var (wide, high, middle) = shows ?? whole;
        for (var y = 0; y < rows; y++)
            for (var x = 0; x < columns; x++)
                if (who(x, y) is { } one) Stand(one, new((x - (columns - 1) / 2f) * wide, ((rows - 1) / 2f - y) * high - middle, 0), bare);
        // Takes the height that fits both ways, with 2 % to spare. Twelve columns and three rows
        // of `whole` are 3.9 m high but 9.12 m wide, which needs 9.12 × 9 / 16 = 5.13 m, so 5.23 m
        // are shown. The product has to start with `wide`, as `Height / Width` alone would be 0 in
        // whole numbers. Photographing also clears the scene for the next sheet.
        studio.Photograph(name, MathF.Max(rows * high, columns * wide * Height / Width) * 1.02f, Maths.Euler(8, 0, 0), frames: 2);
        Console.WriteLine($"{name}: {columns} × {rows}");
    }

    void Stand(Model one, Vector3 at, bool bare)
    {
        var body = studio.PutModel(studio.Catalog.Look(one.Look)!.Model!, at, one.Turn);
        var outfit = new OutfitSave();
        // One item fits in each slot, so a later one replaces an earlier one of the same slot.
        foreach (var item in one.Clothes) outfit[item.Slot] = item.Id;
        var look = StaffWardrobe.Look(outfit, Uniforms.IsWoman(body), null);
        // Top, bottom and hat stay as the wardrobe made them; only the apron goes.
        if (bare) look = Uniforms.Look(look.Top, look.Bottom, look.Hat, ApronCut.None, default);
        Uniforms.Dress(body, new("", "", default, look, look));
        studio.HoldStill(body);
        // Comes after dressing, since it swaps the meshes of what the body then wears. 0 differs
        // from null: it holds the near mesh however small the body appears, while null leaves the
        // choice to its size.
        if (one.Far is { } away) PhotoStudio.DrawAsFar(body, away);
    }
}
