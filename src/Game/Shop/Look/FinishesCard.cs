using static Pennyway.CardKit;
using static Pennyway.ListKit;
using static Pennyway.FinishPreviews;

namespace Pennyway;

/// The walls-and-floor card: paint in tins, bands and floors as tiles. Every tap shows the finish in a sample and in the shop beside the card; one button buys what is shown.
sealed class FinishesCard(Finishes finishes) : HudPart(finishes.Shop)
{
    const float Width = 880, High = 1000, Side = 30, SampleHigh = 176;
    const float Step = 162;                                               // five whole tiles in a row
    static readonly Vector2 TileSize = new(150, 112);
    static readonly Color tin = Color.Hex("C3CBD6"), tinShade = Color.Hex("98A3B4");

    RectNode? shown;

    bool IsOpen => shown.Alive && shown == Hud.OpenCard;

    /// One finish on the card.
    readonly record struct FinishTile(Image Ring, RectNode Mark, Label Caption, Button Tap);

    /// The finishes of a kind, and the name of the one that shows.
    readonly record struct FinishRow(Label Name, FinishTile[] Tiles);

    public void Show(StoreyLook? tried)
    {
        finishes.Reset();
        var dim = Hud.OpenView();
        shown = dim;
        dim.Add(new WhenGone { Gone = () => { if (Shop.Alive && !IsOpen) finishes.Reset(); } });
        var card = Hud.CardAt(dim, new(0, 0.5f), new(Hud.SideInsets.Left + 50, 0), new(Width, High));
        Header(card, "paint", Tr.Get("Duvar ve zemin"), Palette.Coral);
        Hud.Close(card);

        var (floor, several) = (finishes.Storey, Shop.OpenFloors > 1);
        var (wall, tiles, lower) = tried ?? finishes.LookOf(floor);
        var (walls, lowers, floors) = (ShopStyle.Walls, ShopStyle.Lowers, ShopStyle.Floors);
        StoreyPaint? built = floor > 0 ? Shop.StoreyModels?.Paint(floor) : null;
        if (built is { } own)                                             // the first of each row is the storey as it was
        {
            (walls, lowers, floors) = ([.. walls], [.. lowers], [.. floors]);
            (walls[0].Name, walls[0].Color) = (Tr.Get("Duvar kâğıdı"), own.Paper);
            (lowers[0].First, lowers[0].Second) = (own.Panel, own.Rail);
            (floors[0].Name, floors[0].First, floors[0].Second) = (Tr.Get("Tahta"), own.Boards, Color.Lerp(own.Boards, Palette.Ink, 0.12f));
        }
        var rows = UIBuild.Stretch(Column(card, 2), Side, Side, 18, 134);
        var sample = Sample(rows, several ? floor : null);

        FinishRow wallRow = default, lowerRow = default, floorRow = default;
        var lowerPaints = new Image[lowers.Length];
        Button buy = null!;

        wallRow = Kinds(rows, "Wall", Tr.Get("Duvar boyası"), wall, [.. walls.Select(kind => (kind.Name, kind.Level))], i => Pick(i, tiles, lower),
            (tile, i, locked) => WallPreview(Tin(tile, Dimmed(walls[i].Color, locked)), walls[i].Color, i, locked));
        lowerRow = Kinds(rows, "Lower", Tr.Get("Alt duvar"), lower, [.. lowers.Select(kind => (kind.Name, kind.Level))], i => Pick(wall, tiles, i),
            (tile, i, locked) => lowerPaints[i] = LowerPreview(Slab(tile), lowers[i].First, lowers[i].Second, i, locked, plain: floor > 0 && i == 0));
        floorRow = Kinds(rows, "Floor", Tr.Get("Zemin"), tiles, [.. floors.Select(kind => (kind.Name, kind.Level))], i => Pick(wall, i, lower),
            (tile, i, locked) => FloorPreview(Slab(tile), floors[i].First, floors[i].Second, i, locked, planks: floor > 0 && i == 0));

        Sized(Line(rows, Tr.Get(several ? "Her kat ayrı boyanır. Alınan renk her katta ücretsiz" : "Rengi dene, beğenirsen al"), 32, SoftInk, Align.Center).Rect, 0, 44);
        var answers = Sized(Row(rows, 20), 0, 0);
        Act(answers, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 250, 0, Hud.CloseModal, 38);
        buy = Act(answers, "Buy", "", Palette.Coral, 0, 0, () => { if (Kept() || finishes.Buy(floor, wall, tiles, lower)) Hud.CloseModal(); }, 42);
        buy.Node.Add(new MainButton());
        buy.Node.Add(new PurseWatch(Shop, Refresh));
        Dress();
        if (tried != null) finishes.Try(floor, wall, tiles, lower);

        bool Kept() => (wall, tiles, lower) == (finishes.WallOn(floor), finishes.TilesOn(floor), finishes.LowerOn(floor));

        void Pick(int newWall, int newTiles, int newLower)
        {
            (wall, tiles, lower) = (newWall, newTiles, newLower);
            Shop.Sounds.Click();
            finishes.Try(floor, wall, tiles, lower);
            Refresh();
            Dress();
        }

        void Dress() => sample?.Wear(new(wall, tiles, lower), walls[wall].Color, built);

        void Refresh()
        {
            (wallRow.Name.Text, lowerRow.Name.Text, floorRow.Name.Text) = (walls[wall].Name, lowers[lower].Name, floors[tiles].Name);
            for (var i = 0; i < walls.Length; i++) TileState(wallRow.Tiles[i], i == wall, finishes.OwnsWall(i), walls[i].Level, walls[i].Price);
            for (var i = 0; i < floors.Length; i++) TileState(floorRow.Tiles[i], i == tiles, finishes.OwnsTiles(i), floors[i].Level, floors[i].Price);
            for (var i = 0; i < lowers.Length; i++)
            {
                TileState(lowerRow.Tiles[i], i == lower, finishes.OwnsLower(i), lowers[i].Level, lowers[i].Price);
                lowerPaints[i].Color = Dimmed(walls[wall].Color, Locked(lowers[i].Level));
            }
            var cost = Kept() ? 0 : finishes.Cost(wall, tiles, lower);
            UIBuild.SetLabel(buy, cost == 0 ? Tr.Get("Tamam") : Tr.F("Al · {0}", Money.Whole(cost)));
            UIBuild.SetColour(buy, cost == 0 ? Palette.Cream : Shop.Purse.CanAfford(cost) ? Palette.Coral : Palette.Disabled);
        }
    }

