namespace Pennyway;

/// Everything that speaks to the player, and how the shop asks for it.
partial class MarketHud
{
    /// The text is already in the player's language.
    public void Toast(string? text) => Say(text);

    /// In place of the one that shows; those that wait still wait.
    public void ToastNow(string? text) => SayNow(text);
}
