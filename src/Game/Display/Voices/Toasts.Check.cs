/*
 * Tests the place of a toast for one line of text and returns measurements and verdicts as a
 * single string. DevSpot shows the line, has FindSpot place the pill and compares the resting box
 * with the safe area, the view's controls, the mode's edge or hint, and the widest text allowed.
 * Each failed check adds to a count that decides the closing words. The box comes from AtRest and
 * the list of overlaps from Covered, both measured by InSafeArea.
 */
namespace Pennyway;

// For developers: shows a line as a toast and tells whether its place is right.
partial class Toasts
{
    public string DevSpot(string line)
    {
        if (!label.Alive || !Hud.Root.Alive) return "[Toast] DevToastSpots: no HUD";
        SayNow(line);
        // FindSpot logs a fault instead of passing it on, so the checks then judge the place where
        // the pill was left.
        FindSpot(now: true);
        label.Rebuild();

        var area = Hud.Root.Area;
        var box = AtRest(pill!, area);
        int wrong = 0;
        var report = new System.Text.StringBuilder($"[Toast] DevToastSpots {Shop.Mode} {Screen.Width}x{Screen.Height}: ");
        report.Append($"pill {box.Width:0}x{box.Height:0} at x {box.X:0}..{box.Max.X:0}, y {box.Y:0}..{box.Max.Y:0} ");
        report.Append($"of {area.Width:0}x{area.Height:0}, {label.Lines} line(s) at {label.Size:0.#}pt");
        report.Append(fit is { GaveUp: true } ? " ends in …;" : ";");

        var half = area.Width / 2 + 0.5f;
        Check("inside the safe area", box.X >= -half && box.Max.X <= half && box.Y >= -0.5f && box.Max.Y <= area.Height + 0.5f);
        var covered = Covered(box, area);
        Check("clear of the view's buttons", covered.Length == 0, covered);
        // Either edge will do, as the pill may hang high here: in an area 1000 high, its foot is
        // at most 400 or its top at least 750.
        if (Shop.Mode is not (ShopMode.Shelf or ShopMode.Till))
            Check("near an edge", box.Y <= 0.4f * area.Height || box.Max.Y >= 0.75f * area.Height, $"foot {box.Y:0}");
        else if (HintOfView?.Node.Parent is not RectNode { ActiveInTree: true } hint) report.Append(" (no hint showing)");
        else
        {
            float foot = InSafeArea(hint, area).Y;
            Check("under the hint", box.Max.Y <= foot + 0.5f, $"hint foot {foot:0}, toast top {box.Max.Y:0}");
        }
        Check("wrapped in its room", !fit.Alive || box.Width <= WidestText + TextPadding + 1, $"{box.Width:0} wide");
        return report.Append(wrong > 0 ? $" · {wrong} WRONG" : " · all OK").ToString();

        void Check(string name, bool right, string detail = "")
        {
            if (!right) wrong++;
            report.Append(right ? " OK " : " WRONG ").Append(name).Append(detail.Length > 0 ? $" ({detail})" : "").Append(';');
        }
    }

    /// <summary>
    /// DevSpot reads this only in Shelf or Till, so whatever is not Shelf means Till.
    /// </summary>
    Label? HintOfView => Shop.Mode == ShopMode.Shelf ? Shop.ShelfView.Layer.Hint : Shop.TillView.Layer.Hint;

    // Where a control is once it has popped up to its full size.
    Area AtRest(RectNode control, Area area)
    {
        var now = InSafeArea(control, area);
        // The floor keeps a pop-up that starts at scale 0 from dividing by zero.
        var scale = MathF.Max(control.Scale.X, 0.01f);
        float width = now.Width / scale, height = now.Height / scale;
        // With pivot 1 the top holds still: at scale 0.5, a height of 30 from y 900 becomes 60
        // from y 870, and both end at 930.
        return new(now.X + (now.Width - width) * control.Pivot.X, now.Y + (now.Height - height) * control.Pivot.Y, width, height);
    }

    string Covered(Area pill, Area area)
    {
        if (Hud.Layer is not { } layer) return "";
        List<Graphic> graphics = [];
        layer.Gather(graphics, inactive: false);
        List<string> found = [];
        foreach (var graphic in graphics)
        {
            if (!graphic.Running || graphic.Alpha < 0.05f || !graphic.TakesTouches && graphic.Node.Above<Button>() == null) continue;
            var box = InSafeArea(graphic.Rect, area);
            // Anything taller than half the area is passed over, just as Blocks does when the
            // place is chosen.
            if (box.Height > area.Height / 2) continue;
            // Boxes that merely touch at an edge do not overlap.
            if (box.X >= pill.Max.X || box.Max.X <= pill.X || box.Y >= pill.Max.Y || box.Max.Y <= pill.Y) continue;
            found.Add($"{graphic.Node.Name} {box.X:0},{box.Y:0} {box.Width:0}x{box.Height:0}");
        }
        return found.Count == 0 ? "" : "over " + string.Join(", ", found);
    }
}
