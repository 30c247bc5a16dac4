namespace Pennyway;

/// The shop's morning, in order. A feature gives the body of its step in its own file.
partial class MarketDirector
{
    /// What happens when a day begins.
    static readonly (string Name, Action<MarketDirector> Run)[] MorningSteps =
    [
        ("the evening ends", d => d.LeaveAfterHours()),
        ("the month's season card", d => d.SeasonRoll()),
        ("the today card", d => d.ClearToday()),
        ("clock, served and the day's goal", d => d.StartDayCount()),
        ("records", d => d.RecordsMorning()),
        ("the goal strip", d => d.ShowDayGoal()),
        ("takings of every till", d => d.TillsMorning()),
        ("the quick till's day", d => d.KioskMorning()),
        ("till screens", d => d.SettleTillScreens()),
        ("the day's report", d => d.StartReport()),
        ("days of play", d => d.CountOpenDay()),
        ("the week's record", d => d.CheckWeek()),
        ("lights", d => d.LightsMorning()),
        ("the day's event", d => d.StartEvent()),
        ("what the cat found", d => d.MorningFind()),
        ("the window garden", d => d.GrowGarden()),
        ("dawn", d => d.StartDawn()),
        ("the shop's name", d => d.StartNaming()),
        ("the season's dressing", d => d.DressSeason()),
        ("a new season", d => d.TellSeason()),
        ("a holiday", d => d.TellHoliday()),
        ("the theme week", d => d.TellTheme()),
        ("regulars' requests", d => d.TellRequests()),
        ("earnings of the time away", d => d.AwayMorning()),
        ("the wholesaler's deals", d => d.TellDeals()),
        ("boxes under way", d => d.MorningDelivery()),
        ("every feature", d => d.Each(static feature => feature.Morning())),
        ("help for an empty shop", d => d.RescueIfStuck()),
        ("shoppers outside", d => d.GatherShoppers()),
        ("sign, HUD and mode", d => d.ShowMorning()),
        ("regulars, special visitors and advice", d => d.PlanRegulars()),
        ("neighbour quests", d => d.Quests.QuestsMorning()),
        ("a day that was under way", d => d.ResumeDay()),
        ("news of the oven", d => d.BakeSettingsNews()),
    ];

    partial void LeaveAfterHours();
    partial void SeasonRoll();
    partial void ClearToday();
    partial void StartDayCount();
    partial void RecordsMorning();
    partial void ShowDayGoal();
    partial void TillsMorning();
    partial void KioskMorning();
    partial void SettleTillScreens();
    partial void StartReport();
    partial void CountOpenDay();
    partial void CheckWeek();
    partial void LightsMorning();
    partial void StartEvent();
    partial void MorningFind();
    partial void GrowGarden();
    partial void StartDawn();
    partial void StartNaming();
    partial void DressSeason();
    partial void TellSeason();
    partial void TellHoliday();
    partial void TellTheme();
    partial void TellRequests();
    partial void AwayMorning();
    partial void TellDeals();
    partial void MorningDelivery();
    partial void RescueIfStuck();
    partial void GatherShoppers();
    partial void ShowMorning();
    partial void PlanRegulars();
    partial void ResumeDay();
    partial void BakeSettingsNews();
}
