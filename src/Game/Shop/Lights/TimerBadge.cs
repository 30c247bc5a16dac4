namespace Pennyway;

/// <summary>The round clock beside the switch: it offers the timer at dusk, and tells whether one that was bought is on.</summary>
sealed class TimerBadge(Lamps lamps) : HudPart(lamps.Shop)
{
    const float BadgeSize = 68;                                           // canvas units
    const float LeftOfSwitch = 86;                                        // from the switch's middle: below it the cat looks out
    const float BeatSeconds = 0.55f;

    Button? button;
    Node? dot;
    bool calls;

    /// <summary>Follows the switch. `at`: where that is on the screen, or null while the badge has nothing to do there.</summary>
    public void Follow(Vector2? at)
    {
        if (at is not { } place || Spoken(place))
        {
            if (button.Alive && button.Node.Active) (button.Node.Active, calls) = (false, false);
            return;
        }
        if (!button.Alive) Build();
        if (!button!.Node.Active)
        {
            button.Node.Active = true;
            Juice.PopIn(button.Rect, 0.25f);
        }
        if (Hud.Root.FromScreen(place, out var local)) button.Rect.Anchored = local - new Vector2(LeftOfSwitch, 0);
        dot!.Active = lamps.TimerOn;
        if (lamps.TimerCalls == calls) return;
        calls = lamps.TimerCalls;
        UIBuild.SetColor(button, calls ? Palette.Mustard : Palette.Cream);
        button.Rect.StopTweens(finish: true);
        if (calls) button.Rect.ScaleTo(1.14f, BeatSeconds).Ease(Ease.InOutSine).Loop(-1, yoyo: true).Real().With(button.Rect);
        else button.Rect.Scale = Vector3.One;
    }

    // Words lie there that somebody says.
    bool Spoken(Vector2 at)
    {
        if (!Hud.Root.FromScreen(at, out var middle)) return false;
        middle.X -= LeftOfSwitch;
        foreach (var words in SpeechSight.All)
        {
            var half = words.Half.X * Shop.View.Node.Right + words.Half.Y * Shop.View.Node.Up;
            if (Shop.ScreenPoint(words.Place - half) is not { } low || Shop.ScreenPoint(words.Place + half) is not { } high) continue;
            if (!Hud.Root.FromScreen(low, out var from) || !Hud.Root.FromScreen(high, out var to)) continue;
            var (apart, room) = (Vector2.Abs(middle - (from + to) / 2), Vector2.Abs(to - from) / 2 + new Vector2(BadgeSize / 2));
            if (apart.X < room.X && apart.Y < room.Y) return true;
        }
        return false;
    }

    void Build()
    {
        button = UIKit.RoundButton("LightTimer", Hud.Root, Palette.Cream, Catalog.Icon("timer"), lamps.OpenTimer, BadgeSize);
        UIBuild.Anchor(button.Rect, new(0.5f), default, new(BadgeSize));
        button.Rect.Pivot = new(0.5f);
        button.Rect.Index = 0;
        var lit = UIBuild.Panel("On", button.Node, Palette.Mint, raycast: false);
        UIBuild.Anchor(lit.Rect, Vector2.One, new(4), new(28));
        UIKit.Skin(lit, "circle_green");
        (dot, button.Node.Active) = (lit.Node, false);
        button.Node.Add(new Frames { Each = RestUpstairs });
    }

    // The shop's lamps don't step while the player is upstairs.
    void RestUpstairs()
    {
        if (Shop.Mode != ShopMode.Roam) Follow(null);
    }
}
