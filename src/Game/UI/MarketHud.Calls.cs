namespace Pennyway;

/// What the shop tells its display. The panel that shows a thing gives the body of its call in its own file.
partial class MarketHud
{
    /// The wholesaler's sheet is the open card, with so many cartons on it.
    public bool OrdersOpen { get; private set; }
    public int CartBoxes { get; private set; }

    public void SetGoal(int served, int goal) => GoalShown(served, goal);
    public void SetLevel(int level, float fill) => LevelShown(level, fill);
    public void PunchLevel() => LevelPunched();
    public void SetRating(float rating) => RatingShown(rating);
    public void SetQueue(int shoppers) => QueueShown(shoppers);
    public void SetRush(bool on) => RushShown(on);
    public void SetVan(float? seconds) => VanShown(seconds);
    public void SetPendingOrders(int boxes) => OrdersShown(boxes);
    public void SetDecorBadge(int count) => DecorBadgeShown(count);
    public void SetNotebookBadge(int count) => NotebookBadgeShown(count);
    public void SetTillLine(string? line) => TillLineShown(line);
    public void ShowStep(PayStep step) => StepShown(step);
    public void ShowAim(Goal goal, float fill, string value) => AimShown(goal, fill, value);
    public void ShowToday(List<(string Icon, string Line)> lines) => TodayShown(lines);
    public void HideToday() => TodayHidden();
    public void ShowLevelUp(int level, List<ProductDefinition> products, List<FixtureDefinition> units, Action closed) => LevelUpShown(level, products, units, closed);
    public void ShowNaming(string current, bool firstMorning) => NamingShown(current, firstMorning);

    partial void GoalShown(int served, int goal);
    partial void LevelShown(int level, float fill);
    partial void LevelPunched();
    partial void RatingShown(float rating);
    partial void QueueShown(int shoppers);
    partial void RushShown(bool on);
    partial void VanShown(float? seconds);
    partial void OrdersShown(int boxes);
    partial void DecorBadgeShown(int count);
    partial void NotebookBadgeShown(int count);
    partial void TillLineShown(string? line);
    partial void StepShown(PayStep step);
    partial void AimShown(Goal goal, float fill, string value);
    partial void TodayShown(List<(string Icon, string Line)> lines);
    partial void TodayHidden();
    partial void LevelUpShown(int level, List<ProductDefinition> products, List<FixtureDefinition> units, Action closed);
    partial void NamingShown(string current, bool firstMorning);
}
