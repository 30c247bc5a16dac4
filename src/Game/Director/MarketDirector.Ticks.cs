namespace Pennyway;

/// What features do each frame; the order stands in the frame step. A tick without a body costs nothing.
partial class MarketDirector
{
    partial void UpdateGoal();
    partial void GuideGoal();
    partial void RiseGuide();
    partial void TickShop();
    partial void TickPhone();
    partial void TickLights();
    partial void TickAfterHours();
    partial void TickThief();
    partial void TickNews();
    partial void TickRoutines();
    partial void TickHome();
    partial void UpdateClock();
    partial void VipVisits();
    partial void SoakTick();
    partial void MemoryTick();
    partial void GuardTestTick();
    partial void StockTick();
    partial void HintTick();
    partial void OrderClearGhost();
    partial void RoutineClearView();
    partial void TickFlowNet(bool inMenu);
    partial void TickEvent();
    partial void TickRush();
    partial void TickSpills();
    partial void TickOpening();
    partial void TickCafe();
    partial void TickActivities();
    partial void ApplyTillStaff();
}
