using static Pennyway.CardKit;
using static Pennyway.ListKit;
using static Pennyway.FinishPreviews;

namespace Pennyway;

/// The walls-and-floor card: every tap shows the finish in the shop behind it, one button buys what is shown.
sealed class FinishesCard(Finishes finishes) : HudPart(finishes.Shop)
{
    const float Step = 158;                                               // five whole tiles in a row
    static readonly Vector2 TileSize = new(150, 158);

    RectNode? shown;

    bool IsOpen => shown.Alive && shown == Hud.OpenCard;

    /// One finish on the card.
    readonly record struct FinishTile(Image Swatch, Label Caption, Button Tap);

    public void Show()
    {
        finishes.Reset();
        var dim = Hud.OpenDim(LightDim);
        shown = dim;
        dim.Add(new WhenGone { Gone = () => { if (Shop.Alive && !IsOpen) finishes.Reset(); } });
        var card = Hud.CardAt(dim, new(0, 0.5f), new(Hud.SideInsets.Left + 24, 0), new(860, 944));
        Hud.Close(card);

        var (floor, several) = (finishes.Storey, Shop.OpenFloors > 1);
        CornerWords(card, "Title", Tr.Get("Duvar ve zemin"), 46, Palette.Ink, new(30, -16), new(several ? 400 : 680, 62));
        if (several) StoreyChip(card, floor);

        var (wall, tiles, lower) = (finishes.WallOn(floor), finishes.TilesOn(floor), finishes.LowerOn(floor));
        var (walls, lowers, floors) = (ShopStyle.Walls, ShopStyle.Lowers, ShopStyle.Floors);
        if (floor > 0 && Shop.StoreyModels is { } models)
        {
            var built = models.Paint(floor);                              // the first of each row is the storey as it was
            (walls, lowers, floors) = ([.. walls], [.. lowers], [.. floors]);
            (walls[0].Name, walls[0].Color) = (Tr.Get("Duvar kâğıdı"), built.Paper);
            (lowers[0].First, lowers[0].Second) = (built.Panel, built.Rail);
            (floors[0].Name, floors[0].First, floors[0].Second) = (Tr.Get("Tahta"), built.Boards, Color.Lerp(built.Boards, Palette.Ink, 0.12f));
        }
        FinishTile[] wallTiles = [], lowerTiles = [], floorTiles = [];
        var lowerPaints = new Image[lowers.Length];
        Button buy = null!;

        wallTiles = Row(card, "Wall", Tr.Get("Duvar boyası"), -84, wall, [.. walls.Select(kind => (kind.Name, kind.Level))], i => Pick(i, tiles, lower),
            (plate, i, locked) => WallPreview(plate, walls[i].Color, i, locked));
        lowerTiles = Row(card, "Lower", Tr.Get("Alt duvar"), -292, lower, [.. lowers.Select(kind => (kind.Name, kind.Level))], i => Pick(wall, tiles, i),
            (plate, i, locked) => lowerPaints[i] = LowerPreview(plate, lowers[i].First, lowers[i].Second, i, locked, plain: floor > 0 && i == 0));
        floorTiles = Row(card, "Floor", Tr.Get("Zemin"), -500, tiles, [.. floors.Select(kind => (kind.Name, kind.Level))], i => Pick(wall, i, lower),
            (plate, i, locked) => FloorPreview(plate, floors[i].First, floors[i].Second, i, locked, planks: floor > 0 && i == 0));

        CornerWords(card, "TryFree", Tr.Get("Rengi dene, beğenirsen al"), 28, Faded, new(30, -710), new(800, 36));
        if (several) CornerWords(card, "EachFloor", Tr.Get("Her kat ayrı boyanır · alınan renk her katta ücretsiz"), 26, Faded, new(30, -744), new(800, 34));
        var cancel = UIBuild.Button("Cancel", card, Tr.Get("Vazgeç"), Palette.Cream, 36, Hud.CloseModal);
        UIBuild.Anchor(cancel.Rect, default, new(30, 24), new(260, 104));
        buy = UIBuild.Button("Buy", card, "", Palette.Coral, 38, () => { if (Kept() || finishes.Buy(floor, wall, tiles, lower)) Hud.CloseModal(); });
        UIBuild.Anchor(buy.Rect, new(1, 0), new(-30, 24), new(400, 104));
        buy.Node.Add(new PurseWatch(Shop, Refresh));

        bool Kept() => (wall, tiles, lower) == (finishes.WallOn(floor), finishes.TilesOn(floor), finishes.LowerOn(floor));

        void Pick(int newWall, int newTiles, int newLower)
        {
            (wall, tiles, lower) = (newWall, newTiles, newLower);
            Shop.Sounds.Click();
            finishes.Try(floor, wall, tiles, lower);
            Refresh();
        }

        void Refresh()
        {
            for (var i = 0; i < walls.Length; i++) TileState(wallTiles[i], i == wall, finishes.OwnsWall(i), walls[i].Level, walls[i].Price);
            for (var i = 0; i < floors.Length; i++) TileState(floorTiles[i], i == tiles, finishes.OwnsTiles(i), floors[i].Level, floors[i].Price);
            for (var i = 0; i < lowers.Length; i++)
            {
                TileState(lowerTiles[i], i == lower, finishes.OwnsLower(i), lowers[i].Level, lowers[i].Price);
                lowerPaints[i].Color = Dimmed(walls[wall].Color, Locked(lowers[i].Level));
            }
            var cost = Kept() ? 0 : finishes.Cost(wall, tiles, lower);
            UIBuild.SetLabel(buy, cost == 0 ? Tr.Get("Tamam") : Tr.F("Al · {0}", Money.Whole(cost)));
            UIBuild.SetColour(buy, cost == 0 ? Palette.Mint : Shop.CanAfford(cost) ? Palette.Coral : Palette.Disabled);
        }
    }

