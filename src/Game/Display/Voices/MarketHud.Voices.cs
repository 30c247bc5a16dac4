namespace Pennyway;

/// Everything that speaks to the player, and how the shop asks for it.
partial class MarketHud
{
    public Toasts Toasts { get; private set; } = null!;

    /// The text is already in the player's language.
    public void Toast(string? text) => Toasts.Say(text);

    /// In place of the one that shows; those that wait still wait.
    public void ToastNow(string? text) => Toasts.SayNow(text);
}
