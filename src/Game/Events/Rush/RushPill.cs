using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>How the rush hour stands, as its pill shows it.</summary>
public enum RushLook { None = -1, Open, Met, LastQueue }

/// <summary>The rush hour at the top of the screen: who comes, for how long, and how many are served.</summary>
sealed class RushPill(ShopDirector shop) : HudPart(shop)
{
    const float PopSeconds = 0.3f;
    const float BarSteps = 90;                                            // of the bar's way
    const float WordsAt = 72;                                             // canvas units from the left to the words
    const float LeastForWords = 202;                                      // canvas units that the words take at least
    const float MostForWords = 300;                                       // canvas units that the words take at most
    const float MostAtTill = 248;                                         // the same at the till, where the wall's clock is beside them
    const float CountWidth = 106;                                         // canvas units that the count takes
    const float ClockWidth = 66;                                          // beside the bar

    public const float Widest = WordsAt + MostForWords + CountWidth;

    static readonly Vector2 usual = new(0, -DayBar.BarTop);
    static readonly Vector2 atTill = new(-1054, -38);                     // its left end, beside the pause button
    static readonly Vector2 atTillFromShelf = new(-1170, -142);           // below the pause button and the way back to the shelf
    static readonly Vector2 inCellar = new(0, -124);                      // clear of what the store holds
    static readonly Color met = new(0.18f, 0.62f, 0.39f);
    static readonly Color[] colorOfLook = [Palette.Cream, Palette.Mint, Palette.Cream]; // by look

    RectNode? pill, count;
    Image? back, icon, star, bar;
    Label? name, clock, tally;
    string iconShown = "";
    RushLook look = RushLook.None;
    int secondsShown = -1, fillShown = -1, servedShown = -1, targetShown = -1;

    /// <summary>The place on the screen from which the pill's coins fly.</summary>
    public Vector2 ScreenPlace => ShownMiddle(pill) ?? new(0.6f * Screen.Width, 0.82f * Screen.Height);

    void Build()
    {
        back = UIBuild.Panel("RushPill", Hud.Roam, Palette.Cream, raycast: false);
        pill = UIBuild.Anchor(back.Rect, new(0.5f, 1), usual, new(380, DayBar.BarHeight));
        Chip(back, 3.5f, 7);
        icon = Icon(pill, "staff", new(0, 0.5f), new(6, 2), 62);
        name = Fitted(UIBuild.Text("Title", pill, "", 36, Palette.Cream), 24);
        clock = UIBuild.Text("Time", pill, "", 28, Palette.Cream, Align.Right);
        name.Bold = clock.Bold = true;
        UIBuild.Span(name.Rect, TopLeft, Vector2.One, new(WordsAt, -49), new(-CountWidth, -3));
        UIBuild.Span(clock.Rect, new(1, 0), new(1, 0), new(-CountWidth - ClockWidth, 2), new(-CountWidth, 36));
        UIBuild.Span(UIKit.Bar(pill, Palette.Mustard, out bar), default, new(1, 0), new(WordsAt, 11), new(-CountWidth - ClockWidth, 27));

        var chip = UIBuild.Panel("Count", pill, Palette.Cream, raycast: false);
        count = UIBuild.Anchor(chip.Rect, new(1, 0.5f), new(-9, 0), new(92, 58));
        Chip(chip, 3, 5);
        tally = Fitted(UIBuild.Text("Tally", count, "", 33, Palette.Ink), 24);
        UIBuild.Stretch(tally.Rect, 6, 6);
        star = Icon(count, "star", new(1, 1), new(16, 18), 44);
        star.Node.Active = false;
        UIBuild.OwnCanvas(pill, clicks: false);
        pill.Active = false;
        iconShown = "";
        Forget();
    }

    // Whatever comes next is written anew.
    void Forget()
    {
        look = RushLook.None;
        secondsShown = fillShown = servedShown = targetShown = -1;
    }

