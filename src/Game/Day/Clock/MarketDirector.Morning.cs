namespace Pennyway;

/// The shop's morning, in order.
partial class MarketDirector
{
    /// What happens when a day begins.
    static readonly (string Name, Action<MarketDirector> Run)[] MorningSteps =
    [
        ("the evening ends", d => d.LeaveAfterHours()),
        ("the today card", d => d.TodayNote.Clear()),
        ("clock, served and the day's goal", d => d.StartDayCount()),
        ("the day's report", d => d.Book.Begin()),
        ("every feature", d => d.Features.Morning()),
        ("shoppers outside", d => d.GatherShoppers()),
        ("sign, HUD and mode", d => d.ShowMorning()),
        ("regulars", d => d.Visits.Plan()),
        ("neighbour quests", d => d.Quests.QuestsMorning()),
        ("a day that was under way", d => d.ResumeDay()),
    ];
}
