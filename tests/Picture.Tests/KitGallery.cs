using Pennyway.Content;

namespace Pennyway.Pictures;

/// The interface's pictures on three sheets: every icon at two sizes, every kit piece alone, every widget at work.
static class KitGallery
{
    static readonly Color Sand = Color.Hex("EDD8BB");

    static RectNode Sheet()
    {
        Launch.ResetForTests();
        Contents.Register();
        UIBuild.Rounded = Catalog.Rounded;
        var root = new RectNode("Sheet");
        root.Add(new Canvas { Match = 1, Reference = new(1920, 1080) });
        UIBuild.Stretch(UIBuild.Rect("Ground", root)).Add(new Image { Color = Sand });
        return root;
    }

    static MarketCatalog Catalog => Assets.Get<MarketCatalog>("MarketCatalog")!;

    internal static void Icons()
    {
        var root = Sheet();
        int i = 0;
        foreach (var name in Content.Pictures.IconNames)
        {
            var cell = UIBuild.Panel(name, root, Palette.Cream).Rect;
            UIBuild.Anchor(cell, new(0, 1), new(14 + i % 11 * 172, -10 - i / 11 * 177), new(166, 170));
            UIKit.Skin(cell.Get<Image>(), "slot");
            var tint = name is "ring" or "rays" ? Palette.Coral : new(1, 1, 1);
            Picture(cell, name, new(6, -18), 96, tint);
            Picture(cell, name, new(108, -54), 48, tint);
            UIBuild.Anchor(UIBuild.Text("Name", cell, name, 19, Palette.Ink).Rect, new(0.5f, 0), new(0, 10), new(160, 26));
            i++;
        }
    }

    internal static void Pieces()
    {
        var root = Sheet();
        float x = 40, y = 30;
        foreach (var piece in KitSprites.Shared!.Entries)
        {
            var sprite = piece.Sprite!;
            var size = sprite.Border != default ? new Vector2(piece.Name == "ribbon_tint" ? 300 : 130, piece.Name == "ribbon_tint" ? 96 : 88) : new Vector2(sprite.Pixels.Width - 80, sprite.Pixels.Height - 80) / 2;
            if (x + size.X > 1900) (x, y) = (40, y + 160);
            var image = UIBuild.Panel(piece.Name, root, piece.Name switch
            {
                "btn_base" => UIKit.Lip(Palette.Coral),
                "btn_face" or "ribbon_tint" or "badge_dot" or "bar_fill" => Palette.Coral,
                "well" or "slot" => UIKit.WellTint,
                _ => new(1, 1, 1),
            });
            UIKit.Skin(image, piece.Name);
            UIBuild.Anchor(image.Rect, new(0, 1), new(x, -y), size);
            if (piece.Name == "ribbon_tint") UIKit.FitHeight(image, size.Y);
            UIBuild.Anchor(UIBuild.Text("Name", root, piece.Name, 17, Palette.Ink).Rect, new(0, 1), new(x - 20, -y - size.Y - 10), new(size.X + 40, 24));
            x += size.X + 40;
        }
    }

    static void Picture(RectNode parent, string name, Vector2 at, float size, Color tint)
    {
        var picture = UIBuild.Rect("Picture", parent);
        UIBuild.Anchor(picture, new(0, 1), at, new(size));
        picture.Add(new Image { Sprite = Catalog.Icon(name), Color = tint });
    }
}
