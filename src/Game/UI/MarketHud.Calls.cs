namespace Pennyway;

/// What the shop tells its display. The panel that shows a thing gives the body of its call in its own file.
partial class MarketHud
{
    /// The wholesaler's sheet is the open card, with so many cartons on it.
    public bool OrdersOpen { get; private set; }
    public int CartBoxes { get; private set; }

    public void ShowToday(List<(string Icon, string Line)> lines) => TodayShown(lines);
    public void HideToday() => TodayHidden();
    public void ShowLevelUp(int level, List<ProductDefinition> products, List<FixtureDefinition> units, Action closed) => LevelUpShown(level, products, units, closed);

    partial void TodayShown(List<(string Icon, string Line)> lines);
    partial void TodayHidden();
    partial void LevelUpShown(int level, List<ProductDefinition> products, List<FixtureDefinition> units, Action closed);
}
