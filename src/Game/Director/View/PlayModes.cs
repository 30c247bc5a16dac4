namespace Pennyway;

/// <summary>Where the player is, and how they get from one place to the next.
/// Each mode has its touches and its layer of the display.</summary>
public sealed class PlayModes(MarketDirector shop) : Feature(shop)
{
    ShopTouches? shopTouches;

    public MarketMode Now { get; private set; }

    /// <summary>All features that take the whole screen.</summary>
    public PlayMode[] All => field ??= Shop.Features.Of<PlayMode>();
    PlayMode? Current => Array.Find(All, place => place.Mode == Now);

    public bool ToastsHigh => Current?.ToastsHigh == true;

    /// <summary>The shop's touches; null in a scene without any.</summary>
    public StoreInput? Touches { get; internal set; }

    internal ModeTrail Trail { get; } = new();

    MarketMode FreeMode => Shop.Day.Underway ? MarketMode.Roam : MarketMode.Idle;

    public void Set(MarketMode next)
    {
        if (next != Now)
        {
            Current?.Leave(next);
            Touches.IfAlive?.Settle();
        }
        Touches.IfAlive?.Drop();
        Trail.Note(Now, next, $"menu {Shop.InMenu}, modal {Hud.Alive && Hud.ModalOpen}, {Shop.Day.Phase}");
        Now = next;
        Shop.ShelfView.DressForMode();
        RouteTouches();
        Hud.ShowLayer();
    }

    /// <summary>Leads back to the free view, or to the quiet shop between two days.</summary>
    public void Leave()
    {
        var at = Current?.ReturnX ?? Camera.X;
        Set(FreeMode);
        Camera.Roam(at);
        Sounds.Click();
    }

    /// <summary>Leads back though the player didn't ask for it.</summary>
    public void LeaveUnasked() => Hud.ChangeUnasked(Leave);

    void RouteTouches()
    {
        if (Touches is not { Alive: true } touches) return;
        IStoreTouch? handler = Now == MarketMode.Roam ? Shop.FreeView : Current?.TouchHandler;
        shopTouches ??= new(Shop);
        shopTouches.ViewTouches = handler;
        touches.Handler = Now is MarketMode.Roam or MarketMode.Shelf or MarketMode.Till ? shopTouches : handler;
        touches.PressDuringZoom = Now == MarketMode.Till;
    }

    /// <summary>Answers the back key. True: it did something here.</summary>
    public bool AnswerBackKey()
    {
        if (Shop.UI?.IsAnyPopupOpen == true) return false;
        if (World.First<Staged>() != null) return true;                   // a staged moment answers the back key itself
        if (!Hud.ModalOpen && Shop.Joy.PutAway()) return true;
        if (Hud.AnswerBackKey()) return true;
        if (Hud.HintShowing) Hud.HideHint();
        if (Current is not { } place) return false;
        place.AnswerBackKey();
        return true;
    }
}
