/*
 * Builds the wheel's popup on a stock card and hands the parts to the SpinWheelPopup. One slice
 * and one label are made as templates inside the wheel, and the two buttons and the timer stand
 * below the stage.
 */
namespace Tarn;

partial class SpinWheelPopup
{
    public static SpinWheelPopup Create(Node parent)
    {
        var card = PopupCard.Create("SpinWheelPopup", parent, 860, "spin.title");
        var stage = Stock.Box("Stage", card.Panel).Tall(610);
        // At 600 across behind a wheel of 560, it shows as a ring 20 units wide.
        Stock.Icon(stage, StockIcons.Disc, Palette.Ink, 600, "Rim");
        var wheel = Stock.Box("Wheel", stage).Pin(new(0.5f), default, new(560));
        var slice = Stock.Icon(wheel, StockIcons.Disc, Color.White, 560, "Slice");
        (slice.Fill, slice.KeepAspect) = (Engine.Fill.Radial, false);

        var label = Stock.Box("Label", wheel).Pin(new(0.5f), default, new(120, 110));
        // The coin takes the upper 52 of the label's 110 units; the amount's inset of 56 keeps it
        // below.
        Stock.Icon(label, StockIcons.Coin, Color.White, 52).Pin(new(0.5f, 1), default, new(52));
        var amount = Stock.Text("Amount", label, 36, Color.White).Fill(0, 0, 0, 56);
        (amount.Bold, amount.Style) = (true, new(Palette.Ink, 0.18f, false));
        // Hub and pointer belong to the stage, so they stand still when the wheel node turns.
        Stock.Icon(stage, StockIcons.Disc, Palette.Cream, 96, "Hub");
        var pointer = Stock.Icon(stage, StockIcons.Drop, Stock.Coral, 84, "Pointer").Pin(new(0.5f, 1), new(0, 26), new(84));

        var spin = Stock.Button("TurnButton", card.Panel, Stock.Mint, "spin.free", 50).Tall(112);
        var again = Stock.Button("AdTurnButton", card.Panel, Stock.Sun, null, 46).Tall(112);
        Stock.Icon(again.Node, StockIcons.Film, Color.White, 56, "Ad").Pin(new(0, 0.5f), new(40, 0), new(56));
        var timer = Stock.Text("Timer", card.Panel, 36, Palette.Quiet).Tall(48);
        return card.WithClose().Finish(new SpinWheelPopup
        {
            Wheel = wheel, SliceTemplate = slice, LabelTemplate = label, LabelRadius = 185, SpinButton = spin, AdSpinButton = again, AdSpinLabel = again.Node.Find<Label>(),
            TimerLabel = timer, Pointer = pointer.Rect,
        });
    }
}
