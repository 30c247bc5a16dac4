/*
 * Draws the price steps with a knob and turns touches into percentages. Put builds the parts once;
 * Show colours them and moves the knob. A touch only reports a new step through Chosen, and the
 * owner must answer with Show, which alone updates the current step: otherwise a drag would report
 * the same step again and again.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>Every price that can be set, side by side, in the colour of what shoppers make of it. A tap or a drag sets one.</summary>
sealed class PriceRail : Component, IPress, IDrag
{
    /// <summary>
    /// Both ends count: (150 - 70) / 10 + 1 = 9 steps.
    /// </summary>
    const int Steps = (PriceBook.MaxPercent - PriceBook.MinPercent) / PriceBook.PercentStep + 1;
    const float StepGap = 5;                                              // canvas units, as all here
    const float Low = 26;
    const float Height = 72;
    const float KnobSize = 66;

    readonly Image[] steps = new Image[Steps];
    RectNode knob = null!;
    Image dot = null!;
    int at = -1;

    public required Action<int> Chosen { get; init; }

    public static PriceRail Put(Node stack, float width, Action<int> chosen)
    {
        var box = Space(stack, width, Height);
        box.Name = "Rail";
        box.Add(new Image { Color = Clear });
        var rail = box.Add(new PriceRail { Chosen = chosen });
        float step = (width - StepGap * (Steps - 1)) / Steps;
        for (var i = 0; i < Steps; i++)
        {
            var corners = i is 0 or Steps - 1 ? Low / 2 : 7;
            rail.steps[i] = PatchAt(box, "Step", Color.White, i * (step + StepGap), (Height - Low) / 2, step, Low, corners).Get<Image>()!;
        }
        rail.knob = Seal(box, Color.White, Color.White, step / 2, Height / 2, KnobSize);
        rail.dot = rail.knob.Child("Dot")!.Get<Image>()!;
        return rail;
    }

    /// <summary>Shows a price. `mood` tells what shoppers make of a percentage.</summary>
    public void Show(int percent, Func<int, int> mood)
    {
        // Half a step is added so that the whole-number division finds the nearest step: 104 gives
        // 39 / 10 = 3, 105 gives 4.
        var now = Math.Clamp((percent - PriceBook.MinPercent + PriceBook.PercentStep / 2) / PriceBook.PercentStep, 0, Steps - 1);
        for (var i = 0; i < Steps; i++)
        {
            var color = PriceBook.MoodColors[mood(PriceBook.MinPercent + i * PriceBook.PercentStep)];
            steps[i].Color = i <= now ? color : UIKit.Lighter(color, 0.55f);
            if (i == now) dot.Color = color;
        }
        var place = steps[now].Rect;
        var to = knob.Anchored with { X = place.Anchored.X + (place.SizeDelta.X - KnobSize) / 2 };
        knob.StopTweens();
        // The first time there is no earlier step to slide from, so the knob is put in place
        // directly.
        if (at < 0) knob.Anchored = to;
        else knob.SlideTo(to, 0.16f).Ease(Ease.OutBack).Real().With(knob);
        at = now;
    }

    public void Press(Touch touch) => Choose(touch);
    public void Release(Touch touch) { }
    public void Begin(Touch touch) => Choose(touch);
    public void Drag(Touch touch) => Choose(touch);
    public void End(Touch touch) { }

    void Choose(Touch touch)
    {
        if (!Rect.FromScreen(touch.At, out var local)) return;
        // The width is cut into nine equal parts, gaps included: 300 of 572 gives 4.72, cut to 4,
        // which is 110 percent. The right edge itself would give 9, hence the clamp, which also
        // holds a drag that runs past the ends.
        var step = Math.Clamp((int)((local.X - Rect.Area.Min.X) / Rect.Area.Width * Steps), 0, Steps - 1);
        if (step != at) Chosen(PriceBook.MinPercent + step * PriceBook.PercentStep);
    }
}
