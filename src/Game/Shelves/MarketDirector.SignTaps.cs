namespace Pennyway;

/// Taps on the boards over units, from anywhere in the shop.
partial class MarketDirector
{
    const float RoamThumb = 0.085f, RoamPad = 0.008f;                     // of the screen's height
    const float NameReach = 0.35f;                                        // metres behind the nearest body that a board still wins

    /// `nearest`: the first body along the ray. On the board beats near it, then the closer one wins.
    public bool NameTarget(in TapView view, Vector2 at, float nearest, int floor, out Fixture? unit)
    {
        unit = null;
        var (level, distance) = (NameTaps.Off, float.MaxValue);
        foreach (var other in Grid.Fixtures)
        {
            if (other.Floor != floor || other.IsTill) continue;
            var touch = other.SignTouch(view, at, RoamThumb, RoamPad, out var far);
            if (touch == NameTaps.Off || touch < level || touch == level && far >= distance) continue;
            (unit, level, distance) = (other, touch, far);
        }
        return unit != null && distance <= nearest + NameReach;
    }

    bool TapSign(Vector2 at, float nearest)
    {
        if (mode != MarketMode.Roam || Hud.ModalOpen || !SignNamesOpen || !NameTarget(new(View), at, nearest, ViewFloor, out var unit)) return false;
        unit!.PopSign();
        OpenSignName(unit, null);
        return true;
    }
}