    public void Show(bool show, string title, string picture, float secondsLeft, float fill, int served, int target, RushLook next)
    {
        show &= !Hud.Coaching;
        if (!pill.Alive)
        {
            if (!show) return;
            Build();
        }
        var turned = pill!.Active != show;
        if (turned)
        {
            pill.StopTweens();
            pill.Scale = Vector3.One;
            pill.Active = show;
        }
        if (show && Hud.Layer is { } layer && pill.Parent != layer) Join(layer);
        if (show) Name(title);
        Hud.Bar.StandIn(show && pill.Parent == Hud.Roam ? pill : null);
        if (!show) return;
        if (turned) Hud.Pop(pill, PopSeconds);

        if (iconShown != picture) icon!.Sprite = Catalog.Icon(iconShown = picture);
        Dress(next);
        Count((int)MathF.Ceiling(MathF.Max(secondsLeft, 0)));
        int step = Maths.Round(Math.Clamp(fill, 0, 1) * BarSteps);
        if (step != fillShown) UIKit.SetBar(bar, (fillShown = step) / BarSteps);
        Tally(served, target);
    }

    void Name(string title)
    {
        if (name!.Text == title) return;
        name.Text = title;
        var most = pill!.Pivot.X == 0 ? MostAtTill : MostForWords;
        pill.SizeDelta = pill.SizeDelta with { X = WordsAt + Math.Clamp(name.Preferred(title).X + 4, LeastForWords, most) + CountWidth };
    }

    // One of the layer's own things: messages and hints keep clear of it.
    void Join(RectNode layer)
    {
        Hud.Rests(pill!);
        pill!.Attach(layer);
        var place = Shop.Mode switch
        {
            ShopMode.Roam => usual,
            ShopMode.Cellar => inCellar,
            ShopMode.Till when Shop.TillView.ShelfToReturnTo.Alive => atTillFromShelf,
            _ => atTill,
        };
        pill.Pivot = new(Shop.Mode is ShopMode.Roam or ShopMode.Cellar ? 0.5f : 0, 1);
        pill.Anchored = place;
        name!.Text = "";                                                  // may be longer here, or not as long
    }

    void Dress(RushLook next)
    {
        if (next == look) return;
        var color = colorOfLook[(int)next];
        back!.Color = color;
        UIBuild.Letter(name, color);
        UIBuild.Letter(clock, color);
        bar!.Color = next == RushLook.LastQueue ? Palette.Coral : Palette.Mustard;
        if (look != RushLook.None) Juice.Squash(pill!, 0.08f, 0.3f);
        look = next;
    }

    void Count(int seconds)
    {
        if (seconds == secondsShown) return;
        secondsShown = seconds;
        clock!.Text = look == RushLook.LastQueue ? "" : $"{seconds / 60}:{seconds % 60:00}";
        if (look != RushLook.LastQueue && seconds is >= 1 and <= 10) Juice.Squash(clock.Node, 0.12f, 0.25f);
    }

    void Tally(int served, int target)
    {
        if (served == servedShown && target == targetShown) return;
        var more = servedShown >= 0 && served > servedShown;
        var enough = target > 0 && served >= target;
        (servedShown, targetShown) = (served, target);
        tally!.Text = served > target ? Number(served) : $"{Number(served)}/{Number(target)}";
        tally.Color = enough ? met : Palette.Ink;
        Hud.PopUp(star!.Node, enough, PopSeconds);
        if (more) Juice.Squash(count!, 0.16f, 0.3f);
    }

    public void Hide()
    {
        if (!pill.Alive) return;
        Hud.Bar.StandIn(null);
        Forget();
        if (!pill.Active) return;
        pill.StopTweens();
        pill.ScaleTo(0, 0.22f).Ease(Ease.InBack).Real().OnDone(() =>
        {
            pill.Active = false;
            pill.Scale = Vector3.One;
        });
    }
}
