/*
 * Builds the right half of the wardrobe card: tabs, a scrolling row of tiles, and a foot with the
 * chosen cut or uniform and its button. Fill tears down everything in the body and builds it again
 * from tab, set, pick, the draft and what is owned or worn, so a change shows once Fill has run. A
 * tap sets pick or set and goes through Try, which dresses the draft and comes back to Fill. The
 * fields strip and deed point at controls of the latest build, and those are destroyed by the
 * next.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

// Right of the stand: the tabs, a row of cuts or uniforms, and below it the chosen one with its colours and one button.
partial class WardrobeCard
{
    const int MostInRow = 6;                                              // colours that stand beside each other
    static readonly Color chosenPlate = Color.Hex("E3F3FE"), dotRim = Color.Hex("EBD3B6");

    /// <summary>
    /// Off the uniform tab, pick must be a piece of the current slot; Choose sees to that and has
    /// to run first when the tab or the wearer changes. A fresh fill scrolls to the chosen tile and
    /// lets tiles pop in; any other keeps the row where it was.
    /// </summary>
    void Fill(bool fresh = false)
    {
        // Read before the loop below destroys the strip along with the rest of the body. On the
        // first fill there is no strip, and 0 is used.
        var scrolled = strip?.Anchored.X ?? 0;
        foreach (var old in body.Children.ToArray()) old.DestroyNow();
        owned.Text = Tr.F("Dolabında <b>{0}</b> parça var", dressing.Pieces);
        var heads = Sized(Row(body, 10), BodyWidth, TabHeight);
        for (var i = 0; i < tabs.Length; i++)
        {
            // Each button needs its own copy: a for loop shares one i among its lambdas, and each
            // tab would turn to 6 after the loop.
            var index = i;
            var button = UIKit.Tab(heads, Tr.Get(tabs[i]), i == tab, () => Turn(index));
            button.Node.Name = "Tab_" + Number(i);
            Filling(Small(button).Rect);
        }
        if (tab == UniformTab)
        {
            Strip(Uniforms.All.Count, Uniforms.IndexOf(set), fresh, scrolled);
            for (var i = 0; i < Uniforms.All.Count; i++) SetTile(Uniforms.All[i], i, fresh);
            SetFoot();
            return;
        }
        ClothShape[] cuts = [.. StaffWardrobe.Shapes.Where(cut => cut.Slot == Slot && cut.Fits(forWomen))];
        // FindIndex gives -1 when no cut holds the pick.
        Strip(cuts.Length, Array.FindIndex(cuts, cut => cut.Items.Contains(pick!)), fresh, scrolled);
        for (var i = 0; i < cuts.Length; i++) CutTile(cuts[i], i, fresh);
        PieceFoot();
    }

    void Turn(int to)
    {
        // The draft is left alone, so clothes tried on under one tab stay on under the next.
        // Choose comes before Fill, because Fill reads the pick of the new slot.
        if (tab == to) return;
        Voice?.Click();
        tab = to;
        Choose();
        Fill(fresh: true);
    }

    // The row ------------------------------------------------------------------------------------------------------------

    void Strip(int tiles, int chosen, bool fresh, float scrolled)
    {
        var row = Space(body, BodyWidth, CutHeight + 6);
        // The sixth argument is the middle of the chosen tile: index 2 gives 2.5 * 230 = 575.
        strip = ScrollRow("Tiles", row, new(-10, 8), new(RowWidth, CutHeight + 22), tiles * CutPitch, (chosen + 0.5f) * CutPitch, CutPitch);
        // Puts the old offset back over the one ScrollRow chose, so that the row does not jump
        // under the finger when a tile is tapped.
        if (!fresh) strip.Anchored = strip.Anchored with { X = scrolled };
    }

    // Answers the box for its picture, and the column that goes on below its name.
    (RectNode Photo, RectNode Column) Tile(int index, string name, string text, bool chosen, bool worn, bool pops, Action press)
    {
        // Tile 3 starts at 8 + 3 * 230 = 698; the pitch leaves 16 units between tiles, and the
        // ring below takes 8 of them on either side.
        var x = 8 + index * CutPitch;
        var holder = Lay(UIBuild.Rect(name, strip), x, 8, CutWidth, CutHeight);
        if (chosen) PatchAt(holder, "Ring", Palette.Sky, -8, -8, CutWidth + 16, CutHeight + 18, 36);
        var tile = CardKit.Tile(holder, "Cut", 0, 0, CutWidth, CutHeight, worn ? OwnedMint : null, touch: true);
        Tappable(tile.Get<Image>()!, press);
        var column = UIBuild.Stretch(Column(tile, 4, Align.Center), 14, 14, 12, 14);
        var plate = Patch(column, "Plate", chosen ? chosenPlate : TileCream, CutWidth - 28, height: 186, corner: 22);
        var photo = UIBuild.Stretch(UIBuild.Rect("Photo", plate));
        var called = Line(column, text, 30, align: Align.Center);
        called.Bold = true;
        Filling(called.Rect);
        if (worn) Tick(tile, CutWidth - 24, 24, 60);
        // The tiles start one after another, 0.04 apart; from the eighth on they are simply there,
        // so a long row keeps nobody waiting.
        if (pops && index < 7) Settle(holder, 0.26f, 0.04f * index);
        return (photo, column);
    }

    /// <summary>
    /// One tile stands for all colours of a cut. At least one of them must fit the wearer, or
    /// items[0] fails.
    /// </summary>
    void CutTile(ClothShape cut, int index, bool pops)
    {
        ClothItem[] items = [.. cut.Items.Where(item => item.Fits(forWomen))];
        var wearing = dressing.Wearing(forWomen, cut.Slot);
        var (worn, chosen) = (items.Contains(wearing), items.Contains(pick!));
        // The later lines overrule the earlier: the picked colour wins, then the worn one, then
        // the first that is owned, then the first of all. A tap on the tile picks the colour it
        // shows.
        var shown = Array.Find(items, dressing.Owns) ?? items[0];
        if (worn) shown = wearing;
        if (chosen) shown = pick!;
        var (photo, column) = Tile(index, "Cut_" + cut.Id, cut.Name, chosen, worn, pops, () => Pick(shown));
        photos.Of(shown, forWomen, photo);
        // Dots are 24 wide and at most 26 apart from start to start. With 10 colours that is 170 /
        // 10 = 17, a spacing of -7, so they overlap instead of running out of the tile.
        var dots = Filling(Row(column, MathF.Min(26, 170f / items.Length) - 24, Align.Center), height: 40);
        // The empty choice has no colours to show; its row of dots is made all the same and keeps
        // the tile's layout.
        if (shown.Nothing) return;

        foreach (var item in items)
        {
            var dot = Space(dots, 24, 24);
            Dot(dot, dotRim, 12, 12, 24);
            Dot(dot, item.DotColor, 12, 12, 19);
            if (item.TwoTone) Dot(dot, item.Chip2, 12, 12, 9);
        }
    }

    /// <summary>
    /// The tick in the text says that no piece is left to pay for; whether the set is worn at work
    /// is shown by the tile's mint ground and its own tick.
    /// </summary>
    void SetTile(UniformSet uniform, int index, bool pops)
    {
        var worn = dressing.SetOf(forWomen) == uniform;
        var (photo, column) = Tile(index, "Set_" + uniform.Id, uniform.Name, uniform == set, worn, pops, TryOn);
        photos.Of(uniform, forWomen, photo);
        var missing = dressing.PriceOfMissing(StaffWardrobe.Preset(uniform, forWomen));
        var (text, ink) = missing > 0 ? (Money.Whole(missing), SoftInk) : ("✓", UIKit.DeepShade(Palette.Mint));
        Filling(Line(column, text, 30, ink, Align.Center).Rect, height: 40);

        void TryOn()
        {
            // Must come before Try, because Preset is worked out from set at the moment it is
            // read.
            set = uniform;
            Try(Preset);
        }
    }

    static void Dot(Node on, Color color, float x, float y, float size) => PictureAt(on, Pictures.Disc, x, y, size).Color = color;

    void Pick(ClothItem item)
    {
        // Set first, since Try ends in a Fill that marks the pick and builds the foot from it.
        pick = item;
        Try([item]);
    }

    // Below it -----------------------------------------------------------------------------------------------------------

    // Answers the room below its name.
    RectNode Foot(string name, string line, bool worn, IReadOnlyList<ClothItem> clothes, Color color)
    {
        var well = UIKit.Well(body);
        Sized(well.Rect, BodyWidth, 0);
        var foot = UIBuild.Stretch(Row(well.Node, 30), 36, 36, 22, 18);
        var told = Filling(Column(foot, 6, Align.TopLeft));
        Line(told, name, BigText).Bold = true;
        Line(told, line, 30, SoftInk);
        AddButton(Sized(Column(foot, 14, Align.Center), 372, 0), worn, clothes, name, color);
        return Filling(Column(told, 8, Align.Left));
    }

    // One button, or word that there is nothing left to do.
    void AddButton(RectNode side, bool worn, IReadOnlyList<ClothItem> clothes, string name, Color color)
    {
        // Three outcomes, tested in this order: worn already, nothing to pay, or a price to pay.
        var price = dressing.PriceOfMissing(clothes);
        // Here deed is not set and may still point at a button of the last build, which is why Buy
        // asks whether it is alive.
        if (worn)
        {
            var tag = Patch(side, "State", Palette.Mint, 372, 108, 50);
            UIBuild.Stretch(Fitted(UIBuild.Text("Text", tag, Tr.Get("Giyiliyor ✓"), 40, Palette.Ink)).Rect, 20, 20, 4, 6);
            return;
        }
        // Pieces that cost nothing land here too and go to Wear without a purchase.
        if (price < 1)
        {
            deed = Act(side, "Wear", Tr.Get("Giy"), Palette.Coral, width: 372, height: 128, () => Wear(clothes, color), size: 46);
            return;
        }
        var text = Tr.F("Al · {0}", Money.Whole(price));
        deed = Priced(Act(side, "Buy", text, Palette.Coral, width: 372, height: 128, () => Buy(clothes, name, color), size: 42), price);
        // Decided once for each build; coins that come in later change the purse line below but do
        // not start the beckoning.
        if (Shop.Purse.CanAfford(price)) Beckon(deed);
        var have = Row(side, 10);
        Picture(have, Catalog.Coin, 52);
        var purse = Line(have, "", 32, SoftInk);
        purse.Bold = true;
        purse.Node.Add(FigureWatch.Purse(Shop, () => purse.Text = Money.Format(Shop.Purse.Coins)));
    }

    /// <summary>
    /// Relies on pick being set, so it is for the slot tabs. A piece for women only says so even
    /// when it is owned.
    /// </summary>
    void PieceFoot()
    {
        var item = pick!;
        ClothItem[] colors = [.. StaffWardrobe.ShapeOf(item).Items.Where(other => other.Fits(forWomen))];
        var forAll = dressing.Owns(item) ? "Dolabında · kadın ve erkek giyebilir" : "Bir kez al · kadın ve erkek giyebilir";
        var line = Tr.Get(item.WomenOnly ? "Yalnız kadınlar giyer" : forAll);
        if (colors.Length > 1) line += " · " + Tr.F("{0}/{1} renk", colors.Count(dressing.Owns), colors.Length);
        var foot = Foot(item.Name, line, dressing.Wearing(forWomen, item.Slot) == item, [item], item.DotColor);
        if (colors.Length < 2) return;
        var rows = colors.Length > MostInRow ? 2 : 1;
        // The division rounds up: 7 colours make 2 rows of (7 + 1) / 2 = 4 and 3, while 6 stay in
        // one row. Two rows get smaller seals, 78 instead of 100.
        foreach (var few in colors.Chunk((colors.Length + rows - 1) / rows))
        {
            var row = Row(foot, 10);
            foreach (var color in few) AddColor(row, color, rows == 1 ? 100 : 78);
        }
    }

    /// <summary>
    /// An ink rim marks the pick. The empty choice gets a dash and no tick, even if it counts as
    /// owned.
    /// </summary>
    void AddColor(RectNode row, ClothItem item, float size)
    {
        var (rim, inside) = (item == pick ? Palette.Ink : Color.White, item.Nothing ? TileCream : item.DotColor);
        var seal = Seal(Space(row, size, size), rim, inside, size / 2, size / 2, size);
        seal.Name = "Colour_" + item.Id;
        var ring = seal.Get<Image>()!;
        ring.TakesTouches = true;
        Tappable(ring, () => Pick(item));
        if (item.TwoTone) Dot(seal, item.Chip2, size / 2, size / 2, size * 0.4f);
        if (item.Nothing) Words(seal, "None", "–", size / 2, SoftInk, Align.Center, Middle, default, new(size));
        else if (dressing.Owns(item)) Tick(seal, size * 0.82f, size * 0.82f, size * 0.54f);
    }

    // With a picture of each piece, ticked when it is owned.
    void SetFoot()
    {
        const float size = 120;
        // Empty slots are left out of the pictures and the count, but the button below gets the
        // whole Preset, so that wearing the set also clears those slots.
        ClothItem[] clothes = [.. Preset.Where(item => !item.Nothing)];
        var missing = clothes.Count(item => !dressing.Owns(item));
        var line = missing == 0 ? Tr.Get("Bütün parçaları dolabında") : Tr.F("Eksik {0} parça", missing);
        // If another piece is on the stand, the button stays, and pressing it dresses the stand in
        // the whole set again.
        var worn = dressing.SetOf(forWomen) == set && StaffWardrobe.Matching(draft, forWomen, null) == set;      // at work and on the stand
        var row = Row(Foot(set.Name, line, worn, Preset, set.Accent), 12);
        foreach (var item in clothes)
        {
            var tile = Sized(Cell(row, "Piece", touch: false).Rect, size, size);
            photos.Of(item, forWomen, Lay(UIBuild.Rect("Photo", tile), 8, 6, size - 16, size - 14));
            if (dressing.Owns(item)) Tick(tile, size - 14, 14, 46);
        }
    }
}
