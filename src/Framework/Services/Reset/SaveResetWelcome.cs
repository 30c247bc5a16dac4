/*
 * Waits until the game has been in its menu or in play, with a UI at hand, for 1.2 seconds without
 * a break, then shows a toast and destroys its node. Step looks four times a second at most and
 * pauses during a reboot. After 90 seconds it gives up and clears the flag, so no later start
 * greets out of place.
 */
namespace Tarn;

/// <summary>Greets the player once after a reset, when the fresh game has settled.</summary>
public sealed class SaveResetWelcome : Component
{
    const float SettleSeconds = 1.2f;
    const float GiveUpSeconds = 90;
    const float LookEvery = 0.25f;
    const float NotReady = -1;

    static SaveResetWelcome? current;

    float born, nextLook;
    float readySince = NotReady;

    public static void Spawn()
    {
        if (current.Alive) return;
        var node = new Node("[Save Reset Welcome]");
        node.Keep();
        current = node.Add(new SaveResetWelcome());
    }

    protected override void OnCreated() => born = Time.Real;

    protected override void Step()
    {
        var now = Time.Real;
        if (now - born > GiveUpSeconds)
        {
            SaveReset.TakeWelcome();
            Node.Destroy();
            return;
        }
        if (now < nextLook || AppReboot.Running) return;
        nextLook = now + LookEvery;

        bool calm = GameServices.Find<GameFlow>() is { State: GameState.Menu or GameState.Playing };
        if (!calm || GameServices.Find<IUIService>() is not { } ui)
        {
            // Any look that finds the game unsettled starts the wait over.
            readySince = NotReady;
            return;
        }
        if (readySince == NotReady) readySince = now;
        if (now - readySince < SettleSeconds) return;
        if (SaveReset.TakeWelcome()) ui.ShowToast(Loc.Get("Yeni bir başlangıç"));
        Node.Destroy();
    }
}
