namespace Pennyway;

/// The yellow dot on a button: something new waits there. It goes once the player has looked, and what is for leisure keeps until the last customer has left.
public sealed class NewsDot : Component
{
    const float Pop = 0.35f;                                              // seconds

    readonly MarketDirector shop;
    readonly bool leisure;
    readonly RectNode badge;
    int waiting, seen;

    /// `known`: what waits when the shop is entered is no news either; -1 until it has been counted.
    NewsDot(MarketDirector shop, Button button, bool leisure, bool known)
    {
        (this.shop, this.leisure) = (shop, leisure);
        badge = (RectNode)UIBuild.Dot(button.Node).Node.Parent!;
        seen = known ? -1 : 0;
        button.Clicked += () => seen = waiting;
    }

    public static NewsDot On(Button button, MarketDirector shop, bool leisure = true, bool known = false) => button.Node.Add(new NewsDot(shop, button, leisure, known));

    public void Set(int count)
    {
        waiting = count;
        seen = seen < 0 ? count : Math.Min(seen, count);
    }

    protected override void Step()
    {
        bool show = waiting > seen && !(leisure && shop.CustomersIn);
        if (show == badge.Active) return;
        badge.Active = show;
        if (show) Juice.PopIn(badge, Pop);
    }
}
