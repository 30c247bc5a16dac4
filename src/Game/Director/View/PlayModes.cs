namespace Pennyway;

/// <summary>Where the player is, and how they get from one place to the next.
/// Each mode has its touches and its layer of the display.</summary>
public sealed class PlayModes(ShopDirector shop) : Feature(shop)
{
    ShopTouches? shopTouches;

    public ShopMode Now { get; private set; }

    /// <summary>All features that take the whole screen.</summary>
    public PlayMode[] All => field ??= Shop.Features.Of<PlayMode>();
    PlayMode? Current => Array.Find(All, place => place.Mode == Now);

    public bool ToastsHigh => Current?.ToastsHigh == true;

    /// <summary>The shop's touches; null in a scene without any.</summary>
    public ShopInput? Touches { get; internal set; }

    internal ModeTrail Trail { get; } = new();

    ShopMode FreeMode => Shop.Day.Underway ? ShopMode.Roam : ShopMode.Idle;

    public void Set(ShopMode next)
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
        IShopTouch? handler = Now == ShopMode.Roam ? Shop.FreeView : Current?.TouchHandler;
        shopTouches ??= new(Shop);
        shopTouches.ViewTouches = handler;
        touches.Handler = Now is ShopMode.Roam or ShopMode.Shelf or ShopMode.Till ? shopTouches : handler;
        touches.PressDuringZoom = Now == ShopMode.Till;
    }

    /// <summary>Answers the back key. True: it did something here.</summary>
    public bool AnswerBackKey()
    {
        if (Shop.UI?.IsAnyPopupOpen == true) return false;
        if (World.First<Staged>() != null) return true;                   // a staged moment answers the back key itself
        if (!Hud.ModalOpen && Shop.Features.ClearView()) return true;
        if (Hud.AnswerBackKey()) return true;
        if (Hud.HintShowing) Hud.HideHint();
        if (Current is not { } place) return false;
        place.AnswerBackKey();
        return true;
    }
}
