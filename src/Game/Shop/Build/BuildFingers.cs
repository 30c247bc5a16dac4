using System.Diagnostics.CodeAnalysis;

namespace Pennyway;

/// <summary>Editing the shop: a finger picks units up, carries them along their lane and puts them down, sells them or puts them away;
/// new ones come out of the tray.</summary>
public sealed partial class BuildFingers(Editing editing) : IShopTouch
{
    const float PullBack = 1.8f;                                          // metres that the camera steps back
    const float FirstPullBack = 0.35f;                                    // on the first day there is one wall to see
    const float FloatHeight = 0.05f;                                      // metres that a carried unit floats
    /// <summary>The tilt of a unit that comes out of a tray and hangs from the finger.</summary>
    public static readonly Quaternion HeldTilt = Maths.Euler(0, 0, -2.5f);
    const float FollowTime = 0.07f;                                       // seconds
    const float TapTime = 0.6f;                                           // seconds
    const float SecondTap = 0.4f;                                         // seconds in which a tap still means the unit just landed
    const float EdgeBand = 0.12f;                                         // share of the screen's width
    const float EdgeSpeed = 3.2f;                                         // metres a second
    const float AnchorSlack = 30;                                         // pixels
    const float FingerReach = 40;                                         // metres
    const int OutOfTray = -1;                                             // where a unit comes from that stood nowhere

    readonly PlaceMark mark = new(editing.Shop);

    Load? load;
    float landed;                                                         // when the last unit was put down, in real time
    bool toldGrow;

    public EditUndo LastChange { get; } = new();

    [MemberNotNullWhen(true, nameof(load))]
    public bool Carrying => load is { Unit.Alive: true };
    /// <summary>The unit that is being carried, if it already stands in the shop.</summary>
    public Unit? Carried => Carrying && !load.New ? load.Unit : null;

    ShopDirector Shop => editing.Shop;
    EditLayer Layer => editing.Layer;
    ShopGrid Grid => Shop.Grid;
    ShopHud Hud => Shop.Hud;
    ShopSounds Sounds => Shop.Sounds;
    bool Quick => editing.EditQuickOpen;

    public void Enter()
    {
        editing.Parting.BoughtNow.Clear();
        LastChange.Clear();
        Grid.Changed -= DropUndo;
        Grid.Changed += DropUndo;
        Grid.HoldTrim = true;
        Grid.Bare.ShowTiles(true);
        (Shop.Camera.PullBack, Shop.Camera.FloorLocked) = (Shop.Guided ? FirstPullBack : PullBack, true);
        Layer.ShowSell(false);
    }

    public void Exit()
    {
        Drop(place: false);
        editing.Paint.End();
        editing.Parting.BoughtNow.Clear();
        Grid.Changed -= DropUndo;
        LastChange.Clear();
        Layer.TickUndo(0);
        Layer.ShowStoreTarget(StoreTarget.Hidden);
        Layer.ShowSell(false);
        Grid.Bare.ShowTiles(false);
        Grid.Bare.ShowPlacesFor(null);
        mark.Clear();
        Grid.Bare.Cover(null, 0);
        (Shop.Camera.PullBack, Shop.Camera.FloorLocked) = (0, false);
        Grid.HoldTrim = false;
        Grid.Refit();
    }

    public void Tick()
    {
        editing.Paint.EndLeft();
        Layer.TickUnitPictures();
        Layer.TickPrices();
        if (Carrying && load.New) Follow(load.Finger);
        if (Carrying && load.From != OutOfTray && FingerIsGone) Release(load.Finger);
        if (!Carrying)
        {
            if (Layer.SellShown) Layer.ShowSell(false);
            Layer.ShowStoreTarget(StoreTarget.Hidden);
        }
        if (LastChange.What != EditUndo.Kind.None && !LastChange.Live) LastChange.Clear();
        Layer.TickUndo(LastChange.SecondsLeft);
        Mark();
    }

    // Whether the finger is gone, though its touch never ended.
    static bool FingerIsGone => Pointer.Any && !Pointer.Down && !Pointer.Released;

    // What is in the finger or on the open card; else the place that the hand leads to.
    void Mark()
    {
        var bought = Carrying && load.New && load.Stored == null ? load.Kind : null;
        Layer.MarkCard(Carrying ? bought : Awaited);
        Layer.Hint?.Active = Awaited == null;                             // a unit on trial needs but a tap: the hand says enough
        if (Carrying && load.Unit.Node.Active)
            mark.Show(load.Kind, Grid.PositionOf(load.Kind, load.Cell) - new Vector3(0, 0, load.Ahead), hangs: load.New,
                refused: !load.Fits);
        else if (editing.Card.ShownUnit is { } shown) mark.Show(shown.Kind, shown.Node.Position);
        else if (Awaited is { } kind && Grid.FirstFree(kind, Grid.Floor) is >= 0 and var free)
        {
            mark.Show(kind, Grid.PositionOf(kind, free), empty: true);
            Grid.Bare.Cover(kind, free);
        }
        else
        {
            mark.Show(null, default);
            if (!Carrying) Grid.Bare.Cover(null, 0);
        }
    }

    /// <summary>The kind that the player is led to place: it stands on trial there.</summary>
    public UnitKind? Awaited => Shop.Guided ? FirstShelf : Shop.NextGoal.Leading;
    UnitKind? FirstShelf => Grid.Units.Count == 0 ? Shop.Catalog.Unit("wall_shelf") : null;

    // Whether the finger is over the tray that the unit was dragged out of.
    bool OverTray(Vector2 at) => load?.Stored != null ? Layer.IsOverStored(at) : Layer.OverTray(at);

    void Refuse(string why) => Shop.Hud.Refuse(why);
}
