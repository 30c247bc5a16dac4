namespace Pennyway;

/// Small celebrations that any feature may ask for.
partial class MarketDirector
{
    const float FloorAhead = 0.28f;                                       // of the screen's height, where the floor shows

    /// A unit was upgraded or repainted.
    public void Celebrate(Fixture unit, bool upgrade)
    {
        Juice.Squash(unit.Node, 0.12f, 0.35f);
        var width = unit.Definition.Width;
        WorldFx.DustShine(unit.Node.Position, width, unit.Definition.Height);
        if (!upgrade)
        {
            Sounds.Place(PlaceSound.Soft, 0);
            return;
        }
        Sounds.Goal();
        Haptics?.Play(HapticType.Success);
    }

    public void ConfettiAt() => World.First<ConfettiCannons>()?.Play();

    /// A golden ring at somebody's feet, or on the floor in view.
    public void GlowFx(Vector3? feet = null)
    {
        if (feet is { } at) WorldFx.GlowRing(at, WorldFx.Gold);
        else if (WorldFx.OnFloor(View, 0.5f, FloorAhead, ShopFloors.Base(ViewFloor), out var floor)) WorldFx.GlowRing(floor, WorldFx.Gold, 1.5f);
    }
}
