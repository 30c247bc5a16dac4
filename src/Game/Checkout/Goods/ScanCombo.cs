/*
 * Shows a run of quick scans beside the purse, as three pieces under one root, combo. ShowRun,
 * ShowPraise and End first call Build, which makes the widgets once, and then PutBesidePurse,
 * which places and wakes the root; only when that returns true do they fill and show a piece. The
 * coin stays up until ShowRun gets 0 or End is called, while ribbon and chip go once ribbonUntil
 * has passed. Step has to be called regularly: it retires these two, and turns the root off when
 * no piece is active.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Quick hands at the till: a coin counts the run, a ribbon praises it, and a chip says what it brought.</summary>
public sealed partial class ScanCombo(ShopDirector shop) : HudPart(shop)
{
    const float ComboScale = 0.78f;                                       // no larger than the purse beside it
    const float Width = 380;
    const float Height = 204;                                             // of all that shows: the chips under the purse keep below it
    const float CoinSize = 128;
    const float CoinGrowth = 4;
    const float RibbonHeight = 84;
    const float RibbonEnds = 48;                                          // beside its words
    const float CoinMiddle = 134;
    /// <summary>
    /// 42 - 204 = -162, where the ribbon's middle settles; PopRibbon starts it 26 units further
    /// down, at -188.
    /// </summary>
    const float RibbonRest = RibbonHeight / 2 - Height;
    const float BesidePurse = 16;                                         // canvas units
    const float HalfOfWords = 400;                                        // canvas units: half of what shoppers' words may take
    const float PraiseSeconds = 1.1f;
    const float EndSeconds = 1.5f;

    static readonly Color tipInk = new(0.18f, 0.545f, 0.341f);

    // From how many scans in a row the coin wears which colour.
    static readonly (int From, string Piece, Color Color)[] bands =
        [(10, "circle_red", Palette.Coral), (6, "circle_orange", Palette.Orange), (0, "circle_yellow", Palette.Mustard)];

    RectNode? combo, coinFace, ribbon, chip;
    Image? coinPicture;
    Label? countLabel, praise, tipText;
    float ribbonUntil;
    /// <summary>
    /// True from the coin's entry until it begins to shrink, so it is already false while the coin
    /// still shows for its last 0.2 seconds.
    /// </summary>
    bool coinUp;

    void Build()
    {
        // Makes nothing twice, and nothing without a living layer, so combo may still be null
        // afterwards; PutBesidePurse checks for that.
        if (combo.Alive || !Shop.TillView.Layer.Face.Alive) return;
        combo = UIBuild.Rect("Combo", Shop.TillView.Layer.Face);
        (combo.AnchorMin, combo.AnchorMax, combo.Pivot, combo.SizeDelta) = (default, default, new(0.5f, 0), new(Width, Height));

        coinPicture = UIKit.Piece("Coin", combo, "circle_yellow", Palette.Mustard);
        coinFace = OnLine(coinPicture.Rect, CoinMiddle, new(CoinSize));
        countLabel = UIBuild.Text("Count", coinFace, "x3", 62, Color.White);
        UIBuild.Stretch(countLabel.Rect, 10, 10, 14, 10);

        ribbon = UIKit.Ribbon(combo, "", Palette.Coral, Width, RibbonHeight).Rect;
        ribbon.Pivot = new(0.5f);
        praise = ribbon.Find<Label>()!;
        (praise.Rect.OffsetMin, praise.Rect.OffsetMax) =
            (praise.Rect.OffsetMin with { X = RibbonEnds }, praise.Rect.OffsetMax with { X = -RibbonEnds });

        // Chip and coin share one middle, so the coin has to go when the chip comes.
        chip = OnLine(UIKit.Chip(combo).Rect, CoinMiddle, new(210, 84));
        tipText = UIBuild.Text("Tip", chip, "", 50, tipInk);
        UIBuild.Stretch(tipText.Rect, 14, 14, 6, 4);

        combo.Scale = new(ComboScale);
        UIBuild.OwnCanvas(combo, clicks: false);
        coinFace.Active = ribbon.Active = chip.Active = combo.Active = false;
    }

    static RectNode OnLine(RectNode rect, float y, Vector2 size)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Anchored, rect.SizeDelta) =
            (new(0.5f, 0), new(0.5f, 0), new(0.5f), new(0, y), size);
        return rect;
    }

    // Beside the purse, which the bonus goes into; on a narrow screen, whose upper middle belongs to what shoppers say, under it.
    bool PutBesidePurse()
    {
        if (Shop is not { Alive: true, Till.Alive: true } || combo is not { } widget) return false;
        if (Shop.TillView.Layer.Face is not { } layer || Shop.Tills.Purse is not { } purse) return false;
        // The purse's corners go from screen to layer units and are then counted from the layer's
        // lower left corner, because combo is anchored there.
        var box = ScreenRect(purse.Rect);
        if (!layer.FromScreen(box.Min, out var low) || !layer.FromScreen(box.Max, out var high)) return false;
        (low, high) = (low - layer.Area.Min, high - layer.Area.Min);
        var half = Width * ComboScale / 2;
        // The root hangs by its bottom middle: half is 148.2, and 134 * 0.78 = 104.52 is taken off
        // so that the coin's middle is level with the purse's.
        var at = new Vector2(low.X - BesidePurse - half, (low.Y + high.Y) / 2 - CoinMiddle * ComboScale);
        // On a layer 1920 wide the words may reach to 1360, so the place beside the purse is kept
        // only from at.X = 1459.84 on.
        var onWords = at.X - CoinSize * ComboScale < layer.Area.Width / 2 + HalfOfWords;
        if (onWords) at = new((low.X + high.X) / 2, low.Y - BesidePurse - Height * ComboScale);
        if ((widget.Anchored - at).LengthSquared() > 1e-10f) widget.Anchored = at;
        // Only a root that was asleep makes the chips give way and comes to the front; later calls
        // just move it.
        if (widget.Active) return true;
        widget.Active = true;
        Shop.Book.Chips.MakeWay();
        UIBuild.ToFront(widget);
        return true;
    }

    /// <summary>Scans in a row; 0 takes the coin away. `wanted`: how many a task of today asks for.</summary>
    public void ShowRun(int run, int wanted = 0)
    {
        Build();
        // Stands before the placing, so that the end of a run takes the coin away even when the
        // purse can't be found.
        if (run < 1) HideCoin();
        if (run < 1 || !PutBesidePurse()) return;
        // The first match wins, so bands must run from the highest From down to 0: a run of 7
        // fails 10 and takes 6, orange.
        var (_, piece, color) = Array.Find(bands, band => run >= band.From);
        coinPicture!.Color = UIKit.Skin(coinPicture, piece) ? Color.White : color;
        UIKit.Outline(countLabel, color, 0.3f);
        countLabel!.Text = wanted > 0 ? $"{Number(run)}/{Number(wanted)}" : "x" + Number(run);
        var coin = coinFace!;
        // 124 at a run of 2, 128 at 3, and 164 from 12 on, where the growth stops.
        coin.SizeDelta = new(CoinSize + CoinGrowth * (Math.Min(run, 12) - 3));
        // Comes before Active = true: a Shrink still under way ends by switching the coin off, and
        // must not do so once it is shown again.
        coin.StopTweens(finish: true);
        coin.Active = true;
        if (coinUp)
        {
            (coin.LocalRotation, coin.Scale) = (Quaternion.Identity, new(1.25f));
            coin.ScaleTo(1, 0.3f).Ease(Ease.OutBack, 2.5f).Real();
            coin.PunchTurn(new(0, 0, run % 2 == 1 ? -9 : 9), 0.3f).Real();
            return;
        }
        coinUp = true;
        (coin.LocalRotation, coin.Scale) = (Maths.Euler(0, 0, -16), default);
        coin.ScaleTo(1, 0.34f).Ease(Ease.OutBack, 2.2f).Real();
        coin.TurnTo(Quaternion.Identity, 0.42f).Ease(Ease.OutBack, 2).Real();
    }

    void HideCoin()
    {
        if (!coinUp) return;
        coinUp = false;
        Shrink(coinFace!);
    }

    static void Shrink(RectNode piece)
    {
        piece.StopTweens(finish: true);
        piece.ScaleTo(0, 0.2f).Ease(Ease.InBack).Real().OnDone(() => piece.Active = false);
    }

    public void ShowPraise(string word)
    {
        Build();
        if (word.Length > 0 && PutBesidePurse()) PopRibbon(word, PraiseSeconds);
    }

    /// <summary>All that shows of it now; null: nothing.</summary>
    public RectNode? Shown => combo is { Alive: true, Active: true } ? combo : null;

    /// <summary>Where the bonus stands on the screen, between its chip and the purse: its coins hop over from there.</summary>
    public Vector2? Bonus => chip is { Alive: true, Active: true } ? new(ScreenRect(combo!).Max.X, MiddleOf(chip).Y) : null;

    public void End(int length, string tip)
    {
        Build();
        if (!PutBesidePurse()) return;
        HideCoin();
        PopRibbon(Tr.F("Peş peşe {0}!", length), EndSeconds);
        tipText!.Text = tip;
        chip!.StopTweens(finish: true);
        (chip!.Active, chip.Scale) = (true, default);
        chip.ScaleTo(1, 0.32f).Ease(Ease.OutBack, 2).Delay(0.12f).Real();
    }

    void PopRibbon(string word, float seconds)
    {
        praise!.Text = word;
        UIKit.Outline(praise, Palette.Coral, 0.28f);
        ribbon!.StopTweens(finish: true);
        (ribbon!.Active, ribbon.Anchored, ribbon.Scale, ribbon.LocalRotation) =
            (true, new(0, RibbonRest - 26), new(0.4f), Maths.Euler(0, 0, 6));
        ribbon.SlideTo(new(0, RibbonRest), 0.36f).Ease(Ease.OutBack, 1.6f).Real();
        ribbon.ScaleTo(1, 0.36f).Ease(Ease.OutBack, 2.2f).Real();
        ribbon.TurnTo(Quaternion.Identity, 0.45f).Ease(Ease.OutBack, 2).Real();
        // Counted from the pop, so the 0.45 seconds of the entry are part of it; another word
        // starts the time anew.
        ribbonUntil = Time.Real + seconds;
    }

    public void Step()
    {
        if (combo is not { Alive: true, Active: true }) return;
        // Without the Tweening check, each call after the deadline would start the shrinking over.
        if (ribbon!.Active && Time.Real >= ribbonUntil && !ribbon.Tweening())
        {
            Shrink(ribbon);
            if (chip!.Active) Shrink(chip);
        }
        if (!coinFace!.Active && !ribbon.Active && !chip!.Active) combo.Active = false;
    }
}
