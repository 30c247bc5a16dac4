namespace Pennyway;

/// <summary>Where the player is, and how they get from one place to the next.
/// Each mode has its touches and its layer of the display.</summary>
public sealed class PlayModes(MarketDirector shop) : Feature(shop)
{
    ShopTouches? touch;

    public MarketMode Now { get; private set; }

    /// <summary>All features that take the whole screen.</summary>
    public PlayMode[] All => field ??= Shop.Features.Of<PlayMode>();
    PlayMode? Place => Array.Find(All, place => place.Mode == Now);

    public bool ToastsHigh => Place?.ToastsHigh == true;

    /// <summary>The shop's touches; null in a scene without any.</summary>
    public StoreInput? Touches { get; internal set; }

    internal ModeTrail Trail { get; } = new();

    MarketMode Free => Shop.Day.Underway ? MarketMode.Roam : MarketMode.Idle;

    public void Set(MarketMode next)
    {
        if (next != Now)
        {
            Place?.Leave(next);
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
        var at = Place?.At ?? Camera.X;
        Set(Free);
        Camera.Roam(at);
        Sounds.Click();
    }

    /// <summary>Leads back though the player didn't ask for it.</summary>
    public void LeaveUnasked() => Hud.ChangeUnasked(Leave);

    void RouteTouches()
    {
        if (Touches is not { Alive: true } touches) return;
        IStoreTouch? handler = Now == MarketMode.Roam ? Shop.Free : Place?.Touch;
        touch ??= new(Shop);
        touch.Inner = handler;
        touches.Handler = Now is MarketMode.Roam or MarketMode.Shelf or MarketMode.Till ? touch : handler;
        touches.PressWhileFraming = Now == MarketMode.Till;
    }

    /// <summary>Answers the back key. True: it did something here.</summary>
    public bool Back()
    {
        if (Shop.UI?.IsAnyPopupOpen == true) return false;
        if (World.First<Staged>() != null) return true;                   // a staged moment answers the back key itself
        if (!Hud.ModalOpen && Shop.Joy.PutAway()) return true;
        if (Hud.Back()) return true;
        if (Hud.HintShowing) Hud.HideHint();
        if (Place is not { } place) return false;
        place.Back();
        return true;
    }
}
