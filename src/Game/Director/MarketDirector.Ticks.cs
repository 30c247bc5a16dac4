namespace Pennyway;

/// What features do each frame; the order stands in the frame step. A tick without a body costs nothing.
partial class MarketDirector
{
    partial void UpdateGoal();
    partial void GuideGoal();
    partial void RiseGuide();
    partial void TickAfterHours();
    partial void VipVisits();
    partial void GuardTestTick();
    partial void StockTick();
    partial void HintTick();
    partial void OrderClearGhost();
    partial void RoutineClearView();
    partial void TickFlowNet(bool inMenu);
    partial void TickOpening();
    partial void ApplyTillStaff();
    partial void TickBuild();
    partial void TickCameraRange();
    partial void TickMist();
    partial void ShowPeople();
    partial void ShowNews();
    partial void NudgeSign();

    // What features answer; each sets its own when it starts.
    public Func<bool> ThiefHere { get; set; } = static () => false;
    public Func<int> DemandRoom { get; set; } = static () => 0;           // extra shoppers for a large shop
}
