using static Pennyway.CardKit;

namespace Pennyway;

/// The column of department buttons down a card's left side: one for each storey, and one for the vending machines.
static class StoreyRail
{
    const float RailWidth = 240, RailPitch = 102, RailHeight = 92;
    static readonly Color RailShut = Color.Hex("#E2D6CB");

    /// What a screen asks for; the texts are translated already.
    public readonly record struct RailEntry(string Key, string Name, string? Sub, Sprite? Picture, bool Locked);

    public sealed record RailItem(string Key, Image Lip, Image Face, Image Picture, Label Name, Label? Sub, Label Badge, bool Locked);

    public static List<RailItem> BuildRail(Node card, IReadOnlyList<RailEntry> entries, Action<string> pick)
    {
        var rail = UIBuild.Anchor(UIBuild.Rect("Rail", card), new(0, 1), new(30, -140), new(RailWidth, Math.Max(1, entries.Count) * RailPitch));
        var items = new List<RailItem>(entries.Count);
        foreach (var entry in entries) items.Add(RailButton(rail, entry, -RailPitch * items.Count, pick));
        return items;
    }

    static RailItem RailButton(RectNode rail, RailEntry entry, float y, Action<string> pick)
    {
        var lip = UIBuild.Panel("Rail_" + entry.Key, rail, UIKit.Deep(RailOff));
        UIBuild.Anchor(lip.Rect, TopLeft, new(0, y), new(RailWidth, RailHeight));
        var face = UIBuild.Panel("Face", lip.Node, RailOff, raycast: false);
        UIBuild.Stretch(face.Rect, 3, 3, 7, 3);
        lip.Node.Add(new Button { Target = face, Clicked = () => pick(entry.Key) });
        lip.Node.Add(new PressBounce { Face = face.Rect });

        var picture = Picture("Icon", face.Node, entry.Picture, new(0, 0.5f), new(38, 0), 62);
        picture.Node.Active = entry.Picture.Alive;
        if (entry.Locked) picture.Color = Color.White.With(0.5f);
        bool second = !string.IsNullOrEmpty(entry.Sub);
        var name = UIBuild.Text("Name", face.Node, "", 28, entry.Locked ? Faded : Palette.Ink, Align.Left);
        UIBuild.Anchor(name.Rect, TopLeft, new(70, -4), new(164, second ? 46 : 74));
        (name.Bold, name.Wrap, name.LineSpacing) = (true, Wrap.Normal, -24);
        TextFit.Set(name, entry.Name, 28, 18, 28);
        var sub = second ? UIBuild.Text("Sub", face.Node, "", 26, Faded, Align.Left) : null;
        if (sub != null)
        {
            UIBuild.Anchor(sub.Rect, default, new(70, 5), new(164, 32));
            TextFit.Set(sub, entry.Sub, 26, 14, 26);
        }
        var badge = UIBuild.Badge(lip.Node, Palette.Coral, Palette.Cream);
        badge.Size = 28;
        UIBuild.Anchor((RectNode)badge.Node.Parent!, TopLeft, new(-10, 10), new(46));
        return new(entry.Key, lip, face, picture, name, sub, badge, entry.Locked);
    }

    public static void PickRail(IEnumerable<RailItem> items, string? key)
    {
        foreach (var item in items)
        {
            if (!item.Face.Alive) continue;
            bool picked = item.Key == key;
            item.Face.Color = picked ? Palette.Cream : item.Locked ? RailShut : RailOff;
            item.Lip.Color = UIKit.Deep(picked ? Palette.Mustard : RailOff);
        }
    }

    /// An empty text takes the badge away.
    public static void RailBadge(RailItem? item, string? text, Color colour)
    {
        if (item?.Badge is not { Alive: true } badge) return;
        var back = badge.Node.Parent!;
        if (string.IsNullOrEmpty(text))
        {
            back.Active = false;
            return;
        }
        if (!back.Active)
        {
            back.Active = true;
            Juice.PopIn(back, 0.25f);
        }
        badge.Text = text;
        var dot = back.Child("Dot")?.Get<Image>() ?? back.Get<Image>()!;
        dot.Color = colour;
    }

    /// For a department that has nothing better to show: the first thing it ever sells.
    public static Sprite? RailPicture(string rail)
    {
        if (rail == Departments.VendRail) return Pictures.Icon("vending", "box");
        int floor = Math.Max(0, Departments.FloorOf(rail));
        var first = Pictures.Products.Where(product => !Departments.IsVending(product) && ShopFloors.Of(product) == floor && !CafeBar.IsDrink(product)).MinBy(product => product.UnlockLevel);
        return first?.Icon ?? Pictures.Icon("shelf");
    }
}
