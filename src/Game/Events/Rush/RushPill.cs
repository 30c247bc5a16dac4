using System.Globalization;
using static Pennyway.CardKit;

namespace Pennyway;

public enum RushLook { None = -1, Open, Met, LastQueue }

/// The rush hour at the top of the screen: who comes, the seconds left, and how many are served.
sealed class RushPill(MarketDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f, Steps = 90;                           // seconds; the bar moves in so many steps

    static readonly Vector2 usual = new(0, -DayBar.BarTop), atTill = new(-765, -38), inCellar = new(0, -124);        // beside the clock; there it stays clear of faces, and of what the store holds
    static readonly Color met = new(0.18f, 0.62f, 0.39f);
    static readonly Color[] colours = [Palette.Cream, Palette.Mint, Palette.Cream];     // by look

    RectNode? pill, count, barBack;
    Image? back, icon, star, bar;
    Label? name, clock, tally;
    string iconShown = "";
    RushLook look = RushLook.None;
    int secondsShown = -1, fillShown = -1, servedShown = -1, targetShown = -1;

    /// Where its coins fly from.
    public Vector2 Place => ShownMiddle(pill) ?? new(0.6f * Screen.Width, 0.82f * Screen.Height);

    void Build()
    {
        back = UIBuild.Panel("RushPill", Hud.Roam, Palette.Cream, raycast: false);
        pill = UIBuild.Anchor(back.Rect, new(0.5f, 1), usual, new(380, 78));
        Tag(back);
        icon = Icon(pill, "staff", new(0, 0.5f), new(6, 2), 62);
        name = UIBuild.Text("Title", pill, "", 30, Palette.Cream);
        UIBuild.Anchor(name.Rect, new(0, 1), new(72, -4), new(204, 36));
        (name.Align, name.MinSize, name.MaxSize, name.AutoSize) = (Align.Left, 20, 30, true);
        clock = UIBuild.Text("Time", pill, "", 26, Palette.Cream);
        UIBuild.Anchor(clock.Rect, default, new(72, 8), new(64, 30));
        clock.Align = Align.Left;
        barBack = UIKit.Bar(pill, Palette.Mustard, out bar);

        var chip = UIBuild.Panel("Count", pill, Palette.Cream, raycast: false);
        count = UIBuild.Anchor(chip.Rect, new(1, 0.5f), new(-9, 0), new(92, 58));
        Chip(chip, 3, 5);
        tally = UIBuild.Text("Tally", count, "", 30, Palette.Ink);
        UIBuild.Stretch(tally.Rect, 6, 6);
        star = Icon(count, "star", new(1, 1), new(16, 18), 44);
        star.Node.Active = false;
        UIBuild.OwnCanvas(pill, clicks: false);
        pill.Active = false;
        (iconShown, look, secondsShown, fillShown, servedShown, targetShown) = ("", RushLook.None, -1, -1, -1, -1);
    }

    public void Show(bool show, string title, string picture, float secondsLeft, float fill, int served, int target, RushLook next)
    {
        show &= !Hud.Coaching;
        if (!pill.Alive)
        {
            if (!show) return;
            Build();
        }
        if (pill!.Active != show)
        {
            pill.StopTweens();
            pill.Scale = Vector3.One;
            pill.Active = show;
            if (show) Hud.Pop(pill, PopSeconds);
        }
        if (show && Hud.Layer is { } layer && pill.Parent != layer) Join(layer);
        Hud.Bar.StandIn(show && pill.Parent == Hud.Roam ? pill : null);
        if (!show) return;

        if (name!.Text != title) name.Text = title;
        if (iconShown != picture) icon!.Sprite = Catalog.Icon(iconShown = picture);
        Dress(next);
        Count((int)MathF.Ceiling(MathF.Max(secondsLeft, 0)));
        int step = Maths.Round(Math.Clamp(fill, 0, 1) * Steps);
        if (step != fillShown) UIKit.SetBar(bar, (fillShown = step) / Steps);
        Tally(served, target);
    }

    /// One of the layer's own things: messages and hints keep clear of it.
    void Join(RectNode layer)
    {
        Hud.Rests(pill!);
        pill!.Attach(layer);
        pill.Anchored = Hud.Mode switch { MarketMode.Roam => usual, MarketMode.Cellar => inCellar, _ => atTill };
    }

    void Dress(RushLook next)
    {
        if (next == look) return;
        var colour = colours[(int)next];
        back!.Color = colour;
        UIBuild.Letter(name, colour);
        UIBuild.Letter(clock, colour);
        bool clockless = next == RushLook.LastQueue;
        bar!.Color = clockless ? Palette.Coral : Palette.Mustard;
        UIBuild.Anchor(barBack!, default, new(clockless ? 72 : 140, 13), new(clockless ? 202 : 134, 20));
        if (look != RushLook.None) Juice.Squash(pill!, 0.08f, 0.3f);
        look = next;
    }

    void Count(int seconds)
    {
        if (seconds == secondsShown) return;
        secondsShown = seconds;
        clock!.Text = look == RushLook.LastQueue ? "" : string.Create(CultureInfo.InvariantCulture, $"{seconds / 60}:{seconds % 60:00}");
        if (look != RushLook.LastQueue && seconds is >= 1 and <= 10) Juice.Squash(clock.Node, 0.12f, 0.25f);
    }

    void Tally(int served, int target)
    {
        if (served == servedShown && target == targetShown) return;
        bool more = servedShown >= 0 && served > servedShown, enough = target > 0 && served >= target;
        (servedShown, targetShown) = (served, target);
        tally!.Text = served.ToString(CultureInfo.InvariantCulture) + (served > target ? "" : string.Create(CultureInfo.InvariantCulture, $"/{target}"));
        tally.Color = enough ? met : Palette.Ink;
        Hud.PopUp(star!.Node, enough, PopSeconds);
        if (more) Juice.Squash(count!, 0.16f, 0.3f);
    }

    public void Hide()
    {
        if (!pill.Alive) return;
        Hud.Bar.StandIn(null);
        (look, secondsShown, fillShown, servedShown, targetShown) = (RushLook.None, -1, -1, -1, -1);
        if (!pill.Active) return;
        pill.StopTweens();
        pill.ScaleTo(0, 0.22f).Ease(Ease.InBack).Real().OnDone(() =>
        {
            pill.Active = false;
            pill.Scale = Vector3.One;
        });
    }
}
