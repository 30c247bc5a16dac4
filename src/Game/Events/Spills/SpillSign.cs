using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>A round sign at the till while something lies on the floor, which nobody sees from there; a tap takes the view to it.</summary>
sealed class SpillSign(Spills spills) : HudPart(spills.Shop)
{
    const float ButtonSize = 116;                                         // canvas units
    const float PictureSize = 84;                                         // canvas units

    static readonly Vector2 overWayBack = new(40, 172);                   // canvas units from the corner: clear of goods, faces and figures

    RectNode? face;

    public void Show(bool on)
    {
        if (!face.Alive && !on) return;
        if (!face.Alive) Build();
        Hud.PopUp(face, on, ShopHud.PopSeconds);
    }

    void Build()
    {
        var button = UIBuild.Button("SpillSign", Shop.TillView.Layer.Face, "", Palette.Cream, 20, spills.LookAtFirst);
        face = UIBuild.Anchor(button.Rect, default, overWayBack, new(ButtonSize));
        UIKit.Round(button);
        Icon(UIBuild.Face(button), "role_janitor", Middle, default, PictureSize);
        face.Active = false;
    }
}
