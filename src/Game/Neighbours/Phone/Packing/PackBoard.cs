/*
 * Runs a card on which a parcel is packed by hand. Show builds everything anew around a fresh
 * PackBox, which alone knows what lies in which cell. A touched piece calls Follow, Drop or Tap;
 * one that finds a place goes through LayDown, and the last of these ends in Finish, as does the
 * quick button. Finish plays the closing scene unless the result is Quick, and Close then hands
 * the result to the caller's callback. Places are counted from the card's upper left corner with y
 * downwards, and y is negated only where it is written to Anchored.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>How an order was packed. Quick: without the player. Tidy: everything lay well at the first try.</summary>
public enum PackResult { Quick, ByHand, Tidy }

/// <summary>A parcel to fill: goods are dragged from the tray into the open box, or tapped. Whatever finds no place jumps back.</summary>
sealed class PackBoard(ShopDirector shop) : HudPart(shop)
{
    const float Cell = 148;                                               // canvas units
    const float DropsWithin = 1.5f;                                       // cells to the place where it drops
    const float BeyondEdge = 0.4f;                                        // cells outside that still count
    const float TrayX = 50;                                               // canvas units
    const float TrayY = 146;                                              // canvas units
    const float TrayWidth = 730;                                          // canvas units
    const float TrayHeight = 770;                                         // canvas units
    const float BoxMiddleX = 1240;                                        // canvas units from the card's left
    const float BoxMiddleY = 480;                                         // canvas units from its top to the box's middle
    const float LargestScale = 1.4f;                                      // of a thing's size in the box, while it lies in the tray
    const float OverFinger = 30;                                          // canvas units that a thing floats over it
    const float GuestHeight = 190;                                        // canvas units
    const float GuestSize = 212;                                          // canvas units
    const float CatSize = 132;                                            // canvas units
    const float CatAside = 60;                                            // canvas units from the box's right end

    static readonly Color cells = new(0.18f, 0.1f, 0.08f, 0.13f);
    static readonly Color tissue = Color.Hex("F6B7C4");

    Color cardboard, rim, inside, tape;

    PackBox box = null!;
    RectNode? face;
    RectNode field = null!, back = null!, bonus = null!, landing = null!;
    Label bonusText = null!;
    Button quick = null!;
    Action<PackResult> done = null!;
    Vector2 cellsAt;                                                      // of the cells, from the card's upper left
    RegularDefinition? waits;                                             // who gets it
    CardNeighbour? neighbour;
    RectNode? cat;
    int bounced, inRow;
    bool finished;

    /// <summary>
    /// Being alive isn't enough: the HUD's open card must hold the board's parent, so that Close
    /// doesn't shut another card that has taken its place.
    /// </summary>
    public bool IsOpen => face is { Alive: true } && Hud.OpenCard is { } card && card.Children.Contains(face.Parent!);

    /// <summary>Opens the board. A present's box is pink, a parcel's brown.</summary>
    public void Show(string title, List<PackItem> items, Action<PackResult> done, bool gift = false, RegularDefinition? waits = null)
    {
        this.waits = waits;
        (cardboard, rim, inside, tape) = gift
            ? (Color.Hex("F6B7C4"), Color.Hex("C96E88"), Color.Hex("DD8FA3"), Palette.Cream)
            : (Color.Hex("D9A86C"), Color.Hex("9A6C40"), Color.Hex("B5824E"), Color.Hex("F0D9A8"));
        (this.done, bounced, inRow, finished) = (done, 0, 0, false);
        // Must come before the drawing, as the number of rows sets the box's size. The box may
        // also have merged the goods by kind, so everything after this reads box.Items and not the
        // given list.
        box = new(items);
        face = Hud.OpenModal(new(1700, 960));
        Header(face, gift ? "gift" : "parcel", title, gift ? Palette.Coral : Palette.Mustard);
        DrawTray();
        DrawBox();
        landing = PatchAt(face, "Landing", Color.White.With(0.38f), 0, 0, Cell, Cell, 22);
        landing.Active = false;
        // Made after the landing mark so that goods lie over it, and stretched over the whole card
        // so that a piece's place needs no conversion.
        field = UIBuild.Stretch(UIBuild.Rect("Goods", face));
        LayOut();
        // The button keeps 76 units below the cells: 332 + 296 + 76 = 704 for two rows. Four rows
        // would give 852, so the cap of 822 keeps its lower end at 912 on the card of 960.
        float y = MathF.Min(cellsAt.Y + box.Rows * Cell + 76, 822);
        quick = ActAt(face, "Quick", Tr.Get("Hızlı paketle"), Palette.Cream, BoxMiddleX - 180, y, 360, 90, () => Finish(PackResult.Quick));
    }

    void DrawTray()
    {
        var tray = UIKit.Well(face);
        Lay(tray.Rect, TrayX, TrayY, TrayWidth, TrayHeight);
        Waiting(tray.Node, Tr.Get("Koliye sürükle ya da dokun"));
        // Begins 680 units down the tray; LayOut ends the goods' area at 670 to keep clear of it.
        bonus = PatchAt(tray.Node, "Bonus", Palette.Mustard, 30, TrayHeight - 90, TrayWidth - 60, 66);
        var promise = UIBuild.Stretch(Row(bonus, 12), 18, 18);
        Picture(promise, Catalog.Icon("star"), 50);
        // The factor is written out in the text, here and in Reward; OrderPacking.TidyTipFactor is
        // what the tip is multiplied by, so they must change together.
        bonusText = OneLine(promise, Tr.Get("Geri seken olmazsa bahşiş ×1,5"), 34);
    }

    // The neighbour says what to do, and claps for the parcel.
    void Waiting(Node tray, string help)
    {
        neighbour = null;
        if (waits == null)
        {
            Say(tray, help, PlainText, 20, 14, TrayWidth - 40, 56, SoftInk, Align.Center);
            return;
        }
        var ground = PatchAt(tray, "Waits", Plate, 16, 16, TrayWidth - 32, GuestHeight, 34);
        neighbour = CardNeighbour.Put(ground, 140, GuestHeight - GuestSize / 2, GuestSize);
        neighbour.Says(262, 36, 410, 106);
        neighbour.Show(waits, Mood.Content, help);
    }

    // No box without the cat: she looks over its rim and ducks when something comes.
    void Peep(float after)
    {
        if (!cat.Alive) return;
        // Only Y is replaced, and from constants, so a peep that breaks off another one can't make
        // her drift. A box of most rows stands higher on the card, so she shows less of herself
        // there.
        var up = cat.Anchored with { Y = box.Rows < PackBox.MostRows ? 44 : 4 };
        cat.StopTweens();
        cat.Anchored = up with { Y = -70 };
        cat.SlideTo(up, 0.35f).Ease(Ease.OutBack).Delay(after).Real().With(cat);
    }

    void DrawBox()
    {
        float width = PackBox.Columns * Cell, height = box.Rows * Cell;
        cellsAt = new(BoxMiddleX - width / 2, BoxMiddleY - height / 2);
        Flap("FlapLeft", cardboard, cellsAt.X - 62, cellsAt.Y + 34, 60, height - 70);
        Flap("FlapRight", cardboard, cellsAt.X + width + 2, cellsAt.Y + 34, 60, height - 70);
        if (box.Rows < PackBox.MostRows) Flap("FlapTop", UIKit.Lighter(cardboard, 0.22f), cellsAt.X + 34, cellsAt.Y - 74, width - 68, 70);
        back = PatchAt(face!, "Box", cardboard, cellsAt.X - 28, cellsAt.Y - 28, width + 56, height + 56, 26);
        UIKit.Lift(back.Get<Image>(), rim, 4, 14, 0.3f);
        // Added before the tissue and the well so that both cover her when she ducks.
        cat = Picture("Cat", back, Catalog.Icon("cat"), TopLeft, new(width - CatAside, 0), CatSize).Rect;
        Peep(0.6f);
        // Eight strips, each 10 units wider than half a cell so that they overlap. i * 5 % 9 gives
        // 0, 5, 1, 6, 2, 7, 3, 8, an uneven edge that is the same each time.
        for (int i = 0; i < 2 * PackBox.Columns; i++)                     // tissue paper looks out over the rim
        {
            var color = i % 2 == 0 ? tissue : UIKit.Lighter(tissue, 0.45f);
            PatchAt(back, "Tissue", color, 24 + i * Cell / 2, -16 - i * 5 % 9, Cell / 2 + 10, 90, 34);
        }
        PatchAt(back, "Well", inside, 22, 22, width + 12, height + 12, 16);
        PatchAt(back, "Depth", cells, 22, 22, width + 12, 34, 16);
        // 35 less the box's margin of 28 puts each cell's picture 7 units inside its cell, just as
        // ShowLanding insets its mark.
        for (int x = 0; x < PackBox.Columns; x++)
            for (int y = 0; y < box.Rows; y++) PatchAt(back, "Cell", cells, 35 + x * Cell, 35 + y * Cell, Cell - 14, Cell - 14, 20);

        void Flap(string name, Color color, float x, float y, float w, float h)
        {
            var flap = PatchAt(face!, name, color, x, y, w, h, 12);
            UIKit.Lift(flap.Get<Image>(), rim, 3, 4, 0.2f);
        }
    }

    // Rows in the tray's middle, the largest pictures that fit.
    void LayOut()
    {
        const float gap = 16;
        const float rowWidth = TrayWidth - 52;
        float top = waits == null ? 76 : GuestHeight + 28;
        float height = TrayHeight - 100 - top;
        var size = LargestScale;
        var rows = Rows();
        // Shrinks in steps until the rows fit, breaking them anew each time because smaller
        // pictures fill a row differently. Eight single-cell goods without a guest: at 1.4 three
        // rows are 654 tall against 594, at 1.25 they take 587. Near 0.5 it stops, fitting or not.
        while (Tall(rows) > height && size > 0.5f)
        {
            size -= 0.05f;
            rows = Rows();
        }
        float y = TrayY + top + MathF.Max(0, height - Tall(rows)) / 2;
        int next = 0;
        foreach (var row in rows)
        {
            float x = TrayX + (TrayWidth - Wide(row)) / 2;
            float tall = row.Max(item => item.Rows) * size * Cell;
            foreach (var item in row)
            {
                ParcelPiece.Create(this, field, item, new(x + size * item.Columns * Cell / 2, y + tall / 2), Cell, size, next++);
                x += size * item.Columns * Cell + gap;
            }
            y += tall + gap;
        }

        List<List<PackItem>> Rows()
        {
            List<List<PackItem>> rows = [[]];
            foreach (var item in box.Items)
            {
                // The Count test keeps a thing that is too wide by itself from leaving an empty
                // row before it, whose Max would throw.
                if (rows[^1].Count > 0 && Wide([.. rows[^1], item]) > rowWidth) rows.Add([]);
                rows[^1].Add(item);
            }
            return rows;
        }

        float Wide(List<PackItem> row) => row.Sum(item => item.Columns) * size * Cell + (row.Count - 1) * gap;
        float Tall(List<List<PackItem>> rows) => rows.Sum(row => row.Max(item => item.Rows)) * size * Cell + (rows.Count - 1) * gap;
    }

    // Moves ------------------------------------------------------------------------------------------------------------------

    // Where a point of the screen lies on the board, from its upper left corner.
    Vector2 OnCard(Vector2 screen) => face!.FromScreen(screen, out var at) ? new(at.X - face.Area.X, face.Area.Max.Y - at.Y) : default;

    public void Follow(ParcelPiece piece, Vector2 finger)
    {
        if (finished) return;
        // Frees its cells as soon as it moves, and Drop relies on that: a piece that goes home is
        // then no longer held. Repeating it at each move changes nothing.
        box.Lift(piece.Item);
        piece.Place(OnCard(finger) - new Vector2(0, OverFinger));
        ShowLanding(piece);
    }

    // Shows the cells that a piece would drop into.
    void ShowLanding(ParcelPiece piece)
    {
        var place = IsOverBox(piece) ? box.Nearest(piece.Item, InCells(piece), DropsWithin) : null;
        landing.Active = place != null;
        if (place is not var (column, row)) return;
        float x = cellsAt.X + column * Cell + 7, y = cellsAt.Y + row * Cell + 7;
        Lay(landing, x, y, piece.Item.Columns * Cell - 14, piece.Item.Rows * Cell - 14);
    }

    /// <summary>
    /// A wide thing with its middle at (1240, 554) over four rows, whose cells begin at (944, 184),
    /// gives (2, 2.5): exactly column 1, row 2, as Nearest adds half the thing's size.
    /// </summary>
    Vector2 InCells(ParcelPiece piece) => (piece.Middle - cellsAt) / Cell;

    bool IsOverBox(ParcelPiece piece)
    {
        var at = InCells(piece);
        return at.X > -BeyondEdge && at.Y > -BeyondEdge && at.X < PackBox.Columns + BeyondEdge && at.Y < box.Rows + BeyondEdge;
    }

    public void OnLifted() => Voice?.Pickup();

    public void Drop(ParcelPiece piece)
    {
        landing.Active = false;
        if (finished) return;
        // Letting go outside the box costs nothing; only a drop over it without a free place near
        // enough counts as a bounce.
        if (!IsOverBox(piece)) piece.GoHome();
        else if (box.Nearest(piece.Item, InCells(piece), DropsWithin) is var (column, row))
        {
            box.Put(piece.Item, column, row);
            LayDown(piece);
        }
        else
        {
            bounced++;
            inRow = 0;
            if (bounced == 1) LoseBonus();
            Voice?.TakeBack();
            Shop.Haptics?.Play(HapticType.Warning);
            piece.GoHome();
        }
    }

    public void Tap(ParcelPiece piece)
    {
        if (finished || box.Holds(piece.Item)) return;
        // Takes the first free place instead of the nearest. A tap that finds none isn't counted
        // in bounced, so the bonus stays.
        if (box.Add(piece.Item))
        {
            LayDown(piece);
            return;
        }
        Voice?.TakeBack();
        Juice.Squash(piece.Node, 0.1f, 0.2f);
    }

    // Lets a piece settle into its cells.
    void LayDown(ParcelPiece piece)
    {
        if (box.CornerOf(piece.Item) is not var (column, row)) return;
        piece.Settle(cellsAt + Cell * new Vector2(column + piece.Item.Columns / 2f, row + piece.Item.Rows / 2f));
        // Ends a running punch at its rest position, so the next one doesn't start from a shifted
        // box.
        back.StopTweens(finish: true);
        back.PunchPosition(new(0, -9, 0), 0.24f, 7, 0.5f).Real().With(back);
        Peep(0.5f);
        Voice?.Place(piece.Item.Product.Sound, Math.Min(inRow, 5));
        Voice?.Bag();
        // inRow rises here, after the sound has used it: the first three placings in a row feel
        // light, from the fourth on medium. Moving a piece within the box counts too.
        Shop.Haptics?.Play(inRow++ < 3 ? HapticType.Light : HapticType.Medium);
        if (box.AllPacked) Finish(bounced == 0 ? PackResult.Tidy : PackResult.ByHand);
    }

    void LoseBonus()
    {
        bonus.Get<Image>()!.Color = Palette.Disabled;
        bonusText.Color = Palette.Ink.With(0.55f);
        bonus.PunchScale(new(-0.06f, -0.06f, 0), 0.2f, 5).Real().With(bonus);
    }

    // The end ------------------------------------------------------------------------------------------------------------------

    void Finish(PackResult result)
    {
        if (finished) return;
        // From now on Follow, Drop and Tap leave the box alone, and a second result is ignored.
        finished = true;
        if (result == PackResult.Quick)
        {
            Close(result);
            return;
        }
        quick.Node.Active = false;
        var end = new Sequence();
        end.Wait(0.3f).Call(() => Voice?.Work.BoxOpen());
        Lid("LidTop", 0, end, 0.3f);
        Lid("LidBottom", 1, end, 0.48f);
        // The lids start at 0.3 and 0.48 and take 0.2 seconds each, so both are shut at 0.68,
        // before the tape comes. A tidy parcel stays longer for its reward.
        end.CallAt(0.72f, () => Seal(result));
        end.CallAt(result == PackResult.Tidy ? 2.3f : 1.6f, () => Close(result));
        end.Real().With(face!);
    }

    // A flap folds over its half of the box.
    void Lid(string name, int half, Sequence end, float at)
    {
        float top = cellsAt.Y - 18, width = PackBox.Columns * Cell + 36, height = (box.Rows * Cell + 36) / 2;
        var color = UIKit.Lighter(cardboard, half == 0 ? 0.12f : 0.04f);
        var lid = PatchAt(face!, name, color, cellsAt.X - 18, top + half * height, width, height + 2, 14);
        UIKit.Lift(lid.Get<Image>(), rim, 3, 0, 0);
        // The hinge is the box's outer edge: pivot and place move to the top for half 0 and to the
        // bottom for half 1, so the lid grows from there to the middle. The 2 extra units of
        // height let the halves overlap.
        lid.Pivot = new(0.5f, half == 0 ? 1 : 0);
        lid.Anchored = new(BoxMiddleX, -(top + half * 2 * height));
        lid.Scale = new(1, 0, 1);
        end.Insert(at, lid.ScaleTo(Vector3.One, 0.2f).Ease(Ease.OutCubic));
    }

    void Seal(PackResult result)
    {
        bool tidy = result == PackResult.Tidy;
        ComeUp();
        float middle = cellsAt.Y + box.Rows * Cell / 2;
        var strip = PatchAt(face!, "Tape", tape, cellsAt.X - 18, middle - 22, PackBox.Columns * Cell + 36, 44, 4);
        strip.Scale = new(0, 1, 1);
        strip.ScaleTo(Vector3.One, 0.16f).Real().With(strip);
        var praise = Tr.Get(tidy ? "Derli toplu!" : "Paketlendi!");
        var words = Fitted(Say(face!, praise, 64, BoxMiddleX - 300, middle - 130, 600, 96, Palette.Cream, Align.Center), 36);
        words.Bold = true;
        UIKit.OnColor(words, rim, 0.3f);
        Pop(words.Rect, 1.6f, 0.18f);
        Voice?.Work.Stamp();
        Shop.Haptics?.Play(HapticType.Success);
        if (tidy) Reward(middle);
    }

    // Shows the better tip, in a shower of stars.
    void Reward(float middle)
    {
        var reward = PatchAt(face!, "Reward", Palette.Mustard, BoxMiddleX - 235, middle + 40, 470, 96);
        var tip = UIBuild.Stretch(Row(reward, 14, Align.Center), 20, 20);
        Picture(tip, Catalog.Icon("star"), 76);
        OneLine(tip, Tr.Get("Bahşiş ×1,5"), 52).Bold = true;
        Pop(reward, 0, 0.3f);
        Voice?.Sparkle();
        for (int i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            // Starts in the middle of the reward strip (40 + 96 / 2 = 88) and flies off 36 degrees
            // on from the last, to an ellipse of 320 by 190; each star destroys itself once faded.
            var spark = PictureAt(face!, Catalog.Icon("star"), BoxMiddleX, middle + 88, 44);
            spark.Rect.SlideTo(spark.Rect.Anchored + new Vector2(cos * 320, sin * 190), 0.6f).Ease(Ease.OutCubic).Real().With(spark.Node);
            spark.FadeTo(0, 0.6f).Ease(Ease.InQuad).Real().With(spark.Node).OnDone(spark.Node.Destroy);
        }
    }

    // The tray is empty: whoever gets the parcel stands there now.
    void ComeUp()
    {
        const float size = 460;
        if (!neighbour.Alive) return;
        bonus.Active = false;
        var (ground, face) = ((RectNode)neighbour.Node.Parent!, (RectNode)neighbour.Node);
        var (wide, high) = (TrayWidth - 32, TrayHeight - 32);
        ground.SizeDelta = new(wide, high);
        face.Scale = new(size / GuestSize);
        face.Anchored = new((wide - size) / 2, size - high);
        neighbour.Says(wide / 2 - 60, 70, 360, 126);
        neighbour.Show(waits, Mood.Delighted, Tr.Get("Teşekkürler!"));
        Juice.PopIn(ground, 0.3f);
    }

    static void Pop(RectNode thing, float from, float seconds)
    {
        // Moves the pivot from the upper left corner to the middle and the place with it: a thing
        // of 470 by 96 shifts its anchor by (235, -48) but stays where it is seen. It must still
        // have its upper left pivot when it comes here.
        var middle = thing.Anchored + new Vector2(thing.SizeDelta.X / 2, -thing.SizeDelta.Y / 2);
        (thing.Pivot, thing.Anchored, thing.Scale) = (Middle, middle, new(from));
        thing.ScaleTo(1, seconds).Ease(Ease.OutBack).Real().With(thing);
    }

    void Close(PackResult result)
    {
        // Read before face is cleared, as IsOpen looks at it. If another card is open by now, it
        // is left alone. The callback comes last, when the board no longer counts as open.
        bool up = IsOpen;
        face = null;
        if (up) Hud.CloseModal(quiet: true);
        done(result);
    }
}
