namespace Pennyway;

/// <summary>Shows the clearing button beside a shelf from which goods are taken back.</summary>
sealed class ClearButton : Component
{
    public Button? Button;
    public ClearingCard? Card;

    protected override void LateStep()
    {
        if (!Button.Alive || Card!.Wanted == Button.Node.Active) return;
        Button.Node.Active = !Button.Node.Active;
        if (Button.Node.Active) Juice.PopIn(Button.Node, 0.25f);
    }
}
