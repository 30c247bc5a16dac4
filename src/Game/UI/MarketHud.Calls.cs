namespace Pennyway;

/// What the shop tells its display. The panel that shows a thing gives the body of its call in its own file.
partial class MarketHud
{
    public void ShowToday(List<(string Icon, string Line)> lines) => TodayShown(lines);
    public void HideToday() => TodayHidden();
    public void ShowLevelUp(int level, List<ProductDefinition> products, List<FixtureDefinition> units, Action closed) => LevelUpShown(level, products, units, closed);

    partial void TodayShown(List<(string Icon, string Line)> lines);
    partial void TodayHidden();
    partial void LevelUpShown(int level, List<ProductDefinition> products, List<FixtureDefinition> units, Action closed);
}