    /// In a white frame, like a photograph. `floor`: the storey that it shows, where there are several.
    FinishSample? Sample(RectNode rows, int? floor)
    {
        const float rim = 8;
        var frame = Patch(rows, "Sample", Color.White, Width - 2 * Side - 12, SampleHigh, 26);
        UIKit.Lift(frame.Get<Image>()!, CardLip, 3, 4, 0.15f);
        var box = Lay(UIBuild.Rect("Picture", frame), rim, rim, Width - 2 * (Side + rim) - 12, SampleHigh - 2 * rim);
        if (floor is { } storey)
        {
            var chip = Patch(frame, "Storey", Lightened(ShopFloors.AllKeys[storey].Color, 0.25f), 18, 18, 290, 50, 25);
            UIBuild.Stretch(Fitted(UIBuild.Text("Text", chip, ShopFloors.Heading(storey), 28, Palette.Ink), 18).Rect, 14, 14);
        }
        return Screen.Live ? FinishSample.Put(box, Catalog, Screen.Height / Hud.Board.Area.Height, Shop.CatCare.Met) : null;
    }

    /// A tile for each finish of a kind, the chosen one in view.
    FinishRow Kinds(RectNode rows, string name, string title, int selected, (string Name, int Level)[] kinds, Action<int> pick, Action<RectNode, int, bool> preview)
    {
        var head = Sized(Row(rows), 0, 44);
        Line(head, title).Bold = true;
        var chosen = Line(head, "", 32, SoftInk, Align.Right);
        Sized(chosen.Rect, 0, 44);
        var row = ScrollRow(name + "Row", Room(rows, 0, TileSize.Y + 4), new(-4, 0), new(5 * Step, TileSize.Y + 4), kinds.Length * Step + 8, (selected + 0.5f) * Step, Step);
        var all = new FinishTile[kinds.Length];
        for (var i = 0; i < all.Length; i++)
        {
            var index = i;
            all[i] = Tile(row, i, kinds[i].Name, kinds[i].Level, () => pick(index), out var plate);
            preview(plate, i, Locked(kinds[i].Level));
        }
        return new(chosen, all);
    }

