/*
 * Shows a run of quick scans in one small widget over the till. ShowRun, ShowPraise and End each
 * call Build, which makes the widget once the till layer exists, and Place, which finds its spot
 * and switches it on; when Place fails, no new piece is shown. Step has to be called regularly: it
 * takes ribbon and chip away when their time is up and switches the widget off once its three
 * pieces are hidden. The coin has no time limit and goes with a run below 1 or with End.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// Quick hands at the till: a coin counts the run, a ribbon praises it, and a chip says what it brought.
public sealed partial class ScanCombo(MarketDirector shop) : HudPart(shop)
{
    const float Small = 0.78f;                                            // it stands between the till's display and the next one's face
    const float Width = 340, Height = 250, CoinSize = 128, CoinGrowth = 4;
    const float RibbonHeight = 84, RibbonRest = -42, CoinsOver = 90;
    const float AboveScanner = 0.3f, ClearOfDisplay = 24;                // metres; reference pixels
    const float PraiseSeconds = 1.1f, EndSeconds = 1.5f;

    static readonly Vector2 besideDrawer = new(230, 330);                 // from the layer's lower left corner
    static readonly Color TipInk = new(0.18f, 0.545f, 0.341f);

    /// From how many scans in a row the coin wears which colour.
    static readonly (int From, string Piece, Color Colour)[] bands = [(10, "circle_red", Palette.Coral), (6, "circle_orange", Palette.Orange), (0, "circle_yellow", Palette.Mustard)];

    RectNode? combo, coinFace, ribbon, chip;
    Image? coinPicture;
    Label? countLabel, praise, tipText;
    float ribbonUntil;
    /// <summary>
    /// Whether the coin is meant to be up. It turns false as soon as the coin starts to shrink,
    /// while coinFace stays active until the shrinking ends.
    /// </summary>
    bool coinUp;

    void Build()
    {
        // A living widget is kept; one that has gone with its layer is built anew.
        if (combo.Alive || !Hud.TillLayer.Face.Alive) return;
        combo = UIBuild.Rect("Combo", Hud.TillLayer.Face);
        (combo.AnchorMin, combo.AnchorMax, combo.Pivot, combo.SizeDelta) = (default, default, new(0.5f, 0), new(Width, Height));

        coinPicture = UIKit.Piece("Coin", combo, "circle_yellow", Palette.Mustard);
        coinFace = OnLine(coinPicture.Rect, 64, new(CoinSize));
        countLabel = UIBuild.Text("Count", coinFace, "x3", 62, Color.White);
        UIBuild.Stretch(countLabel.Rect, 10, 10, 14, 10);

        ribbon = UIKit.Ribbon(combo, "", Palette.Coral, Width, RibbonHeight).Rect;
        ribbon.Pivot = new(0.5f);
        praise = ribbon.Find<Label>();

        chip = OnLine(UIKit.Chip(combo).Rect, 74, new(210, 84));
        tipText = UIBuild.Text("Tip", chip, "", 50, TipInk);
        UIBuild.Stretch(tipText.Rect, 14, 14, 6, 4);

        combo.Scale = new(Small);
        UIBuild.OwnCanvas(combo, clicks: false);
        coinFace.Active = ribbon.Active = chip.Active = combo.Active = false;
    }

    /// <summary>
    /// Hangs a piece by its centre on the parent's middle line, y above the lower edge.
    /// </summary>
    static RectNode OnLine(RectNode rect, float y, Vector2 size)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Anchored, rect.SizeDelta) = (new(0.5f, 0), new(0.5f, 0), new(0.5f), new(0, y), size);
        return rect;
    }

    /// Above the scanner, but never over the till's display; over the open drawer beside it, so that the dish stays free.
    bool Place()
    {
        // False means that something needed is missing or the point above the scanner can't be put
        // on the layer; nothing has been moved then.
        if (Shop is not { Alive: true, Till: { Alive: true } serving } || serving.Counter.ScanAt is not { } glass || Hud.TillLayer.Face is not { } layer || combo is not { } widget) return false;
        if (Hud.OnScreen(glass + new Vector3(0, AboveScanner, 0)) is not { } point || !layer.FromScreen(point, out var local)) return false;
        var size = layer.Area.Size;
        var at = local - layer.Area.Min;
        // While change is given, the spot beside the drawer replaces the scanner's. Otherwise a
        // widget that would cover the display moves to its left if the display begins beyond 370,
        // else to its right: from 500, the centre goes to 367.4.
        if (serving.PayStep == PayStep.Change) at = besideDrawer;
        else if (serving.Screens.DisplayBounds is { } display && ScreenBox(display, layer) is var (low, high)
            && high.X > at.X - Width * Small / 2 && low.X < at.X + Width * Small / 2 && high.Y > at.Y && low.Y < at.Y + Height * Small)
            at.X = low.X > Width + 30 ? low.X - Width * Small / 2 : high.X + Width * Small / 2;      // beside it, where there is room
        // The inner Max keeps the upper bound from falling below the lower one, where Clamp would
        // throw. A layer 1000 wide allows 200 to 800, one 300 wide only 200.
        at = new(Math.Clamp(at.X, 200, MathF.Max(200, size.X - 200)), Math.Clamp(at.Y, 150, MathF.Max(150, size.Y - 420)));
        // Step comes here again and again while change is given, so an unchanged spot isn't
        // written anew.
        if ((widget.Anchored - at).LengthSquared() > 1e-10f) widget.Anchored = at;
        if (widget.Active) return true;
        widget.Active = true;
        UIBuild.ToFront(widget);
        return true;
    }

    (Vector2 Low, Vector2 High) ScreenBox(Bounds box, RectNode layer)
    {
        // Starts inside out, so that the first corner sets both ends. If no corner can be placed,
        // it stays so and overlaps nothing.
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var corner = 0; corner < 8; corner++)
        {
            // Each bit of the number picks a side on one axis: corner 5, binary 101, gives +0.5,
            // -0.5, +0.5 of the size.
            var sign = new Vector3((corner & 1) - 0.5f, (corner >> 1 & 1) - 0.5f, (corner >> 2) - 0.5f);
            if (Hud.OnScreen(box.Center + box.Size * sign) is not { } point || !layer.FromScreen(point, out var local)) continue;
            (low, high) = (Vector2.Min(low, local - layer.Area.Min), Vector2.Max(high, local - layer.Area.Min));
        }
        return (low - new Vector2(ClearOfDisplay), high + new Vector2(ClearOfDisplay));
    }

    /// Scans in a row; 0 takes the coin away.
    public void ShowRun(int run)
    {
        Build();
        // Comes before Place, so that the coin goes even when no spot can be found.
        if (run < 1) HideCoin();
        if (run < 1 || !Place()) return;
        // The bands run from high to low and the first match wins: 7 misses 10 and takes the band
        // from 6. The band from 0 catches the rest.
        var (_, piece, colour) = Array.Find(bands, band => run >= band.From);
        coinPicture!.Color = UIKit.Skin(coinPicture, piece) ? Color.White : colour;
        UIKit.Outline(countLabel, colour, 0.3f);
        countLabel!.Text = "x" + Number(run);
        var coin = coinFace!;
        // A run of 3 has the plain size of 128; 1 gives 120, 6 gives 140, and from 12 on it stays
        // at 164.
        coin.SizeDelta = new(CoinSize + CoinGrowth * (Math.Min(run, 12) - 3));
        // A shrink still under way would hide the coin at its end, so it is stopped before the
        // coin is made active.
        coin.StopTweens(finish: true);
        coin.Active = true;
        // A coin that is up only bumps, tilting to the other side with each further scan; a new
        // one grows from nothing.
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
        // Keeps a second call from starting the shrink over.
        if (!coinUp) return;
        coinUp = false;
        Shrink(coinFace!);
    }

    static void Shrink(RectNode piece)
    {
        // The piece stays active until it has shrunk, which keeps Step from switching the widget
        // off too early.
        piece.StopTweens(finish: true);
        piece.ScaleTo(0, 0.2f).Ease(Ease.InBack).Real().OnDone(() => piece.Active = false);
    }

    public void ShowPraise(string word)
    {
        Build();
        if (word.Length > 0 && Place()) PopRibbon(word, PraiseSeconds);
    }

    /// A point of the screen from where coins burst clear of the ribbon and the chip.
    public Vector2? Over => combo is { Alive: true, Active: true } widget && Vector3.Transform(new(0, Height + CoinsOver, 0), widget.ToWorld) is var at ? new(at.X, at.Y) : null;

    public void End(int length, string tip)
    {
        Build();
        if (!Place()) return;
        HideCoin();
        PopRibbon(Tr.F("Kombo x{0}!", length), EndSeconds);
        tipText!.Text = tip;
        // The chip has no time of its own; Step takes it away together with the ribbon.
        chip!.StopTweens(finish: true);
        (chip!.Active, chip.Scale) = (true, default);
        chip.ScaleTo(1, 0.32f).Ease(Ease.OutBack, 2).Delay(0.12f).Real();
    }

    void PopRibbon(string word, float seconds)
    {
        praise!.Text = word;
        UIKit.Outline(praise, Palette.Coral, 0.28f);
        ribbon!.StopTweens(finish: true);
        (ribbon!.Active, ribbon.Anchored, ribbon.Scale, ribbon.LocalRotation) = (true, new(0, RibbonRest - 26), new(0.4f), Maths.Euler(0, 0, 6));
        ribbon.SlideTo(new(0, RibbonRest), 0.36f).Ease(Ease.OutBack, 1.6f).Real();
        ribbon.ScaleTo(1, 0.36f).Ease(Ease.OutBack, 2.2f).Real();
        ribbon.TurnTo(Quaternion.Identity, 0.45f).Ease(Ease.OutBack, 2).Real();
        // A new word starts the time afresh, so the ribbon stays for the latest one.
        ribbonUntil = Time.Real + seconds;
    }

    public void Step()
    {
        if (combo is not { Alive: true, Active: true }) return;
        if (Shop.Till is { Alive: true, PayStep: PayStep.Change }) Place();
        // The ribbon is still active and past its time while it shrinks; without the Tweening
        // check each step would start the shrink again.
        if (ribbon!.Active && Time.Real >= ribbonUntil && !ribbon.Tweening())
        {
            Shrink(ribbon);
            if (chip!.Active) Shrink(chip);
        }
        // Place switches the widget on again, and to the front, when the next piece is shown.
        if (!coinFace!.Active && !ribbon.Active && !chip!.Active) combo.Active = false;
    }
}
