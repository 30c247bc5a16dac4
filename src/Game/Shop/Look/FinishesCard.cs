using static Pennyway.CardKit;
using static Pennyway.ListKit;
using static Pennyway.FinishPreviews;

namespace Pennyway;

/// The walls-and-floor card: paint in tins, bands and floors as tiles. Every tap shows the finish in a sample and in the shop beside the card; one button buys what is shown.
sealed class FinishesCard(Finishes finishes) : HudPart(finishes.Shop)
{
    const float Width = 860, High = 984, Side = 30, SampleTop = 132, SampleHigh = 198;
    const float RowsTop = 336, RowPitch = 154, Step = 158;                // five whole tiles in a row
    static readonly Vector2 TileSize = new(146, 108);
    static readonly Color tin = Color.Hex("C3CBD6"), tinShade = Color.Hex("98A3B4");

    RectNode? shown;

    bool IsOpen => shown.Alive && shown == Hud.OpenCard;

    /// One finish on the card.
    readonly record struct FinishTile(Image Ring, RectNode Mark, Label Caption, Button Tap);

    /// The finishes of a kind, and the name of the one that shows.
    readonly record struct FinishRow(Label Name, FinishTile[] Tiles);

    public void Show()
    {
        finishes.Reset();
        var dim = Hud.OpenDim(LightDim);
        shown = dim;
        dim.Add(new WhenGone { Gone = () => { if (Shop.Alive && !IsOpen) finishes.Reset(); } });
        var card = Hud.CardAt(dim, new(0, 0.5f), new(Hud.SideInsets.Left + 50, 0), new(Width, High));
        Header(card, "paint", Tr.Get("Duvar ve zemin"), Palette.Coral);
        Hud.Close(card);

        var (floor, several) = (finishes.Storey, Shop.OpenFloors > 1);
        var (wall, tiles, lower) = (finishes.WallOn(floor), finishes.TilesOn(floor), finishes.LowerOn(floor));
        var (walls, lowers, floors) = (ShopStyle.Walls, ShopStyle.Lowers, ShopStyle.Floors);
        StoreyPaint? built = floor > 0 ? Shop.StoreyModels?.Paint(floor) : null;
        if (built is { } own)                                             // the first of each row is the storey as it was
        {
            (walls, lowers, floors) = ([.. walls], [.. lowers], [.. floors]);
            (walls[0].Name, walls[0].Color) = (Tr.Get("Duvar kâğıdı"), own.Paper);
            (lowers[0].First, lowers[0].Second) = (own.Panel, own.Rail);
            (floors[0].Name, floors[0].First, floors[0].Second) = (Tr.Get("Tahta"), own.Boards, Color.Lerp(own.Boards, Palette.Ink, 0.12f));
        }
        var sample = Sample(card);
        if (several) StoreyChip(card, floor);

        FinishRow wallRow = default, lowerRow = default, floorRow = default;
        var lowerPaints = new Image[lowers.Length];
        Button buy = null!;

        wallRow = Row(card, "Wall", Tr.Get("Duvar boyası"), 0, wall, [.. walls.Select(kind => (kind.Name, kind.Level))], i => Pick(i, tiles, lower),
            (tile, i, locked) => WallPreview(Tin(tile, Dimmed(walls[i].Color, locked)), walls[i].Color, i, locked));
        lowerRow = Row(card, "Lower", Tr.Get("Alt duvar"), 1, lower, [.. lowers.Select(kind => (kind.Name, kind.Level))], i => Pick(wall, tiles, i),
            (tile, i, locked) => lowerPaints[i] = LowerPreview(Slab(tile), lowers[i].First, lowers[i].Second, i, locked, plain: floor > 0 && i == 0));
        floorRow = Row(card, "Floor", Tr.Get("Zemin"), 2, tiles, [.. floors.Select(kind => (kind.Name, kind.Level))], i => Pick(wall, i, lower),
            (tile, i, locked) => FloorPreview(Slab(tile), floors[i].First, floors[i].Second, i, locked, planks: floor > 0 && i == 0));

        Fitted(CornerWords(card, "Hint", Tr.Get(several ? "Her kat ayrı boyanır. Alınan renk her katta ücretsiz" : "Rengi dene, beğenirsen al"), 27, Faded, new(Side, -802), new(Width - 2 * Side - 24, 34), Align.Center), 20);
        var cancel = UIBuild.Button("Cancel", card, Tr.Get("Vazgeç"), Palette.Cream, 36, Hud.CloseModal);
        UIBuild.Anchor(cancel.Rect, default, new(Side, 18), new(250, 94));
        buy = UIBuild.Button("Buy", card, "", Palette.Coral, 40, () => { if (Kept() || finishes.Buy(floor, wall, tiles, lower)) Hud.CloseModal(); });
        UIBuild.Anchor(buy.Rect, new(1, 0), new(-Side, 18), new(510, 94));
        buy.Node.Add(new MainButton());
        buy.Node.Add(new PurseWatch(Shop, Refresh));
        Dress();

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

    /// In a white frame, like a photograph.
    FinishSample? Sample(RectNode card)
    {
        const float rim = 8;
        var frame = Patch(card, "Sample", Color.White, Side, SampleTop, Width - 2 * Side, SampleHigh, 26);
        UIKit.Lift(frame.Get<Image>()!, CardLip, 3, 4, 0.15f);
        var box = Lay(UIBuild.Rect("Picture", frame), rim, rim, Width - 2 * (Side + rim), SampleHigh - 2 * rim);
        return Screen.Live ? FinishSample.Put(box, Catalog, Screen.Height / Hud.Board.Area.Height, Shop.CatCare.Met) : null;
    }

    /// Which storey the sample shows.
    static void StoreyChip(RectNode card, int floor)
    {
        var chip = Patch(card, "Storey", Lightened(ShopFloors.AllKeys[floor].Color, 0.25f), Side + 18, SampleTop + 18, 270, 48, 24);
        UIBuild.Stretch(Fitted(UIBuild.Text("Text", chip, ShopFloors.Heading(floor), 26, Palette.Ink), 18).Rect, 14, 14);
    }

    /// A tile for each finish of a kind, the chosen one in view.
    FinishRow Row(RectNode card, string name, string title, int order, int selected, (string Name, int Level)[] kinds, Action<int> pick, Action<RectNode, int, bool> preview)
    {
        var top = RowsTop + RowPitch * order;
        var heading = CornerWords(card, name + "Title", title, 32, Palette.Ink, new(Side, -top), new(380, 38));
        heading.Bold = true;
        var chosen = Fitted(CornerWords(card, name + "Name", "", 28, SoftInk, new(Width - Side - 410, -top), new(400, 38), Align.Right), 20);
        var row = ScrollRow(name + "Row", card, new(24, -top - 38), new(5 * Step, TileSize.Y + 4), kinds.Length * Step + 8, (selected + 0.5f) * Step, Step);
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
        var caption = Fitted(UIBuild.Text("Price", ring.Node, "", 28, Palette.Ink), 18);
        caption.Bold = true;
        UIBuild.Anchor(caption.Rect, BottomMiddle, new(0, 1), new(TileSize.X - 8, 32));
        var mark = UIBuild.Stretch(UIBuild.Rect("Chosen", ring.Node));
        Tick(mark, TileSize.X - 18, 18, 38);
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
        tile.Caption.Text = !open ? Tr.F("Seviye {0}", level) : shown && (owned || price < 1) ? Tr.Get("Seçili") : price < 1 ? Tr.Get("Ücretsiz") : owned ? Tr.Get("Sende ✓") : Money.Whole(price);
        tile.Caption.Color = shown ? Color.White : !open ? Faded : owned || price < 1 ? MoneyIn : Palette.Ink;
    }
}
