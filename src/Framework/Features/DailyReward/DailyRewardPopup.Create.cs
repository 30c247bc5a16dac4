/*
 * Builds the popup's nodes in code: a row of day cards, a row with the two claim buttons, and a
 * timer line. Create makes the parts, calling Day for each card, and hands them to a
 * DailyRewardPopup, which later fills in the rewards and decides what is visible.
 */
namespace Tarn;

partial class DailyRewardPopup
{
    /// <summary>
    /// How many cards are built, whatever the config says. Refresh hides the surplus, so a calendar
    /// of 5 days shows 5 cards and hides 2.
    /// </summary>
    const int Days = 7;

    public static DailyRewardPopup Create(Node parent)
    {
        var card = PopupCard.Create("DailyRewardPopup", parent, 1400, "daily.title", new(44, 44, 44, 104), 26);
        var calendar = ScreenKit.Row("Days", card.Panel, 280, 14);
        var cards = new DailyRewardCard[Days];
        for (var i = 0; i < Days; i++) cards[i] = Day(calendar, $"Day{i + 1}");

        var buttons = ScreenKit.Row("Buttons", card.Panel, 110, 30, margin: 330);
        var twice = ScreenKit.Button("DoubleButton", buttons, ScreenKit.Sun, "daily.double", 44);
        ScreenKit.Icon(twice.Node, ScreenIcons.Film, Color.White, 52, "Ad").Pin(new(0, 0.5f), new(26, 0), new(52));
        // The words begin 90 from the left to leave room for the film icon.
        twice.Node.Find<Label>()!.Fill(90, 24, 6, 6);
        var claim = ScreenKit.Button("ClaimButton", buttons, ScreenKit.Mint, "daily.claim", 48);
        var timer = ScreenKit.Text("Timer", card.Panel, 38, Palette.Quiet).Tall(56);
        return card.WithClose().Finish(new DailyRewardPopup
        {
            Cards = cards, ClaimButton = claim, DoubleButton = twice, TimerLabel = timer, Buttons = buttons,
        });
    }

    static DailyRewardCard Day(Node parent, string name)
    {
        var day = ScreenKit.Panel(name, parent, Color.White).Node;
        // The yellow panel reaches 7 past each edge and the white one inside is inset by 7, which
        // leaves a rim 7 wide around today's card.
        var today = ScreenKit.Panel("Today", day, ScreenKit.Sun).Fill(-7, -7, -7, -7);
        ScreenKit.Panel("Inner", today.Node, Color.White).Fill(7, 7, 7, 7);
        var number = ScreenKit.Text("Day", day, 32, Palette.Quiet).Fill(8, 8, 196, 10);
        var icon = ScreenKit.Icon(day, ScreenIcons.Coin, ScreenKit.Sun, 92);
        var amount = ScreenKit.Text("Amount", day, 34, Palette.Ink).Fill(8, 8, 12, 192);
        amount.Bold = true;
        var done = ScreenKit.Icon(day, ScreenIcons.Check, ScreenKit.Mint, 80, "Claimed");
        // Wrapping is left unset, so picture and amount stay visible in each state.
        return day.Add(new DailyRewardCard
        {
            DayLabel = number, Icon = icon, AmountLabel = amount,
            ClaimedMark = done.Node, TodayHighlight = today.Node, Group = day.Add(new CanvasGroup()),
        });
    }
}
