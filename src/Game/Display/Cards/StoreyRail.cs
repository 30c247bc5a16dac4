using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The column of department buttons down a card's left side: one for each storey, and one for the vending machines.</summary>
static class StoreyRail
{
    const float ColumnLeft = 30;                                          // canvas units, of the column
    const float Top = 142;
    const float Width = 240;
    const float Height = 784;
    const float Gap = 12;                                                 // canvas units between the column's buttons
    const float Tallest = 204;                                            // canvas units, of a button
    static readonly Color railShut = Color.Hex("#E2D6CB");

    /// <summary>One department's button, as a screen asks for it; the texts are translated already.
    /// `Calls`: something in there can be bought now.</summary>
    public readonly record struct RailEntry(string Key, string Name, string Sub, Sprite? Picture, bool Locked, bool Calls);

    public sealed record RailItem(string Key, Image Lip, Image Face, bool Locked)
    {
        public Color Ground => Locked ? railShut : RailOff;
    }

    public static List<RailItem> BuildRail(Node card, List<RailEntry> entries, Action<string> pick)
    {
        var rail = Lay(Column(card, Gap), ColumnLeft, Top, Width, Height);
        rail.Name = "Rail";
        return entries.ConvertAll(entry => RailButton(rail, entry, MathF.Min((Height + Gap) / entries.Count - Gap, Tallest), pick));
    }

    static RailItem RailButton(RectNode rail, RailEntry entry, float height, Action<string> pick)
    {
        var lip = Rounder(UIBuild.Panel("Rail_" + entry.Key, rail, UIKit.DeepShade(RailOff)), 40);
        Filling(lip.Rect, height);
        var face = Rounder(UIBuild.Panel("Face", lip.Node, RailOff, raycast: false), 38);
        UIBuild.Stretch(face.Rect, 3, 3, 7, 3);
        lip.Node.Add(new Button { Target = face, Clicked = () => pick(entry.Key) });
        lip.Node.Add(new PressBounce { Face = face.Rect });

        var column = UIBuild.Stretch(Column(face.Node, 0), 8, 8, 6, 8);
        var picture = Picture(column, entry.Picture, 0);
        Filling(picture.Rect);
        picture.Alpha = entry.Locked ? 0.5f : 1;
        OneLine(column, entry.Name, 32, entry.Locked ? Faded : null, Align.Center).Bold = true;
        OneLine(column, entry.Sub, SmallText, Faded, Align.Center);
        if (entry.Calls) Bang(lip.Node, TopLeft, new(-10, 10), 52);
        return new(entry.Key, lip, face, entry.Locked);
    }

    public static void PickRail(List<RailItem> items, string key)
    {
        foreach (var item in items)
        {
            bool picked = item.Key == key;
            item.Face.Color = picked ? Palette.Cream : item.Ground;
            item.Lip.Color = UIKit.DeepShade(picked ? Palette.Mustard : RailOff);
        }
    }

    /// <summary>The picture of a department that has nothing better to show: the first thing it ever sells.</summary>
    public static Sprite? RailPicture(string rail)
    {
        if (rail == Departments.VendRail) return Pictures.Icon("vending", "box");
        int floor = Math.Max(0, Departments.FloorOf(rail));
        var first = Pictures.Products
            .Where(product => !product.Vended && ShopFloors.Of(product) == floor && !product.Brewed)
            .MinBy(product => product.UnlockLevel);
        return first?.Icon ?? Pictures.Icon("shelf");
    }
}
