/*
 * Builds the row that shows progress towards the next chest, with icon, bar and label, and
 * connects them to a ChestProgressView.
 */
namespace Tarn;

partial class ChestProgressView
{
    public static ChestProgressView Create(Node parent)
    {
        var row = ScreenKit.Panel("ChestProgress", parent, Palette.Cream).Node;
        var icon = ScreenKit.Icon(row, ScreenIcons.Chest, ScreenKit.Sun, 72, "Chest").Pin(new(0, 0.5f), new(16, 0), new(64));
        // Centres the pivot so the motion acts around the icon's middle. At 64 wide and centred on
        // 52 it spans 20 to 84, clear of the bar's inset of 98.
        icon.Rect.Pivot = new(0.5f);
        icon.Rect.Anchored = new(52, 0);
        var ready = icon.Node.Add(new UIMotion { Amount = 0.14f, Period = 0.8f });
        var bar = StockWidgets.Bar(row, ScreenKit.Mint).Fill(98, 24, 20, 20);
        var label = ScreenKit.Text("Label", row, 32, Palette.Ink).Fill(98, 24, 18, 18);
        label.Bold = true;
        return row.Add(new ChestProgressView { Bar = bar, Label = label, ReadyMotion = ready });
    }
}
