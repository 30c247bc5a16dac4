namespace Pennyway;

/// What features do each frame; the order stands in the frame step. A tick without a body costs nothing.
partial class MarketDirector
{
    partial void UpdateGoal();
    partial void GuideGoal();
    partial void TickAfterHours();
    partial void VipVisits();
    partial void GuardTestTick();
    partial void StockTick();
    partial void HintTick();
    partial void RoutineClearView();
    partial void TickFlowNet(bool inMenu);
    partial void ApplyTillStaff();
    partial void TickBuild();
    partial void TickCameraRange();
    partial void TickMist();
    partial void TickVan();
    partial void NudgeSign();

    // What features answer; each sets its own when it starts.
    public Func<bool> ThiefHere { get; set; } = static () => false;
}
