/*
 * Builds the tiles of one page and keeps their look up to date. Tiles runs once for each page
 * while the card is built: it places the tiles by level, lets the page draw on each plate and
 * routes taps to the page's pick or to a refusal. Captions, rings and colours are left blank
 * there; TileState fills them at every Refresh of the card. Tin and Slab make the object that a
 * preview is drawn on and answer its clipped label.
 */
using static Pennyway.CardKit;

namespace Pennyway;

// The card's tiles: tins of paint and slabs of floor or lower wall.
partial class FinishChoice
{
    const int TilesInRow = 5;                                             // tiles in a row, of which there are two
    static readonly Vector2 tileSize = new(150, 130), tileStep = new(162, 138);
    static readonly Color tin = Color.Hex("C3CBD6"), tinShade = Color.Hex("98A3B4");

    // One finish on the card.
    readonly record struct FinishTile(Image Ring, RectNode Mark, Label Caption, Button Tap);

    // Makes a tile for each finish of a kind; those that the player may have already lie in front.
    FinishTile[] Tiles(RectNode place, (string Name, int Level)[] kinds, Action<int> pick, Action<RectNode, int, bool> preview)
    {
        // Filled by the index in `kinds`, not by the place on the shelf, because Refresh looks
        // tiles up by that index. Levels 1, 3, 1 lie in the order 0, 2, 1, yet all[1] is still the
        // second kind. Kinds of equal level keep their order, as OrderBy is stable.
        var all = new FinishTile[kinds.Length];
        foreach (var (order, i) in Enumerable.Range(0, kinds.Length).OrderBy(i => kinds[i].Level).Index())
        {
            all[i] = Tile(place, order, kinds[i].Name, kinds[i].Level, Tapped, out var plate);
            preview(plate, i, Locked(kinds[i].Level));

            void Tapped()
            {
                if (Locked(kinds[i].Level)) Hud.Refuse(Tr.F("Ustalık {0} ister", kinds[i].Level));
                else pick(i);
            }
        }
        return all;
    }

    /// <summary>
    /// A level that has just been reached is open: only a lower one locks.
    /// </summary>
    bool Locked(int level) => Shop.Progress.Level < level;

    FinishTile Tile(RectNode row, int order, string name, int level, Action pick, out RectNode plate)
    {
        var ring = Rounder(UIBuild.Panel("Swatch_" + name, row, Clear), 22);
        // Whole-number division picks the row: order 7 is column 2 of row 1, so x is 2 * 162 + 6 =
        // 330 and y is -2 - 138 = -140.
        UIBuild.Anchor(ring.Rect, new(0, 1), new(order % TilesInRow * tileStep.X + 6, -2 - order / TilesInRow * tileStep.Y), tileSize);
        plate = Lay(UIBuild.Rect("Thing", ring.Node), 8, 6, tileSize.X - 16, 88);
        var foot = UIBuild.Anchor(Row(ring.Node, 4, Align.Center), BottomMiddle, new(0, 1), new(tileSize.X - 20, 35));
        if (Locked(level)) Picture(foot, Catalog.Icon("lock"), 34);
        var caption = Line(foot, "", 30, null, Align.Center);
        caption.Bold = true;
        var mark = UIBuild.Stretch(UIBuild.Rect("Chosen", ring.Node));
        Tick(mark, tileSize.X - 18, 18, 42);
        var tap = ring.Node.Add(new Button { Target = ring, Tinted = false, Clicked = pick });
        // Starts at nothing and pops up, each tile a little after the one before; from the ninth
        // on the delay stays at 0.36.
        ring.Rect.Scale = default;
        ring.Rect.ScaleTo(1, 0.25f).Ease(Ease.OutBack).Delay(0.08f + 0.035f * Math.Min(order, 8)).Real().With(ring.Rect);
        return new(ring, mark, caption, tap);
    }

    // An open tin, full of its paint. Answers the label.
    static RectNode Tin(RectNode place, Color paint)
    {
        const float width = 100, depth = 24;
        var left = (tileSize.X - 16 - width) / 2;
        // The body begins at half the oval's depth, so the ovals drawn after it hide its straight
        // upper edge. The second oval lies 4 further in on each side, which leaves the first as a
        // rim.
        PatchAt(place, "Body", tin, left, depth / 2, width, 76, 12);
        Oval(tinShade, 0);
        Oval(paint, 4);
        return Label(place, left, 28, width, 50);

        void Oval(Color color, float rim)
        {
            var oval = UIBuild.Rect("Rim", place).Add(new Image { Sprite = Pictures.Disc, Color = color, TakesTouches = false });
            Lay(oval.Rect, left - 3 + rim, rim - 1, width + 6 - 2 * rim, depth - 2 * rim + 2);
        }
    }

    // A tile with a thick edge.
    static RectNode Slab(RectNode place)
    {
        const float width = 118;
        var left = (tileSize.X - 16 - width) / 2;
        // The edge ends at 88 and the label over it at 82, so a strip of the edge stays in sight.
        PatchAt(place, "Edge", tinShade, left, 4, width, 84, 10);
        return Label(place, left, 2, width, 80);
    }

    static RectNode Label(RectNode place, float x, float y, float width, float height)
    {
        var label = Lay(UIBuild.Rect("Picture", place), x, y, width, height);
        // Previews may draw past the label, as the slanted planks of a herringbone do; the mask
        // cuts them off.
        label.Add(new ClipMask());
        return label;
    }

    /// <summary>
    /// Something free counts as the player's own. The tile that is shown can't be tapped again, so
    /// a pick is always a change.
    /// </summary>
    void TileState(FinishTile tile, bool shown, bool owned, int level, int price)
    {
        var (open, mine) = (!Locked(level), owned || price < 1);
        tile.Ring.Color = shown ? GoodsShelf.Ring : Clear;
        tile.Mark.Active = shown;
        tile.Tap.Interactable = !shown;
        tile.Caption.Text = Caption();
        tile.Caption.Color = shown ? Color.White : Ink();

        // The order matters: a locked kind gives its level whatever else is true, and one that is
        // shown but not yet bought still gives its price. A free kind reads as free even if owned,
        // unless it is the one shown.
        string Caption()
        {
            if (!open) return Number(level);
            if (shown && mine) return Tr.Get("Seçili");
            if (price < 1) return Tr.Get("Bedava");
            return owned ? Tr.Get("Sende ✓") : Money.Whole(price);
        }

        Color Ink()
        {
            if (!open) return Faded;
            return mine ? MoneyIn : Palette.Ink;
        }
    }
}