    bool Locked(int level) => Shop.Progress.Level < level;

    FinishTile Tile(RectNode row, int order, string name, int level, Action pick, out RectNode plate)
    {
        var ring = Rounder(UIBuild.Panel("Swatch_" + name, row, Clear), 22);
        UIBuild.Anchor(ring.Rect, new(0, 1), new(order * Step + 6, -2), TileSize);
        plate = Lay(UIBuild.Rect("Thing", ring.Node), 8, 6, TileSize.X - 16, 70);
        var foot = UIBuild.Anchor(Row(ring.Node, 4, Align.Center), BottomMiddle, new(0, 1), new(TileSize.X - 8, 35));
        if (Locked(level)) Picture(foot, Catalog.Icon("lock"), 34);
        var caption = Line(foot, "", 30, null, Align.Center);
        caption.Bold = true;
        var mark = UIBuild.Stretch(UIBuild.Rect("Chosen", ring.Node));
        Tick(mark, TileSize.X - 18, 18, 42);
        var tap = ring.Node.Add(new Button { Target = ring, Tinted = false, Interactable = !Locked(level), Clicked = pick });
        ring.Rect.Scale = default;
        ring.Rect.ScaleTo(1, 0.25f).Ease(Ease.OutBack).Delay(0.08f + 0.035f * Math.Min(order, 8)).Real().With(ring.Rect);
        return new(ring, mark, caption, tap);
    }

    /// An open tin, full of its paint. Answers the label.
    static RectNode Tin(RectNode place, Color paint)
    {
        const float wide = 100, deep = 24;
        var left = (TileSize.X - 16 - wide) / 2;
        Patch(place, "Body", tin, left, deep / 2, wide, 58, 12);
        Oval(tinShade, 0);
        Oval(paint, 4);
        return Label(place, left, 26, wide, 36);

        void Oval(Color colour, float rim) =>
            Lay(UIBuild.Rect("Rim", place).Add(new Image { Sprite = Pictures.Disc, Color = colour, TakesTouches = false }).Rect, left - 3 + rim, rim - 1, wide + 6 - 2 * rim, deep - 2 * rim + 2);
    }

    /// A tile with a thick edge.
    static RectNode Slab(RectNode place)
    {
        const float wide = 118;
        var left = (TileSize.X - 16 - wide) / 2;
        Patch(place, "Edge", tinShade, left, 4, wide, 66, 10);
        return Label(place, left, 2, wide, 62);
    }

    static RectNode Label(RectNode place, float x, float y, float wide, float high)
    {
        var label = Lay(UIBuild.Rect("Picture", place), x, y, wide, high);
        label.Add(new ClipMask());
        return label;
    }

    void TileState(FinishTile tile, bool shown, bool owned, int level, int price)
    {
        var open = !Locked(level);
        tile.Ring.Color = shown ? GoodsShelf.Ring : Clear;
        tile.Mark.Active = shown;
        tile.Tap.Interactable = !shown && open;
        tile.Caption.Text = !open ? Number(level) : shown && (owned || price < 1) ? Tr.Get("Seçili") : price < 1 ? Tr.Get("Ücretsiz") : owned ? Tr.Get("Sende ✓") : Money.Whole(price);
        tile.Caption.Color = shown ? Color.White : !open ? Faded : owned || price < 1 ? MoneyIn : Palette.Ink;
    }
}
