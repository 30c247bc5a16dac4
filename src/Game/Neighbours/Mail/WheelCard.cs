/*
 * Shows the prize wheel and plays a turn whose winner the wheel service has already picked. Show
 * builds the disc, the amounts on it and a pointer that stays still, then offers a turn or a clock
 * until the next one. A press goes through Offer to Go, which starts Turn for the eye and hands
 * the payment to the mailbox; its callback then lights the winning slice. Slice numbers run
 * clockwise from the top and tie together the service's list, the painting, the amounts and the
 * final angle.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The wheel that comes with the mail: one free turn a day and a few for a cup of tea, and every slice is a win.</summary>
sealed class WheelCard(Mailbox mail, ISpinWheelService wheel) : HudPart(mail.Shop)
{
    const float WheelSize = 660;                                          // canvas units
    const float AmountRadius = 205;                                       // canvas units from its middle
    const float PrizeSeconds = 4;                                         // seconds that a prize is looked at
    const int Pixels = 400;                                               // pixels that the wheel is painted on
    /// <summary>
    /// The white disc reaches 200 - 16 = 184, so a white ring of 6 pixels shows between the slices
    /// and the lilac rim.
    /// </summary>
    const int DrawnRadius = 178;                                          // pixels
    /// <summary>
    /// Must stay below 0.5, or the pointer could stop over a neighbour. At 0.3 it stops between 0.2
    /// and 0.8 of the winning slice.
    /// </summary>
    const float Jitter = 0.3f;                                            // of a slice, to either side of its middle

    /// <summary>
    /// Starts again after eight. Cream on every second place keeps neighbours apart; with nine
    /// slices the last and the first would both be coral.
    /// </summary>
    static readonly Color[] colours =
        [Palette.Coral, Palette.Cream, Palette.Mustard, Palette.Cream, Palette.Mint, Palette.Cream, Palette.Sky, Palette.Cream];

    static readonly Color turning = Color.Hex("B9AEB2");
    static readonly Color lit = Color.Hex("FFD45E");
    static readonly Color dull = Palette.Cream.With(0.72f);

    /// <summary>
    /// Shared between cards, and painted again only when the texture is no longer alive.
    /// </summary>
    static Texture? painted, veil;

    /// <summary>
    /// Degrees in a slice: 45 with eight of them.
    /// </summary>
    float Step => 360f / wheel.Slices.Count;

    static Texture Picture(ISpinWheelService wheel) => painted.IfAlive ?? (painted = Paint(wheel));
    static Texture Veil(ISpinWheelService wheel) => veil.IfAlive ?? (veil = PaintVeil(360f / wheel.Slices.Count));

    /// <summary>Paints the wheel ahead, because the player may open it next.</summary>
    public static void Prepare(ISpinWheelService wheel)
    {
        Picture(wheel).PaintAhead();
        Veil(wheel).PaintAhead();
    }

    public void Show()
    {
        var face = Hud.OpenModal(new(900, 980));
        Header(face, "wheel", Loc.Get("spin.title"), Palette.Mustard);
        Hud.Close(face);
        var body = UIBuild.Stretch(Column(face, 10), 50, 50, 30, 134);
        var stage = Sized(UIBuild.Rect("Stage", body), WheelSize, WheelSize);
        var disc = UIBuild.Anchor(UIBuild.Rect("Wheel", stage), Middle, default, new(WheelSize));
        disc.Add(new RawImage { Texture = Picture(wheel), TakesTouches = false });
        var worths = new RectNode[wheel.Slices.Count];
        // Each amount keeps its slice's index, which Go and Light rely on, and is a child of the
        // disc so that it turns with it.
        for (int i = 0; i < worths.Length; i++) worths[i] = Worth(disc, i);
        Seal(stage, Color.White, Palette.Coral, WheelSize / 2, WheelSize / 2, 110);
        // Placed on the stage and not on the disc, so it stays at the top while the wheel turns.
        var pointer = ScreenKit.Icon(stage, ScreenIcons.Drop, Palette.Coral, 96, "Pointer").Rect;
        UIBuild.Anchor(pointer, TopMiddle, new(0, 22), new(96));

        var foot = Filling(Row(body, 24, Align.Center), 124);
        // The clock gets Show as well, so that it can build the card anew.
        if (wheel.HasFreeSpin || mail.MayTurnAgain) Offer(foot, disc, pointer, worths);
        else face.Add(new WheelClock(mail, Line(foot, mail.UntilWheel, 42, align: Align.Center), Show));
    }

    // Bright is the slice at the top.
    static Texture PaintVeil(float step)
    {
        // Painted with slice 0 bright and the rest dulled. Light turns this one picture to
        // whichever slice won, so no slice needs its own.
        var drawing = new Drawing(Pixels, Pixels).Fill(Wedge(0, step), lit).Fill(Wedge(step, 360), dull);
        return Texture.Fitted(2 * Pixels, 2 * Pixels, drawing);
    }

    // Rim and slices, clockwise from the top.
    static Texture Paint(ISpinWheelService wheel)
    {
        float step = 360f / wheel.Slices.Count;
        // Later fills cover earlier ones: the lilac disc first, the white one over it, the slices
        // last.
        var drawing = new Drawing(Pixels, Pixels).Fill(Round(Pixels / 2), Palette.Lilac).Fill(Round(Pixels / 2 - 16), Color.White);
        for (int i = 0; i < wheel.Slices.Count; i++) drawing.Fill(Wedge(i * step, (i + 1) * step), colours[i % colours.Length]);
        return Texture.Fitted(2 * Pixels, 2 * Pixels, drawing);

        static string Round(int radius)
        {
            // Two half circles, because a path arc that ends where it starts draws nothing. For
            // radius 200 the path runs from 0,200 to 400,200 and back.
            var half = $"a{radius} {radius} 0 1 1";
            return $"M{Pixels / 2 - radius} {Pixels / 2}{half} {2 * radius} 0{half} {-2 * radius} 0Z";
        }
    }

    // Between two angles in degrees, clockwise from the top.
    static string Wedge(float from, float to)
    {
        // An arc's ends alone leave the short and the long way round open; this flag asks for the
        // long one. A slice of 45 degrees gives 0, the veil's remaining 315 give 1.
        var large = to - from > 180 ? 1 : 0;
        return $"M{Pixels / 2} {Pixels / 2}L{Edge(from)}A{DrawnRadius} {DrawnRadius} 0 {large} 1 {Edge(to)}Z";

        static string Edge(float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            // Sine goes to x and cosine is taken off y, since the drawing's y grows downwards: 0
            // degrees gives 200,22 at the top and 90 gives 378,200 at the right.
            return $"{Pixels / 2 + DrawnRadius * sin:0.##} {Pixels / 2 - DrawnRadius * cos:0.##}";
        }
    }

    RectNode Worth(RectNode disc, int slice)
    {
        // The middle of the slice: 22.5 degrees for slice 0 of eight.
        float degrees = (slice + 0.5f) * Step;
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var (amount, ink) = (wheel.Slices[slice].Reward.Amount, UIBuild.OnBand(colours[slice % colours.Length]));
        var worth = UIBuild.Text("Worth", disc, Money.Whole(amount), 44, ink);
        // Here y grows upwards, so the cosine is added where Edge subtracts it.
        UIBuild.Anchor(worth.Rect, Middle, AmountRadius * new Vector2(sin, cos), new(150, 70));
        (worth.Bold, worth.Node.LocalRotation) = (true, Maths.Euler(0, 0, -degrees));
        return worth.Rect;
    }

    void Offer(RectNode foot, RectNode disc, RectNode pointer, RectNode[] worths)
    {
        Button? turn = null;
        // A free turn goes first; the one for a favour is offered only when none is left.
        if (wheel.HasFreeSpin) turn = Act(foot, "Spin", Loc.Get("spin.free"), Palette.Coral, 460, 120, () => Go(wheel.SpinFree()), 48);
        else
        {
            var words = Shop.Favours.Label(Loc.Format("spin.ad", wheel.AdSpinsLeft));
            turn = Act(foot, "SpinAgain", words, Palette.Coral, 560, 120, Ask, 42);
            TwoLines(turn, 80);
        }
        Main(turn);

        // The service is asked for a slice only when the favour calls back, not at the press.
        void Ask() => Shop.Favours.Ask(Favours.Wheel, () => Go(wheel.SpinEarned()));

        void Go(int slice)
        {
            // A slice below zero means there was no turn, and the button stays as it was.
            if (slice < 0 || !foot.Alive) return;
            // Removed before the wheel moves, so a second press cannot start another turn. A
            // disabled plate takes its place, with a white tint so that its own grey shows
            // unchanged.
            turn!.Node.Destroy();
            var waits = Act(foot, "Turning", Loc.Get("spin.free"), turning, 460, 120, static () => { }, 48);
            waits.Tints = waits.Tints with { Disabled = Color.White };
            waits.Interactable = false;
            Turn(disc, pointer, slice);
            // The place of the amount is passed as a function because the label travels with the
            // disc; a position read now would be where it stood before the turn.
            mail.PayTurn(wheel, slice, wheel.SpinDuration, () => ShownMiddle(worths[slice]), won =>
            {
                // The card may have been closed while the wheel turned, and then there is nothing
                // left to light.
                if (!foot.Alive) return;
                waits.Node.Destroy();
                Light(disc, worths, slice);
                var cat = CardKit.Picture(foot, Catalog.Icon("cat"), 136).Rect;
                var line = Line(foot, "+" + Money.Whole(won), 72);
                line.Bold = true;
                Juice.PopIn(line.Node, 0.35f);
                cat.PunchTurn(new(0, 0, 16), 1.2f, 6, 1).Real();
                // Leaves the prize on view for 4 seconds, then builds the card again with the next
                // offer, unless it has been closed by then.
                if (mail.MayTurnAgain) Shop.Later(PrizeSeconds, () => { if (foot.Alive) Show(); });
            });
        }
    }

    // The slice that won stays bright, and paper flies.
    void Light(RectNode disc, RectNode[] worths, int slice)
    {
        var worth = worths[slice];
        // The label is compared by reference, so two slices with the same amount are still told
        // apart.
        foreach (var one in worths) one.Get<Label>()!.Alpha = one == worth ? 1 : 0.4f;
        worth.Get<Label>()!.Color = UIBuild.OnBand(lit);
        // A child of the disc, so it needs only the slice's own angle, wherever the wheel stopped:
        // slice 3 of eight turns it by -135 degrees.
        var others = UIBuild.Anchor(UIBuild.Rect("Veil", disc), Middle, default, new(WheelSize));
        (others.Index, others.LocalRotation) = (0, Maths.Euler(0, 0, -slice * Step));      // over the paper, under the amounts
        others.Add(new RawImage { Texture = Veil(wheel), TakesTouches = false });
        others.Add(new CanvasGroup { Alpha = 0 }).FadeTo(1, 0.3f).Real().With(others);
        worth.ScaleTo(1.4f, 0.4f).Ease(Ease.OutBack).Real().With(worth);
        PaperKit.PaperBurst(worth, colours[slice % colours.Length]);
    }

    // Whole turns, slower and slower, until the slice stands under the pointer.
    void Turn(RectNode disc, RectNode pointer, int slice)
    {
        // Negative angles turn clockwise. Slice 2 of eight, with no jitter and 4 extra turns, ends
        // at 2.5 * 45 - 360 * 5 = -1687.5, which brings its middle, at 112.5 degrees, up to the
        // top. The one turn added to ExtraTurns makes up for the slice's angle, so the wheel makes
        // at least ExtraTurns full rounds.
        float end = (slice + 0.5f + Dice.Free.Range(-Jitter, Jitter)) * Step - 360 * (wheel.ExtraTurns + 1);
        int passed = 0;
        Tween.Value(0, end, wheel.SpinDuration, now =>
        {
            disc.LocalRotation = Maths.Euler(0, 0, now);
            // Counts the slice edges that have gone by the pointer: with steps of 45, 100 degrees
            // make 2. Several edges within one frame give a single tap.
            int at = (int)(-now / Step);
            if (at == passed) return;
            passed = at;
            Voice?.Tap();
            // Finishes the last knock first, so that quick ones don't add up and leave the pointer
            // crooked.
            pointer.StopTweens(finish: true);
            pointer.PunchTurn(new(0, 0, 12), 0.12f, 6, 1).Real();
        }).Ease(Ease.OutQuart).Real().With(disc);
    }
}
