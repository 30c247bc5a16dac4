namespace Pennyway;

/// <summary>A piece that stands in the shop for free while its card is open.
/// Whatever changes around the player meanwhile ends it, and they are back where they were.</summary>
public sealed class DecorTrial(Decorating decorating)
{
    const float PullBack = 1.8f;                                          // metres

    // What must stay as it was when the first piece was tried.
    readonly record struct Scene(ShopMode Mode, int Day, bool DayOver, int Floors);

    DecorItem? tried;
    Scene scene;
    int floor;
    float x, pull;
    bool pulled, rebuilt;

    ShopDirector Shop => decorating.Shop;
    ShopCamera Camera => Shop.Camera;
    Scene CurrentScene => new(Shop.Mode, Shop.State.Day, Shop.Day.Over, Shop.OpenFloors);

    /// <summary>Begins the trial of a piece. `viewX`: where on the screen, from left to right, the card leaves room for it.</summary>
    public void Begin(DecorItem item, float viewX)
    {
        if (!Shop.Decor.Alive || decorating.Owns(item)) return;
        if (tried == null)
        {
            (scene, floor, x, pull, rebuilt) = (CurrentScene, Shop.ViewFloor, Camera.X, Camera.PullBack, false);
            pulled = pull < PullBack && !Shop.CloseUp;
            if (pulled) Camera.PullBack = PullBack;
            Shop.Grid.Changed += OnRebuilt;
        }
        tried = item;
        Shop.Decor.Try(item.Id, Holds, OnLost);
        if (!Shop.CloseUp) decorating.LookAt(Shop.Decor.PlaceOf(item.Id), viewX);
        Tween.After(0.35f, () => { if (tried == item) Shop.Sounds.Place(PlaceSound.Soft, 0); }, Shop.Node).Real();
    }

    bool Holds() => tried != null && decorating.Previews && CurrentScene == scene && !rebuilt;
    void OnRebuilt() => rebuilt = true;

    void OnLost()
    {
        End();
        if (decorating.Previews) Shop.Hud.CloseModal(quiet: true);
    }

    public void End()
    {
        if (tried is not { } item) return;
        LetGo();
        if (Shop.Decor.Alive && Shop.Decor.Trying == item.Id) Shop.Decor.EndTry();
        if (!Camera.Alive || Shop.Mode != scene.Mode || Shop.CloseUp) return;
        decorating.LookAtFloor(floor);
        Camera.Roam(x, instant: Camera.InFocus);
    }

    /// <summary>Ends the trial because a piece was bought: if it was this one it stays where it stands, and the view too.</summary>
    public void OnBought(DecorItem item)
    {
        if (tried == item) LetGo();
        else End();
    }

    void LetGo()
    {
        tried = null;
        Shop.Grid.Changed -= OnRebuilt;
        if (pulled && Shop.Mode != ShopMode.Build) Camera.PullBack = pull;
        pulled = false;
    }
}
