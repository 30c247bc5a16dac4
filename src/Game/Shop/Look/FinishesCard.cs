using static Pennyway.CardKit;
using static Pennyway.FinishPreviews;

namespace Pennyway;

/// The walls-and-floor card: a large sample, and below it paints in tins, lower walls or floors, all of a kind at once.
/// Every tap shows the finish in the sample and in the shop beside the card; one button buys what is shown.
sealed class FinishesCard(Finishes finishes) : HudPart(finishes.Shop)
{
    const float Width = 880, High = 1000, Side = 30;
    const float SampleHigh = 304;
    const int InRow = 5;                                                  // tiles in a row, of which there are two
    static readonly Vector2 TileSize = new(150, 130), TileStep = new(162, 138);
    static readonly Color tin = Color.Hex("C3CBD6"), tinShade = Color.Hex("98A3B4");

    RectNode? shown;

    bool IsOpen => shown.Alive && shown == Hud.OpenCard;

    /// One finish on the card.
    readonly record struct FinishTile(Image Ring, RectNode Mark, Label Caption, Button Tap);

    /// All finishes of a kind, and the tab that shows them.
    readonly record struct FinishPage(Button Tab, RectNode Place, FinishTile[] Tiles);

    public void Show(StoreyLook? tried, Action? back)
    {
        finishes.Reset();
        var dim = Hud.OpenView();
        shown = dim;
        dim.Add(new WhenGone { Gone = () => { if (Shop.Alive && !IsOpen) finishes.Reset(); } });
        var card = Hud.CardAt(dim, new(0, 0.5f), new(Hud.SideInsets.Left + 50, 0), new(Width, High));
        Header(card, "paint", Tr.Get("Duvar ve zemin"), Palette.Coral);
        Hud.CloseThen(card, back);

        var (floor, several) = (finishes.Storey, Shop.OpenFloors > 1);
        var (wall, tiles, lower) = tried ?? finishes.LookOf(floor);
        var (walls, lowers, floors) = (ShopStyle.Walls, ShopStyle.Lowers, ShopStyle.Floors);
        StoreyPaint? built = floor > 0 ? Shop.StoreyModels?.Paint(floor) : null;
        if (built is { } own)                                             // the first of each kind is the storey as it was
        {
            (walls, lowers, floors) = ([.. walls], [.. lowers], [.. floors]);
            (walls[0].Name, walls[0].Color) = (Tr.Get("Duvar kâğıdı"), own.Paper);
            (lowers[0].First, lowers[0].Second) = (own.Panel, own.Rail);
            (floors[0].Name, floors[0].First, floors[0].Second) = (Tr.Get("Tahta"), own.Boards, Color.Lerp(own.Boards, Palette.Ink, 0.12f));
        }
        var rows = UIBuild.Stretch(Column(card, 12), Side, Side, 18, 134);
        var sample = Sample(rows, several ? floor : null, out var chosen);
        var tabs = Sized(Row(rows, 10), 0, 66);
        var shelf = Room(rows, 0, 2 * TileStep.Y);

        FinishPage[] pages = [];
        var open = FirstPage();
        var lowerPaints = new Image[lowers.Length];
        Button buy = null!;

        pages =
        [
            Page("Wall", Tr.Get("Duvar boyası"), [.. walls.Select(kind => (kind.Name, kind.Level))], i => Pick(i, tiles, lower),
                (tile, i, locked) => WallPreview(Tin(tile, Dimmed(walls[i].Color, locked)), walls[i].Color, i, locked)),
            Page("Lower", Tr.Get("Alt duvar"), [.. lowers.Select(kind => (kind.Name, kind.Level))], i => Pick(wall, tiles, i),
                (tile, i, locked) => lowerPaints[i] = LowerPreview(Slab(tile), lowers[i].First, lowers[i].Second, i, locked, plain: floor > 0 && i == 0)),
            Page("Floor", Tr.Get("Zemin"), [.. floors.Select(kind => (kind.Name, kind.Level))], i => Pick(wall, i, lower),
                (tile, i, locked) => FloorPreview(Slab(tile), floors[i].First, floors[i].Second, i, locked, planks: floor > 0 && i == 0)),
        ];

        Sized(Line(rows, Tr.Get(several ? "Her kat ayrı boyanır. Alınan renk her katta ücretsiz" : "Rengi dene, beğenirsen al"), 32, SoftInk, Align.Center).Rect, 0, 44);
        var answers = Sized(Row(rows, 20), 0, 0);
        Act(answers, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 250, 0, Leave, 38);
        buy = Act(answers, "Buy", "", Palette.Coral, 0, 0, Keep, 42);
        buy.Node.Add(new MainButton());
        buy.Node.Add(new PurseWatch(Shop, Refresh));
        Dress();
        if (tried != null) finishes.Try(floor, wall, tiles, lower);

        void Leave()
        {
            Hud.CloseModal();
            back?.Invoke();
        }

        bool Kept() => (wall, tiles, lower) == (finishes.WallOn(floor), finishes.TilesOn(floor), finishes.LowerOn(floor));

        void Keep()
        {
            if (Kept() || finishes.Buy(floor, wall, tiles, lower)) Hud.CloseModal();
        }

        int FirstPage()                                                   // with what is tried
        {
            if (tried == null || wall != finishes.WallOn(floor)) return 0;
            return lower != finishes.LowerOn(floor) ? 1 : 2;
        }

        FinishPage Page(string name, string title, (string Name, int Level)[] kinds, Action<int> pick, Action<RectNode, int, bool> preview)
        {
            var place = UIBuild.Stretch(UIBuild.Rect(name + "Page", shelf));
            var number = tabs.Children.Count;
            var tab = Tab(tabs, name, title, () =>
            {
                open = number;
                Refresh();
            });
            Filling(tab.Rect);
            return new(tab, place, Tiles(place, kinds, pick, preview));
        }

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
            string[] names = [walls[wall].Name, lowers[lower].Name, floors[tiles].Name];
            chosen.Text = names[open];
            foreach (var (i, page) in pages.Index())
            {
                page.Place.Active = i == open;
                UIKit.SetTab(page.Tab, i == open);
            }
            for (var i = 0; i < walls.Length; i++)
                TileState(pages[0].Tiles[i], i == wall, finishes.OwnsWall(i), walls[i].Level, walls[i].Price);
            for (var i = 0; i < floors.Length; i++)
                TileState(pages[2].Tiles[i], i == tiles, finishes.OwnsTiles(i), floors[i].Level, floors[i].Price);
            for (var i = 0; i < lowers.Length; i++)
            {
                TileState(pages[1].Tiles[i], i == lower, finishes.OwnsLower(i), lowers[i].Level, lowers[i].Price);
                lowerPaints[i].Color = Dimmed(walls[wall].Color, Locked(lowers[i].Level));
            }
            var cost = Kept() ? 0 : finishes.Cost(wall, tiles, lower);
            UIBuild.SetLabel(buy, cost == 0 ? Tr.Get("Tamam") : Tr.F("Al · {0}", Money.Whole(cost)));
            var payable = Shop.Purse.CanAfford(cost) ? Palette.Coral : Palette.Disabled;
            UIBuild.SetColour(buy, cost == 0 ? Palette.Cream : payable);
        }
    }

    /// In a white frame, like a photograph, with the name of what was chosen. `floor`: the storey that it shows, where there are several.
    FinishSample? Sample(RectNode rows, int? floor, out Label chosen)
    {
        const float rim = 8, wide = Width - 2 * Side - 12;
        var frame = Patch(rows, "Sample", Color.White, wide, SampleHigh, 26);
        UIKit.Lift(frame.Get<Image>()!, CardLip, 3, 4, 0.15f);
        var box = Lay(UIBuild.Rect("Picture", frame), rim, rim, wide - 2 * rim, SampleHigh - 2 * rim);
        if (floor is { } storey)
        {
            var chip = Patch(frame, "Storey", Lightened(ShopFloors.AllKeys[storey].Color, 0.25f), 18, 18, 290, 50, 25);
            UIBuild.Stretch(Fitted(UIBuild.Text("Text", chip, ShopFloors.Heading(storey), 28, Palette.Ink), 18).Rect, 14, 14);
        }
        var name = Patch(frame, "Name", Palette.Cream, wide - 18 - 330, 18, 330, 50, 25);
        chosen = Fitted(UIBuild.Text("Text", name, "", 30, Palette.Ink), 20);
        chosen.Bold = true;
        UIBuild.Stretch(chosen.Rect, 14, 14);
        return Screen.Live ? FinishSample.Put(box, Catalog, Screen.Height / Hud.Board.Area.Height, Shop.CatCare.Met) : null;
    }

    /// One for each finish of a kind; what one may have already lies in front.
    FinishTile[] Tiles(RectNode place, (string Name, int Level)[] kinds, Action<int> pick, Action<RectNode, int, bool> preview)
    {
        var all = new FinishTile[kinds.Length];
        foreach (var (order, i) in Enumerable.Range(0, kinds.Length).OrderBy(i => kinds[i].Level).Index())
        {
            all[i] = Tile(place, order, kinds[i].Name, kinds[i].Level, () => pick(i), out var plate);
            preview(plate, i, Locked(kinds[i].Level));
        }
        return all;
    }

    bool Locked(int level) => Shop.Progress.Level < level;

    FinishTile Tile(RectNode row, int order, string name, int level, Action pick, out RectNode plate)
    {
        var ring = Rounder(UIBuild.Panel("Swatch_" + name, row, Clear), 22);
        UIBuild.Anchor(ring.Rect, new(0, 1), new(order % InRow * TileStep.X + 6, -2 - order / InRow * TileStep.Y), TileSize);
        plate = Lay(UIBuild.Rect("Thing", ring.Node), 8, 6, TileSize.X - 16, 88);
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
        Patch(place, "Body", tin, left, deep / 2, wide, 76, 12);
        Oval(tinShade, 0);
        Oval(paint, 4);
        return Label(place, left, 28, wide, 50);

        void Oval(Color colour, float rim)
        {
            var oval = UIBuild.Rect("Rim", place).Add(new Image { Sprite = Pictures.Disc, Color = colour, TakesTouches = false });
            Lay(oval.Rect, left - 3 + rim, rim - 1, wide + 6 - 2 * rim, deep - 2 * rim + 2);
        }
    }

    /// A tile with a thick edge.
    static RectNode Slab(RectNode place)
    {
        const float wide = 118;
        var left = (TileSize.X - 16 - wide) / 2;
        Patch(place, "Edge", tinShade, left, 4, wide, 84, 10);
        return Label(place, left, 2, wide, 80);
    }

    static RectNode Label(RectNode place, float x, float y, float wide, float high)
    {
        var label = Lay(UIBuild.Rect("Picture", place), x, y, wide, high);
        label.Add(new ClipMask());
        return label;
    }

    void TileState(FinishTile tile, bool shown, bool owned, int level, int price)
    {
        var (open, mine) = (!Locked(level), owned || price < 1);
        tile.Ring.Color = shown ? GoodsShelf.Ring : Clear;
        tile.Mark.Active = shown;
        tile.Tap.Interactable = !shown && open;
        tile.Caption.Text = Caption();
        tile.Caption.Color = shown ? Color.White : Ink();

        string Caption()
        {
            if (!open) return Number(level);
            if (shown && mine) return Tr.Get("Seçili");
            if (price < 1) return Tr.Get("Ücretsiz");
            return owned ? Tr.Get("Sende ✓") : Money.Whole(price);
        }

        Color Ink()
        {
            if (!open) return Faded;
            return mine ? MoneyIn : Palette.Ink;
        }
    }
}