    static void StoreyChip(RectNode card, int floor)
    {
        var chip = UIBuild.Panel("Storey", card, Lightened(ShopFloors.AllKeys[floor].Color, 0.25f), raycast: false);
        UIBuild.Anchor(chip.Rect, Vector2.One, new(-96, -22), new(300, 56));
        UIBuild.Stretch(UIBuild.Text("Text", chip.Node, ShopFloors.Heading(floor), 28, Palette.Ink).Rect, 12, 12);
    }

    /// A tile for each finish of a kind, the chosen one in view.
    FinishTile[] Row(RectNode card, string name, string title, float top, int selected, (string Name, int Level)[] kinds, Action<int> pick, Action<Node, int, bool> preview)
    {
        CornerWords(card, name + "Title", title, 34, Palette.Ink, new(30, top), new(792, 42));
        var row = ScrollRow(name + "Row", card, new(24, top - 40), new(5 * Step, 166), kinds.Length * Step + 8, (selected + 0.5f) * Step, Step);
        var all = new FinishTile[kinds.Length];
        for (var i = 0; i < all.Length; i++)
        {
            var index = i;
            all[i] = Tile(row, i, kinds[i].Name, kinds[i].Level, () => pick(index), out var plate);
            preview(plate, i, Locked(kinds[i].Level));
        }
        return all;
    }

    bool Locked(int level) => Shop.Progress.Level < level;

    FinishTile Tile(RectNode row, int order, string name, int level, Action pick, out Node plate)
    {
        var locked = Locked(level);
        var swatch = Rounder(UIBuild.Panel("Swatch_" + name, row, CardLip), 24);
        UIBuild.Anchor(swatch.Rect, new(0, 1), new(order * Step + 4, -4), TileSize);
        var face = Rounder(UIBuild.Panel("Face", swatch.Node, Color.White, raycast: false), 19);
        UIBuild.Stretch(face.Rect, 6, 6, 10, 6);
        var picture = UIBuild.Anchor(UIBuild.Rect("Picture", face.Node), new(0.5f, 1), new(0, -7), new(124, 58));
        picture.Add(new ClipMask());
        plate = picture;
        var label = UIBuild.Text("Name", face.Node, name, 24, locked ? Faded : Palette.Ink);
        UIBuild.Anchor(label.Rect, new(0.5f, 0), new(0, 27), new(130, 48));
        Wrapped(label, 18, 24, -20);
        var caption = UIBuild.Text("Price", face.Node, "", 23, Faded);
        UIBuild.Anchor(caption.Rect, new(0.5f, 0), new(0, 4), new(130, 27));
        var tap = swatch.Node.Add(new Button { Target = swatch, Tinted = false, Interactable = !locked, Clicked = pick });
        swatch.Rect.Scale = default;
        swatch.Rect.ScaleTo(1, 0.25f).Ease(Ease.OutBack).Delay(0.08f + 0.035f * Math.Min(order, 8)).Real().With(swatch.Rect);
        return new(swatch, caption, tap);
    }

    void TileState(FinishTile tile, bool shown, bool owned, int level, int price)
    {
        var open = !Locked(level);
        tile.Swatch.Color = shown ? Palette.Ink : CardLip;
        tile.Tap.Interactable = !shown && open;
        tile.Caption.Text = !open ? Tr.F("Seviye {0}", level)
            : shown && (owned || price < 1) ? Tr.Get("Seçili")
            : price < 1 ? Tr.Get("Ücretsiz")
            : owned ? Tr.Get("Sende ✓") : Money.Whole(price);
        tile.Caption.Color = shown ? Palette.Coral : Faded;
    }
}
