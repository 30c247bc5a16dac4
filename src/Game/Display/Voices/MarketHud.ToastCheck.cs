/*
 * Puts a given line up as a toast, measures where the pill will rest and returns the verdicts as
 * one line of text. DevToastSpot goes through ToastNow and SpotToast, then reads the layout back
 * with InSafeArea, so x counts from the middle of the safe area and y from its lower edge. AtRest
 * takes the pop-up's scale out of the measured pill, and Covered names the controls it lies on.
 */
namespace Pennyway;

/// For developers: shows a line as a toast and tells whether its place is right.
partial class MarketHud
{
    public string DevToastSpot(string line)
    {
        if (!toast.Alive || !root.Alive) return "[Toast] DevToastSpots: no HUD";
        ToastNow(line);
        // With now set, the ToastEvery wait is passed over, so the place is worked out for this
        // very line.
        SpotToast(now: true);
        toast.Rebuild();

        var area = root.Area;
        var pill = AtRest(toastBack!, area);
        int wrong = 0;
        var report = new System.Text.StringBuilder(FormattableString.Invariant(
            $"[Toast] DevToastSpots {mode} {Screen.Width}x{Screen.Height}: pill {pill.Width:0}x{pill.Height:0} at x {pill.X:0}..{pill.Max.X:0}, y {pill.Y:0}..{pill.Max.Y:0} of {area.Width:0}x{area.Height:0}, "));
        report.Append(FormattableString.Invariant($"{toast.Lines} line(s) at {toast.Size:0.#}pt{(toastPill is { GaveUp: true } ? " ends in …" : "")};"));

        // Half a unit over is let through: in an area 1000 wide, x may run from -500.5 to 500.5.
        Check("inside the safe area", pill.X >= -0.5f - area.Width / 2 && pill.Max.X <= area.Width / 2 + 0.5f && pill.Y >= -0.5f && pill.Max.Y <= area.Height + 0.5f);
        var covered = Covered(pill, area);
        Check("clear of the view's buttons", covered.Length == 0, covered);
        if (mode is not (MarketMode.Shelf or MarketMode.Till)) Check("at the foot", pill.Y <= 0.4f * area.Height, FormattableString.Invariant($"foot {pill.Y:0}"));
        else if ((mode == MarketMode.Shelf ? director.Stocking.Layer.Hint : tillHint)?.Node.Parent is not RectNode { ActiveInTree: true } hint) report.Append(" (no hint showing)");
        else
        {
            // In these two modes the pill hangs from above, so its top may not rise past the
            // hint's lower edge.
            float foot = InSafeArea(hint, area).Y;
            Check("under the hint", pill.Max.Y <= foot + 0.5f, FormattableString.Invariant($"hint foot {foot:0}, toast top {pill.Max.Y:0}"));
        }
        Check("wrapped in its room", !toastPill.Alive || pill.Width <= ToastWidest + ToastPadX + 1, FormattableString.Invariant($"{pill.Width:0} wide"));
        return report.Append(wrong > 0 ? $" · {wrong} WRONG" : " · all OK").ToString();

        void Check(string name, bool right, string detail = "")
        {
            if (!right) wrong++;
            report.Append(right ? " OK " : " WRONG ").Append(name).Append(detail.Length > 0 ? $" ({detail})" : "").Append(';');
        }
    }

    /// Where a control is once it has popped up to its full size.
    Area AtRest(RectNode control, Area area)
    {
        var now = InSafeArea(control, area);
        float scale = MathF.Max(control.Scale.X, 0.01f), width = now.Width / scale, height = now.Height / scale;
        // The pivot stays put while the size grows: at scale 0.5, a width of 300 from x -150 with
        // pivot 0.5 becomes 600 from x -300.
        return new(now.X + (now.Width - width) * control.Pivot.X, now.Y + (now.Height - height) * control.Pivot.Y, width, height);
    }

    string Covered(Area pill, Area area)
    {
        if (layer is not { Alive: true, Active: true }) return "";
        List<Graphic> graphics = [];
        layer.Gather(graphics, inactive: false);
        List<string> found = [];
        foreach (var graphic in graphics)
        {
            // A graphic counts when it takes touches itself or has a Button above it; nearly
            // invisible ones are left out.
            if (!graphic.Running || graphic.Alpha < 0.05f || !graphic.TakesTouches && graphic.Node.Above<Button>() == null) continue;
            var box = InSafeArea(graphic.Rect, area);
            if (box.Height > area.Height / 2 || box.X >= pill.Max.X || box.Max.X <= pill.X || box.Y >= pill.Max.Y || box.Max.Y <= pill.Y) continue;
            found.Add(FormattableString.Invariant($"{graphic.Node.Name} {box.X:0},{box.Y:0} {box.Width:0}x{box.Height:0}"));
        }
        return found.Count == 0 ? "" : "over " + string.Join(", ", found);
    }
}
