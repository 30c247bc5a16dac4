/*
 * Runs the strip in which wallpaper and floor are tried on the current room before paying.
 * OpenStyles copies the room's style into wall and floor, and a tap on a tile changes one of them,
 * shows the pair on the stage and prices it. The strip then closes through CloseStyles, either
 * after home.BuyStyle succeeds or with the try dropped. While styles is alive, Refresh clears the
 * layer's other buttons and keeps the price up to date.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

// Tries wallpaper and floor on the room first; then they are bought or dropped.
partial class HomeLayer
{
    const float StyleHeight = 342;
    /// <summary>
    /// The tile's width of 218 and a gap of 10.
    /// </summary>
    const float TileStep = 228;
    const float TileWidth = 218;
    const float TileHeight = 214;
    const float ButtonsWidth = 420;                                       // wide, beside the tiles

    /// <summary>
    /// A living styles node is what marks the try as running; Refresh, Back and FreeFrom go by it.
    /// </summary>
    RectNode? styles, styleRow;
    Button? styleBuy;
    bool showsFloors;                                                     // floors show, else walls
    /// <summary>
    /// Indices into ShopStyle.Walls and ShopStyle.Floors of what is being tried, which may differ
    /// from what the room has.
    /// </summary>
    int wall, floor;

    void OpenStyles()
    {
        if (Stage.Gliding) return;
        Stage.Hands.Choose(null);
        // Holds for as long as the strip is open; CloseStyles must set it back.
        Stage.Fingers.LookOnly = true;
        var style = Flat.Style(Stage.Room);
        (wall, floor) = (style.wall, style.floor);
        styles = UIKit.Dock(layer).Rect;
        styles.Name = "HomeTry";
        (styles.AnchorMin, styles.AnchorMax, styles.Pivot) = (default, new(1, 0), default);
        Tween.Value(StyleHeight + 14, 0, 0.28f, Sink).Ease(Ease.OutCubic).Real().With(styles);
        // Puts the strip out of sight at once: sunk by 356, its top edge lies at 14 + 342 - 356 =
        // 0, the lower edge of the layer.
        Sink(StyleHeight + 14);
        styleBuy = UIBuild.Button("HomeTryBuy", styles, "", Palette.Mint, 40, () =>
        {
            if (home.BuyStyle(wall, floor)) CloseStyles(keep: true);
        });
        UIBuild.Anchor(styleBuy.Rect, Vector2.One, new(-20, -18), new(400, 160));
        var cancel = UIBuild.Button("HomeTryCancel", styles, Tr.Get("Vazgeç"), Palette.Cream, 38, () => CloseStyles(keep: false));
        UIBuild.Anchor(cancel.Rect, new(1, 0), new(-20, 20), new(400, 116));
        Voice?.ModalOpen();
        ShowStyles(false);
        // Also gives the buy button its text, since Refresh calls PriceStyle while the strip is
        // alive.
        Refresh();
    }

    // How far it has come up.
    void Sink(float by)
    {
        if (!styles.Alive) return;
        styles.OffsetMin = new(14, 14 - by);
        styles.OffsetMax = new(-14, 14 + StyleHeight - by);
    }

    void CloseStyles(bool keep)
    {
        // Hide calls this whether or not the strip is open, so without one nothing happens. The
        // field is cleared before Refresh below, which would otherwise take the try as still
        // running.
        if (styles.IfAlive is not { } strip) return;
        styles = null;
        strip.Destroy();
        Stage.Fingers.LookOnly = false;
        if (!keep) Stage.Restyle();
        Voice?.ModalClose();
        Refresh();
    }

    // Tabs and tiles of walls or floors.
    void ShowStyles(bool ofFloors)
    {
        showsFloors = ofFloors;
        styleRow.IfAlive?.Destroy();
        styleRow = UIBuild.Stretch(UIBuild.Rect("Styles", styles));
        // First among the strip's children, as at the first build the two buttons are already
        // there.
        styleRow.Index = 0;
        // For a layer 1900 wide, 1420 remain, which hold 6 tiles: 1368.
        float room = MathF.Floor((layer!.Area.Width - 60 - ButtonsWidth) / TileStep) * TileStep;      // whole tiles
        var heads = UIBuild.Anchor(Row(styleRow, 10), TopLeft, new(18, -10), new(room, 66));
        foreach (var which in (bool[])[false, true]) StyleTab(heads, which);
        Line(heads, Tr.Get("Rengi dene, beğenirsen al"), 34, Faded);

        int count = showsFloors ? ShopStyle.Floors.Length : ShopStyle.Walls.Length;
        int pick = showsFloors ? floor : wall;
        var place = new Vector2(room, TileHeight + 10);
        // The picked tile's middle is passed along, for index 3 at 3.5 × 228 = 798, because the
        // row is built anew after each tap.
        var content = ScrollRow("HomeTryRow", styleRow, new(18, -84), place, count * TileStep, (pick + 0.5f) * TileStep, TileStep);
        for (int i = 0; i < count; i++) StyleTile(content, i, i == pick);
    }

    void StyleTab(RectNode heads, bool ofFloors)
    {
        var tab = UIKit.Tab(heads, Tr.Get(ofFloors ? "Zemin" : "Duvar kâğıdı"), showsFloors == ofFloors, () =>
        {
            Voice?.Click();
            ShowStyles(ofFloors);
        });
        Sized(tab.Rect, 310, 0);
    }

    void PriceStyle()
    {
        var cost = home.StyleCost(wall, floor);
        // Nothing to pay for the pair: the button only confirms, yet still goes through
        // home.BuyStyle.
        if (cost < 1)
        {
            UIBuild.SetLabel(styleBuy, Tr.Get("Tamam"));
            UIBuild.SetColor(styleBuy, Palette.Mint);
            return;
        }
        UIBuild.SetLabel(styleBuy, Tr.F("Al · {0}", Money.Whole(cost)));
        UIBuild.SetColor(styleBuy, Shop.Purse.CanAfford(cost) ? Palette.Coral : Palette.Disabled);
    }

    void StyleTile(RectNode content, int index, bool picked)
    {
        var (name, price) = showsFloors
            ? (ShopStyle.Floors[index].Name, ShopStyle.Floors[index].Price)
            : (ShopStyle.Walls[index].Name, ShopStyle.Walls[index].Price);
        bool owned = showsFloors ? Flat.OwnsFloor(Stage.Room, index) : Flat.OwnsWall(Stage.Room, index);
        var tile = UIBuild.Panel("HomeTry_" + Number(index), content, picked ? Palette.Ink : CardLip);
        UIBuild.Anchor(Rounder(tile, 24).Rect, TopLeft, new(4 + TileStep * index, -4), new(TileWidth, TileHeight));
        // Takes no raycasts, so that taps reach the tile beneath, which carries the button.
        var face = Rounder(UIBuild.Panel("Face", tile.Node, Color.White, raycast: false), 19);
        UIBuild.Stretch(face.Rect, 7, 7, 12, 7);
        var column = UIBuild.Stretch(Column(face.Node, 0, Align.Center), 8, 8, 2, 8);
        var plate = Space(column, TileWidth - 30, 74);
        plate.Add(new ClipMask());
        if (showsFloors)
            FinishPreviews.FloorPreview(plate, ShopStyle.Floors[index].First, ShopStyle.Floors[index].Second, index, locked: false);
        else FinishPreviews.WallPreview(plate, ShopStyle.Walls[index].Color, index, locked: false);
        var called = Line(column, name, LetterSize, align: Align.Center);
        called.LineSpacing = -26;
        Filling(called.Rect);
        OneLine(column, Told(picked, owned, price), LetterSize, picked ? MoneyIn : Faded, Align.Center);
        tile.Node.Add(new Button { Target = tile, Tinted = false, Clicked = () => Try(index) });
        tile.Node.Add(new PressBounce { Face = face.Rect });
    }

    static string Told(bool picked, bool owned, int price)
    {
        // Comes first, so a picked style that isn't owned still shows its price; only the colours
        // mark it as picked.
        if (!owned) return Money.Whole(Flat.StylePrice(price));
        return Tr.Get(picked ? "Seçili" : "Sende ✓");
    }

    void Try(int index)
    {
        // The other index stays, so a wallpaper and a floor can be tried and bought together.
        if (showsFloors) floor = index;
        else wall = index;
        Stage.TryStyle(wall, floor);
        ShowStyles(showsFloors);
        PriceStyle();
    }
}
