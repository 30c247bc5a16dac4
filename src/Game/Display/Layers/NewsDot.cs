namespace Pennyway;

/// <summary>Where something new may wait, the most pleasant first.</summary>
public enum NewsAt { Mail, Tasks, Season, Home, Town, Staff, Notebook, Edit, Decor }

/// <summary>The yellow dot on a button: something new waits there. A reward or a letter keeps it until it is taken; other news goes
/// once the player has looked, and while shoppers are in it waits until the last one has left. Only a few show at once.</summary>
public sealed class NewsDot : Component
{
    const int MostDots = 2;                                               // at once
    const float PopSeconds = 0.35f;

    readonly ShopDirector shop;
    readonly NewsAt about;
    readonly RectNode badge;
    int waiting, seen;                                                    // seen: -1 until the first count

    public NewsDot(ShopDirector shop, Button button, NewsAt about)
    {
        (this.shop, this.about) = (shop, about);
        badge = (RectNode)UIBuild.Dot(button.Node).Node.Parent!;
        seen = about is NewsAt.Staff or NewsAt.Edit or NewsAt.Decor ? -1 : 0; // there what waited before the player came is no news
        button.Clicked += () => seen = waiting;
    }

    /// <summary>Whether a reward or a letter waits there.</summary>
    public bool Owes => Owed && waiting > 0;

    bool Owed => about is NewsAt.Tasks or NewsAt.Mail;
    bool IsNews => !Owed && seen >= 0 && waiting > seen && !shop.Day.ShoppersIn;
    bool Wants => (Owes || IsNews) && Running && !shop.Guided;

    public void Set(int count)
    {
        waiting = count;
        seen = seen < 0 ? count : Math.Min(seen, count);
    }

    protected override void Step()
    {
        bool show = Wants && CountBefore() < MostDots;
        if (show == badge.Active) return;
        badge.Active = show;
        if (show) Juice.PopIn(badge, PopSeconds);
    }

    int CountBefore()
    {
        int before = 0;
        for (var other = NewsAt.Mail; other < about; other++)
            if (shop.Hud.DotOf(other) is { Alive: true, Wants: true }) before++;
        return before;
    }
}
