namespace Pennyway;

// Trays along the foot of the screen, whose things are dragged out into the room.
static partial class CardKit
{
    /// <summary>Lays a tray along its parent's foot, with margins to the left,
    /// the foot and the right, and its upper edge so high over that foot.</summary>
    public static RectNode AlongFoot(RectNode rect, float left, float foot, float right, float height)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (default, new(1, 0), default);
        (rect.OffsetMin, rect.OffsetMax) = (new(left, foot), new(-right, height));
        return rect;
    }

    /// <summary>A card in a tray, and its face.</summary>
    public static (Image Card, Image Face) TrayCard(string name, Node row, Vector2 at, Vector2 size, Color ground, float corner)
    {
        var card = UIBuild.Panel(name, row, CardLip);
        UIBuild.Anchor(card.Rect, default, at, size);
        var face = UIBuild.Panel("Face", card.Node, ground, raycast: false);
        if (UIKit.Skin(card, "btn_base")) card.Color = UIKit.Lip(Palette.Cream);
        UIKit.Skin(face, "btn_face");
        Rounder(card, corner);
        Rounder(face, corner);
        UIBuild.Stretch(face.Rect, 4, 4, 10, 4);
        return (card, face);
    }
}
