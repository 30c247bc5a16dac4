/*
 * Builds the node tree of one square tile and hands its parts to a FeatureButton, which Create
 * returns. The holder keeps the size and carries that component, while all that is drawn or
 * touched sits in a child that fills it. The lock panel covers the whole tile and holds the level
 * label.
 */
namespace Tarn;

/// <summary>The tile of a feature, with the names by which a game restyles it.</summary>
static class FeatureTile
{
    const float Size = 150;

    public static FeatureButton Create(string name, Node column, string featureId, UIPopup popup, Color color, string icon, string caption)
    {
        var holder = ScreenKit.Box(name, column);
        holder.SizeDelta = new(Size);
        var tile = ScreenKit.Box("Button", holder).Fill();
        ScreenKit.Panel("Shadow", tile, ScreenKit.Shade).Fill(0, 0, -8, 8);
        var face = ScreenKit.Panel("Background", tile, color, touches: true).Fill();
        ScreenKit.Icon(tile, icon, Color.White, 78).Rect.Anchored = new(0, 16);

        // The insets 8 and 150 - 48 = 102 leave the caption a strip 40 units high.
        var line = ScreenKit.Box("Caption", tile).Fill(10, 10, 8, Size - 48);
        ScreenKit.Text("Label", line, 28, Color.White).Says(caption).Fill().Bold = true;

        var shut = ScreenKit.Panel("Lock", tile, ScreenKit.Shade).Fill().Node;
        ScreenKit.Icon(shut, ScreenIcons.Lock, Color.White, 54).Rect.Anchored = new(0, 22);
        var level = ScreenKit.Text("Level", shut, 30, Color.White).Fill(10, 10, 10, Size - 52);

        var button = tile.Add(new Button { Target = face, Interactable = true });
        tile.Add(new ButtonFeedback());
        return holder.Add(new FeatureButton { FeatureId = featureId, Popup = popup, Button = button, Lock = shut, LockLabel = level });
    }
}
