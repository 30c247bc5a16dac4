/*
 * Builds the prize wheel's popup in code: a stage with rim, wheel, hub and pointer, and below it
 * two buttons and a timer. Slices and labels are children of the Wheel box, the part that turns,
 * while rim, hub and pointer stay still. One slice and one label are made as samples, which
 * SpinWheelPopup copies for each prize.
 */
namespace Tarn;

partial class SpinWheelPopup
{
    public static SpinWheelPopup Create(Node parent)
    {
        var card = PopupCard.Create("SpinWheelPopup", parent, 860, "spin.title");
        var stage = ScreenKit.Box("Stage", card.Panel).Tall(610);
        ScreenKit.Icon(stage, ScreenIcons.Disc, Palette.Ink, 600, "Rim");
        var wheel = ScreenKit.Box("Wheel", stage).Pin(new(0.5f), default, new(560));
        // A radial fill lets a copy show just its share of the disc: with 8 slices, an eighth.
        var slice = ScreenKit.Icon(wheel, ScreenIcons.Disc, Color.White, 560, "Slice");
        (slice.Fill, slice.KeepAspect) = (Engine.Fill.Radial, false);

        var label = ScreenKit.Box("Label", wheel).Pin(new(0.5f), default, new(120, 110));
        ScreenKit.Icon(label, ScreenIcons.Coin, Color.White, 52).Pin(new(0.5f, 1), default, new(52));
        var amount = ScreenKit.Text("Amount", label, 36, Color.White).Fill(0, 0, 0, 56);
        (amount.Bold, amount.Style) = (true, new(Palette.Ink, 0.18f, Shadow: false));
        ScreenKit.Icon(stage, ScreenIcons.Disc, Palette.Cream, 96, "Hub");
        var pointer = ScreenKit.Icon(stage, ScreenIcons.Drop, ScreenKit.Coral, 84, "Pointer").Pin(new(0.5f, 1), new(0, 26), new(84));

        var spin = ScreenKit.Button("TurnButton", card.Panel, ScreenKit.Mint, "spin.free", 50).Tall(112);
        // No text key, because RefreshButtons writes this label with the number of spins left.
        var again = ScreenKit.Button("AdTurnButton", card.Panel, ScreenKit.Sun, null, 46).Tall(112);
        ScreenKit.Icon(again.Node, ScreenIcons.Film, Color.White, 56, "Ad").Pin(new(0, 0.5f), new(40, 0), new(56));
        var timer = ScreenKit.Text("Timer", card.Panel, 36, Palette.Quiet).Tall(48);
        return card.WithClose().Finish(new SpinWheelPopup
        {
            Wheel = wheel, SliceTemplate = slice, LabelTemplate = label, LabelRadius = 185,
            SpinButton = spin, AdSpinButton = again, AdSpinLabel = again.Node.Find<Label>(),
            TimerLabel = timer, Pointer = pointer.Rect,
        });
    }
}
