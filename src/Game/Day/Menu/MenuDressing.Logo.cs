namespace Pennyway;

// The game's name on the title screen; the sign over the door bears the player's own.
partial class MenuDressing
{
    const float LogoScale = 0.7f;
    const float OverSign = 407;                                           // canvas units over the screen's middle: above the shop's sign
    const float LogoPopSeconds = 0.5f;
    const float LogoDelay = 0.15f;                                        // seconds
    const float LogoRiseSeconds = 0.7f;                                   // after the loading picture
    const float LogoHeld = 0.3f;                                          // seconds, after the loading picture

    Image? logo;

    void PopLogo()
    {
        var loaded = !logo.Alive;
        if (loaded) logo = GameLogo.Hang(Menu!.Node, catalog.CatCoat);
        var (sign, place) = (logo!.Rect, new Vector2(0, OverSign));
        logo.Sprite = GameLogo.Picture(catalog.CatCoat);                  // the player may have chosen another cat
        logo.Sprite?.Texture.PaintAhead();
        sign.StopTweens();
        if (loaded)
        {
            sign.SlideTo(place, LogoRiseSeconds).Ease(Ease.InOutCubic).Delay(LogoHeld).Real().With(sign);
            sign.ScaleTo(LogoScale, LogoRiseSeconds).Ease(Ease.InOutCubic).Delay(LogoHeld).Real().With(sign);
            return;
        }
        (sign.Anchored, sign.Scale) = (place, Vector3.Zero);
        sign.ScaleTo(LogoScale, LogoPopSeconds).Ease(Ease.OutBack).Delay(LogoDelay).Real().With(sign);
    }
}
