namespace Tarn;

/// The tile of a feature, with the names by which a game restyles it.
static class FeatureTile
{
    const float Size = 150;

    public static FeatureButton Create(string name, Node column, string featureId, UIPopup popup, Color color, string icon, string caption)
    {
        var holder = Stock.Box(name, column);
        holder.SizeDelta = new(Size);
        var tile = Stock.Box("Button", holder).Fill();
        Stock.Panel("Shadow", tile, Stock.Shade).Fill(0, 0, -8, 8);
        var face = Stock.Panel("Background", tile, color, touches: true).Fill();
        Stock.Icon(tile, icon, Color.White, 78).Rect.Anchored = new(0, 16);

        var line = Stock.Box("Caption", tile).Fill(10, 10, 8, Size - 48);
        Stock.Text("Label", line, 28, Color.White).Says(caption).Fill().Bold = true;
        var (shut, level) = Lock(tile);
        var badge = Stock.Panel("Badge", tile, Stock.Coral).Pin(new(1), new(12), new(40));
        badge.Rect.Pivot = new(0.5f);
        badge.Rect.Anchored = new(-8);

        var button = tile.Add(new Button { Target = face, Interactable = true });
        tile.Add(new ButtonFeedback());
        return holder.Add(new FeatureButton { FeatureId = featureId, Popup = popup, Button = button, Badge = badge.Node.Add(new Badge()), LockGroup = shut, LockLabel = level });
    }

    static (Node, Label) Lock(Node tile)
    {
        var veil = Stock.Panel("Lock", tile, Palette.Quiet.With(0.94f)).Fill();
        Stock.Icon(veil.Node, StockIcons.Lock, Color.White, 54).Rect.Anchored = new(0, 22);
        return (veil.Node, Stock.Text("Level", veil.Node, 30, Color.White).Fill(10, 10, 10, Size - 52));
    }
}
