namespace Pennyway;

/// From behind the counter the switch is out of sight: while it grows dark, a round button does for it.
sealed class LampButton(Lamps lamps) : HudPart(lamps.Shop)
{
    const float Size = 124, Beats = 0.6f;                                 // canvas units, seconds

    Button? button;

    public void Show(bool on)
    {
        if (!button.Alive)
        {
            if (!on) return;
            button = UIKit.RoundButton("LightUp", Hud.Root, Palette.Ink, Catalog.Icon("sun"), lamps.Toggle, Size);
            UIBuild.Anchor(button.Rect, Vector2.One, new(-46, -150), new(Size));
            button.Rect.Pivot = new(0.5f);
            button.Rect.Anchored -= new Vector2(Size / 2);
            button.Rect.Index = 0;
            button.Node.Active = false;
        }
        if (button.Node.Active == on) return;
        button.Node.Active = on;
        button.Rect.StopTweens();
        button.Rect.Scale = Vector3.One;
        if (on) button.Rect.ScaleTo(1.12f, Beats).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real().With(button.Rect);
    }
}
