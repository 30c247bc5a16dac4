/*
 * Brings the shop up when the director starts, and ties its parts together through events. Run
 * hands over a list of named steps in order; the private methods are the longer steps, or handlers
 * that a step subscribes, such as FollowLayout for the grid and ShowFloor for the camera. The
 * director calls End when it is destroyed, after it has ended the features, and only if Run had
 * returned.
 */
namespace Pennyway;

/// <summary>Everything the shop scene needs to stand, in order, and what ties its parts to each other.</summary>
sealed class ShopSetup(ShopDirector shop)
{
    /// <summary>
    /// The order matters. The layout is followed before the storeys and units are set, so a change
    /// that those steps raise is not missed. Prices is null until its own step, so whatever reads
    /// it must come later, as the features do. Day.Begin is hooked up after the features and the
    /// tills, so a starting level can't begin a day before their steps had their turn.
    /// </summary>
    public void Run() => GuardedSteps.Run(
        ("the heads-up display", DressHud),
        ("the shop's far end and street front", () => shop.Building.BuildEnd()),
        ("follow the layout", () => shop.Grid.Changed += FollowLayout),
        ("room for the quick till", () => shop.QuickTill.HoldRoom()),
        ("the open storeys", () => shop.Grid.SetFloors(shop.OpenFloors)),
        ("the units on their cells", () => shop.Editing.LoadLayout()),
        ("the shoppers", InviteShoppers),
        ("touches", () => shop.Modes.Touches = shop.Camera.Node.Get<ShopInput>()),
        ("the neighbourhood", () => shop.Building.FindTown()),
        ("shoppers who leave", () => shop.People.Left += shop.Sales.CountLeaver),
        ("storeys", () => shop.Camera.FloorChanged += ShowFloor),
        ("the price book", () => shop.Prices = new(shop.State, shop.Catalog, shop.Album, shop.Progress)),
        ("the menu's dressing", () => shop.Node.Add(new MenuDressing()).Init(shop.Camera, shop.Catalog)),
        ("every feature", () => shop.Features.Start()),
        ("now is the last time seen", () => shop.Away.NoteOpen()),
        ("how many shoppers the shop draws", () => shop.Demand.Apply()),
        ("experience and levels", FollowProgress),
        ("every till", () => shop.Tills.Wire()),
        ("the wallet", () => shop.Purse.Watch()),
        ("the back key", () => shop.UI?.AddBackHandler(shop.Modes.AnswerBackKey)),
        ("the morning waits for the level", () => DayLevel.Started += shop.Day.Begin),
        ("the first view", () => shop.Camera.Roam(shop.Grid.StartX + 2.4f, instant: true)),
        ("queue and rating", ShowStartNumbers));

    /// <summary>Takes the shop off what outlives the scene, which must not call one that is gone.</summary>
    public void End()
    {
        // Delegates made from the same method and object are equal, so this takes off what Run
        // added, as long as shop.Day is still that object.
        DayLevel.Started -= shop.Day.Begin;
        shop.UI?.RemoveBackHandler(shop.Modes.AnswerBackKey);
    }

    void DressHud()
    {
        shop.Hud.Init(shop, shop.Catalog);
        FrameworkLook.Adopt(shop, shop.Services, shop.Purse.Currency);
    }

    void InviteShoppers()
    {
        var shoppers = shop.People;
        shoppers.Init(shop.Catalog, shop.Grid, shop.Till, shop.Sounds, shop.View, shop);
        shoppers.Pool!.Season = Year.At(shop.State.Day);                  // the first strollers are dressed before the shop is
        // A till without a box collider adds no floor block here; the clerk's side is blocked
        // either way.
        if (shop.Till.Node.Get<BoxCollider>() is { } counter) FloorBlocks.Add(shop.Till, counter.Bounds, wallBehind: false);
        shop.Till.Counter.BlockClerkSide();
        shoppers.BroughtBack += (product, count) => shop.State.Add(product, count);
    }

    void FollowLayout()
    {
        shop.Tills.Follow();
        shop.Building.Follow();
        shop.Range.Refresh();
    }

    void ShowFloor(int floor)
    {
        shop.Grid.Floor = floor;
        shop.Sounds.Slide();
        shop.Range.Refresh();
    }

    void FollowProgress()
    {
        shop.Progress.XpChanged += () =>
        {
            shop.Demand.Apply();
            ShowLevel();
        };
        shop.Progress.LeveledUp += shop.Levels.OnReached;
        // The events tell only of changes, so the bar gets its first level and fill here.
        ShowLevel();

        void ShowLevel() => shop.Hud.Bar.SetLevel(shop.Progress.Level, shop.Progress.Fill);
    }

    void ShowStartNumbers()
    {
        shop.Hud.Docks.SetQueue(0);
        shop.Hud.Bar.SetRating(shop.Sales.Rating);
    }
}
