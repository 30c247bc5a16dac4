namespace Pennyway;

/// The shop's own walls, light, sign and decorations, as the day and the save want them.
partial class MarketDirector
{
    // Set by the scene; it may lack any of them
    public ShopLight? Light { get; set; }
    public ShopSign? Sign { get; set; }
    public ShopStyle? Style { get; set; }
    public ShopDecor? Decor { get; set; }

    partial void ApplyDecor()
    {
        trayDirty = true;
        if (Decor.Alive) Decor.Apply(State.Data.decor);
    }

    public Sprite? DecorPicture(string id) => Decor.IfAlive?.Picture(id);

    partial void InitDust()
    {
        if (Catalog.Puff.Alive) DustMotes.Create(Catalog.Puff, View, Node);
    }

    public void ShowSign(bool open, bool animate)
    {
        if (Sign.Alive) Sign.Show(open, animate);
        if (MainTill.Alive) MainTill.Node.Find<ShopSign>()?.Show(open, animate);       // the counter's board says the same as the door
    }

    partial void NudgeSign()
    {
        if (Sign.Alive) Sign.Nudge();
    }

    public void LightTo(float hour, float seconds)
    {
        if (Light.Alive) Light.GoTo(hour, seconds);
    }
}
