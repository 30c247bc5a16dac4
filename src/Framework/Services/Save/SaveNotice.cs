/*
 * Polls the save service on each tick and reports a new trouble to the player, as a popup card in
 * the menu or a toast during play. Tick waits for a suitable moment, remembers the trouble in told
 * so that it is shown once, and turns it into a text key. Explain then runs on its own until the
 * card has closed.
 */
namespace Tarn;

/// <summary>Tells the player, once each time, that something is wrong with the save file:
/// in a card on the menu, in a few words during play.</summary>
public sealed class SaveNotice(ISaveService save, IUIService ui, GameFlow flow) : ITick
{
    const float SettleSeconds = 1.5f;

    /// <summary>
    /// None has no entry: when a trouble clears, told goes back to None in silence, and the same
    /// trouble can be told again later.
    /// </summary>
    static readonly Dictionary<SaveTrouble, string> keys = new()
    {
        [SaveTrouble.Damaged] = "save.damaged",
        [SaveTrouble.Partly] = "save.partly",
        [SaveTrouble.Recovered] = "save.recovered",
        [SaveTrouble.OtherVersion] = "save.other_version",
        [SaveTrouble.Unread] = "save.unread",
        [SaveTrouble.Found] = "save.found",
        [SaveTrouble.NotWritten] = "save.not_written",
    };

    SaveTrouble told;
    float readySince = -1;

    public void Tick()
    {
        if (save.Trouble == told || flow.State is not (GameState.Menu or GameState.Playing)) return;
        // Set once and never reset, so only the first trouble waits out the settling time.
        if (readySince < 0) readySince = Time.Real;
        if (Time.Real - readySince < SettleSeconds || flow.State == GameState.Menu && ui.IsAnyPopupOpen) return;

        told = save.Trouble;
        if (!keys.TryGetValue(told, out var key)) return;
        // A toast has room for one text: the title, except for Found, which shows its body.
        if (flow.State == GameState.Menu) Explain(key).Forget();
        else ui.ShowToast(Loc.Get(key + (told == SaveTrouble.Found ? ".text" : ".title")));
    }

    async Task Explain(string key)
    {
        var (title, text) = (Loc.Get(key + ".title"), Loc.Get(key + ".text"));
        var card = ui.OpenPopup<ConfirmPopup>(card => card.Setup(title, text, null, null, Loc.Get("common.ok")));
        card.NoButton.Node.Active = false;                        // there is nothing to decide
        await card.WaitClosed;
        // The button returns only after the closing animation, so it doesn't flash up on the way
        // out.
        await TaskExtensions.DelayRealtime(card.HideDuration);
        if (card.Alive) card.NoButton.Node.Active = true;
    }
}
