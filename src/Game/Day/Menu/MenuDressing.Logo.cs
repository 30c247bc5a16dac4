namespace Pennyway;

/// The game's name on the title screen; the sign over the door bears the player's own.
partial class MenuDressing
{
    const float LogoScale = 0.68f, LogoTop = 4;                           // canvas units
    const float LogoPop = 0.5f, LogoDelay = 0.15f, LogoRise = 0.7f, LogoHeld = 0.3f;     // seconds; the last two after the loading picture

    Image? logo;

    void PopLogo()
    {
        var loaded = !logo.Alive;
        if (loaded) logo = GameLogo.Hang(Menu!.Node);
        var (sign, board) = (logo!.Rect, (RectNode)logo.Node.Parent!);
        logo.Sprite = GameLogo.Picture(catalog.CatCoat);                  // the cat on it wears what the player chose
        Vector2 place = new(0, (board.Area.Height - LogoScale * sign.SizeDelta.Y) / 2 - LogoTop);
        sign.StopTweens();
        if (loaded)
        {
            sign.SlideTo(place, LogoRise).Ease(Ease.InOutCubic).Delay(LogoHeld).Real().With(sign);
            sign.ScaleTo(LogoScale, LogoRise).Ease(Ease.InOutCubic).Delay(LogoHeld).Real().With(sign);
            return;
        }
        (sign.Anchored, sign.Scale) = (place, Vector3.Zero);
        sign.ScaleTo(LogoScale, LogoPop).Ease(Ease.OutBack).Delay(LogoDelay).Real().With(sign);
    }
}
