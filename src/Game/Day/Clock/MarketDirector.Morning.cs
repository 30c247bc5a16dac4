namespace Pennyway;

/// The shop's morning, in order. A feature gives the body of its step in its own file.
partial class MarketDirector
{
    /// What happens when a day begins.
    static readonly (string Name, Action<MarketDirector> Run)[] MorningSteps =
    [
        ("the evening ends", d => d.LeaveAfterHours()),
        ("the today card", d => d.ClearToday()),
        ("clock, served and the day's goal", d => d.StartDayCount()),
        ("the goal strip", d => d.ShowDayGoal()),
        ("takings of every till", d => d.TillsMorning()),
        ("till screens", d => d.SettleTillScreens()),
        ("the day's report", d => d.Book.Begin()),
        ("boxes under way", d => d.MorningDelivery()),
        ("every feature", d => d.Each(static feature => feature.Morning())),
        ("shoppers outside", d => d.GatherShoppers()),
        ("sign, HUD and mode", d => d.ShowMorning()),
        ("regulars", d => d.Visits.Plan()),
        ("neighbour quests", d => d.Quests.QuestsMorning()),
        ("a day that was under way", d => d.ResumeDay()),
    ];

    partial void LeaveAfterHours();
    partial void ClearToday();
    partial void StartDayCount();
    partial void ShowDayGoal();
    partial void TillsMorning();
    partial void SettleTillScreens();
    partial void MorningDelivery();
    partial void GatherShoppers();
    partial void ShowMorning();
    partial void ResumeDay();
}
