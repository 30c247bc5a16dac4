namespace Pennyway;

/// From behind the counter, or far along the shop, the switch is out of sight: while it grows dark, a round button does for it.
sealed class LampButton(Lamps lamps) : HudPart(lamps.Shop)
{
    const float Size = 124;                                               // canvas units
    const float Beats = 0.6f;                                             // seconds

    Button? button;

    public void Show(bool on)
    {
        if (!button.Alive)
        {
            if (!on) return;
            button = UIKit.RoundButton("LightUp", Hud.Root, Palette.Ink, Catalog.Icon("sun"), lamps.Toggle, Size);
            button.Rect.Index = 0;
            button.Node.Active = false;
        }
        if (button.Node.Active == on) return;
        button.Node.Active = on;
        var (corner, at) = Shop.Mode == MarketMode.Till
            ? (Vector2.One, new Vector2(-46 - Size / 2, -150 - Size / 2))
            : (new(0.5f, 0), new(0, 40 + Size / 2));
        UIBuild.Anchor(button.Rect, corner, default, new(Size));
        (button.Rect.Pivot, button.Rect.Anchored) = (new(0.5f), at);
        button.Rect.StopTweens();
        button.Rect.Scale = Vector3.One;
        if (on) button.Rect.ScaleTo(1.12f, Beats).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real().With(button.Rect);
    }
}
