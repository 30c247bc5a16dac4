namespace Pennyway;

/// <summary>A button for the lamps while it grows dark, for a player who can't see the
/// switch: from behind the counter, or far along the shop.</summary>
sealed class LampButton(Lamps lamps) : HudPart(lamps.Shop)
{
    static readonly Vector2 buttonSize = new(172, 124);                   // canvas units
    const float BeatSeconds = 0.6f;

    Button? button;
    bool hangsAtTill;

    public void Show(bool on)
    {
        if (!button.Alive)
        {
            if (!on) return;
            Build();
        }
        var atTill = Shop.Mode == ShopMode.Till;
        if (button!.Node.Active == on && (!on || atTill == hangsAtTill)) return;
        button.Node.Active = on;
        hangsAtTill = atTill;
        var (corner, at) = atTill
            ? (Vector2.UnitY, new Vector2(46 + buttonSize.X / 2, -156 - buttonSize.Y / 2))     // at the right people leave, tips are told
            : (new(0.5f, 0), new(0, 40 + buttonSize.Y / 2));
        UIBuild.Anchor(button.Rect, corner, default, buttonSize);
        (button.Rect.Pivot, button.Rect.Anchored) = (new(0.5f), at);
        button.Rect.StopTweens();
        button.Rect.Scale = Vector3.One;
        if (on) button.Rect.ScaleTo(1.12f, BeatSeconds).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real().With(button.Rect);
    }

    void Build()
    {
        button = UIBuild.IconButton("LightUp", Hud.Root, Catalog.Icon("home_lamp"), Tr.Get("Işığı yak"), Palette.Mustard, lamps.Toggle);
        button.Rect.Index = 0;
        button.Node.Active = false;
    }
}
