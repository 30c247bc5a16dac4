namespace Tarn;

/// Tells the player, once each time, that something is wrong with the save file while the game goes on.
public sealed class SaveNotice(ISaveService save, IUIService ui, GameFlow flow) : ITick
{
    const float SettleSeconds = 1.5f;

    static readonly Dictionary<SaveTrouble, string> Texts = new()
    {
        [SaveTrouble.Damaged] = "save.damaged",
        [SaveTrouble.Recovered] = "save.recovered",
        [SaveTrouble.OtherVersion] = "save.other_version",
        [SaveTrouble.NotWritten] = "save.not_written",
    };

    SaveTrouble told;
    float readySince = -1;

    public void Tick()
    {
        if (save.Trouble == told) return;
        if (flow.State is not (GameState.Menu or GameState.Playing)) return;
        if (readySince < 0) readySince = Time.Real;
        if (Time.Real - readySince < SettleSeconds) return;
        told = save.Trouble;
        if (Texts.TryGetValue(told, out var key)) ui.ShowToast(Loc.Get(key));
    }
}
