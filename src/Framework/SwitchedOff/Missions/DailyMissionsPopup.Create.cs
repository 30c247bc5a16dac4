/*
 * Builds the missions popup in code: a card with a timer, a list and a bonus bar. The list gets a
 * single row, which OnInitialize hides and NewRow copies for each mission. Timer, counts and
 * rewards get no text key here, because their texts change and are written while the popup is in
 * use.
 */
namespace Tarn;

partial class DailyMissionsPopup
{
    public static DailyMissionsPopup Create(Node parent)
    {
        var card = PopupCard.Create("DailyMissionsPopup", parent, 1120, "missions.title");
        var timer = ScreenKit.Text("Timer", card.Panel, 34, Palette.Quiet).Tall(44);
        var list = ScreenKit.Box("List", card.Panel);
        ScreenKit.Stack(list, vertical: true, default, 16);
        // Made inside the stacked list, where NewRow puts its copies too.
        var row = Row(list);

        var bonus = ScreenKit.Panel("Bonus", card.Panel, ScreenKit.Sun).Tall(130).Node;
        // This is also where the coins start to fly when the bonus is taken.
        var icon = ScreenKit.Icon(bonus, ScreenIcons.Gift, Color.White, 76).Pin(new(0, 0.5f), new(30, 0), new(76));
        var reward = ScreenKit.Text("Reward", bonus, 46, Color.White, Align.Left).Fill(130, 460, 8, 8);
        reward.Bold = true;
        var count = ScreenKit.Text("Count", bonus, 42, Color.White, Align.Right).Fill(640, 300, 8, 8);
        var take = ScreenKit.Button("BonusButton", bonus, ScreenKit.Mint, "missions.claim", 42);
        take.Rect.Pin(new(1, 0.5f), new(-26, 0), new(250, 88));
        // Shares the right end of the bar with the button; Refresh shows the button until the
        // bonus is claimed and the tick from then on.
        var done = ScreenKit.Icon(bonus, ScreenIcons.Check, Color.White, 76, "Done").Pin(new(1, 0.5f), new(-110, 0), new(76));
        return card.WithClose().Finish(new DailyMissionsPopup
        {
            List = list, RowTemplate = row, TimerLabel = timer,
            BonusButton = take, BonusLabel = reward, BonusProgressLabel = count, BonusIcon = icon.Rect, BonusDoneMark = done.Node,
        });
    }

    static MissionRowView Row(Node list)
    {
        var row = ScreenKit.Panel("Row", list, Color.White).Tall(140).Node;
        var group = row.Add(new CanvasGroup());
        var text = ScreenKit.Text("Text", row, 38, Palette.Ink, Align.Left).Fill(30, 480, 70, 12);
        var bar = StockWidgets.Bar(row, ScreenKit.Mint).Fill(30, 480, 24, 78);
        var progress = ScreenKit.Text("Progress", row, 28, Palette.Ink).Fill(30, 480, 22, 76);
        progress.Bold = true;
        var icon = ScreenKit.Icon(row, ScreenIcons.Coin, ScreenKit.Sun, 60).Pin(new(1, 0.5f), new(-396, 0), new(60));
        var reward = ScreenKit.Text("Reward", row, 36, Palette.Ink, Align.Left).Pin(new(1, 0.5f), new(-246, 0), new(140, 60));
        var take = ScreenKit.Button("TakeButton", row, ScreenKit.Mint, "missions.claim", 38);
        take.Rect.Pin(new(1, 0.5f), new(-22, 0), new(210, 84));
        var done = ScreenKit.Icon(row, ScreenIcons.Check, ScreenKit.Mint, 70, "Done").Pin(new(1, 0.5f), new(-92, 0), new(70));
        // The view sits on the row's own node, because NewRow looks for it there in each copy.
        return row.Add(new MissionRowView
        {
            TextLabel = text, Bar = bar, ProgressLabel = progress,
            RewardPicture = icon, RewardLabel = reward, ClaimButton = take, DoneMark = done.Node, Group = group,
        });
    }
}
