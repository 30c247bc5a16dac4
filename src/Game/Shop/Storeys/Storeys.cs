namespace Pennyway;

/// <summary>The upper storeys: seen a few levels before they can be bought, opened with a feast, joined by two lifts.</summary>
public sealed class Storeys(ShopDirector shop) : Feature(shop)
{
    /// <summary>By how many metres a room must grow at least; with less it stays as it is.</summary>
    public const float SameEnd = 0.01f;
    const float LiftByDoorX = 0.45f;
    const float FarFromLift = 2.5f;                                       // metres
    const float OfferAfter = 0.85f;                                       // seconds
    const float NextAfter = 0.4f;                                         // seconds until the next storey, once all stepped up for a photo
    const float NarrowestTap = 60;                                        // pixels
    const float LiftMiddle = 1.17f;                                       // metres over the floor, with the number over its doors
    const float TallTap = 2.6f;                                           // times the width
    const float BesideBarX = 0.4f;                                        // x from which the café is seen at its best

    readonly float?[] left = new float?[ShopFloors.Count];                // where the player stood when leaving each storey today
    int seenFloor;                                                        // the storey in view until now
    readonly StoreyRoom?[] rooms = new StoreyRoom?[ShopFloors.Count];
    ShopLift? lift;
    FloorOfferCard? offer;

    public FloorSwitch Arrows => field ??= new(this);

    public override void Start()
    {
        Progress.LeveledUp += LeveledUp;
        Grid.Changed += Follow;
        Camera.FloorChanged += OnArrived;
        RebakeQueue.Viewing = () => Shop.ViewFloor;
        Refresh();
    }

    public override void End()
    {
        Progress.LeveledUp -= LeveledUp;
        Camera.FloorChanged -= OnArrived;
        RebakeQueue.Viewing = null;
    }

    void LeveledUp(int level, List<UnitKind> units) => Refresh();

    public override void Step()
    {
        foreach (var room in rooms) room?.ShowIf(Camera.Floor == room.Floor || Camera.FloorMoving);
        Arrows.Show();
    }

    public override void Morning() => Array.Clear(left);

    public override void Evening(DayReport slip)
    {
        foreach (var room in rooms) room?.ForgetHidden();
    }

    /// <summary>Shows a storey for a photograph, until the next frame.</summary>
    public void Reveal(int floor) => rooms[floor]?.ShowIf(true);

    public Nooks? NooksOn(int floor) => floor == 0 ? Shop.Building.Nooks : rooms[floor]?.Nooks;

    // What stands ------------------------------------------------------------------------------------------------------

    // Rooms and lifts for every storey that is open or on offer.
    void Refresh()
    {
        if (Shop.StoreyModels == null || !Allowed(1)) return;
        if (!lift.Alive) BringLifts();
        foreach (var one in ShopLift.All) one.ShowBoard(Shop.OpenFloors < 2, Catalog);
        for (int floor = 1; floor < ShopFloors.Count; floor++)
            if (rooms[floor] == null && Allowed(floor))
            {
                lift!.MoveTo(floor, Grid.LiftXOn(floor), animate: false);
                rooms[floor] = new(Shop, floor, open: floor < Shop.OpenFloors);
            }
    }

    void BringLifts()
    {
        lift = ShopLift.Create(Shop.Node, Catalog, Sounds, "Lift", Grid.LiftX, Seen);
        ShopLift.Create(Shop.Node, Catalog, Sounds, "LiftByDoor", LiftByDoorX, Seen);
        Grid.MakeRoomForLift();
        if (Grid.Shifted.Count > 0) Shop.Run(ShowShifted([.. Grid.Shifted.Where(static unit => unit.Floor == 0)]));
        Shop.Range.Refresh();
    }

    // The units that made room for the lift, once the player can look.
    IEnumerator ShowShifted(Unit[] units)
    {
        while (!Shop.Quiet || Shop.ViewFloor != 0) yield return null;
        yield return Wait.Seconds(0.4f);
        if (units.Length > 0 && units.Min(static unit => unit.CenterX) is var first && MathF.Abs(Camera.X - first) > FarFromLift)
        {
            Camera.Roam(first + 1);
            yield return Wait.Seconds(0.9f);
        }
        for (var i = 0; i < units.Length; i++)
        {
            if (!units[i].Alive) continue;
            Shop.Fx?.Play("pop", new(units[i].CenterX, 1.2f, -0.4f), scale: 1.4f);
            Sounds.Place(PlaceSound.Soft, i);
            yield return Wait.Seconds(0.08f);
        }
        Hud.ToastLater(Tr.Get("Kapının yanına asansör geldi: raflar bir adım kaydı"));
    }

    public bool HasLift => lift.Alive;

    bool Seen(int floor) => Camera.Floor == floor && !Camera.InCellar && Shop.Mode != ShopMode.Home;

    // Rooms and the main lift go along with each storey's units.
    void Follow()
    {
        if (!lift.Alive) return;
        for (int floor = 0; floor < lift.Floors; floor++)
            if (MathF.Abs(lift.AtOn(floor) - Grid.LiftXOn(floor)) > SameEnd) lift.MoveTo(floor, Grid.LiftXOn(floor), animate: true);
        foreach (var room in rooms) room?.Follow();
    }

    /// <summary>Dresses a storey in new walls or floors, on trial or for good.</summary>
    public void Wear(int floor, StoreyLook look) => rooms[floor]?.Wear(look);

    public int WallCellsUsed(int floor) => Grid.Units.Where(unit => unit.Floor == floor).Sum(unit => Math.Max(1, unit.Kind.Width));

    /// <summary>Whether a storey is open, or soon to be had.</summary>
    public bool Allowed(int floor) => ShopFloors.InSight(floor, Shop.OpenFloors, Progress.Level);

    // Buying -----------------------------------------------------------------------------------------------------------

    /// <summary>Why a storey can't be opened now; null: it can.</summary>
    public string? Missing(int floor)
    {
        if (Shop.OpenFloors < floor) return Tr.Get("Önce alttaki kat açılmalı");
        if (Progress.Level < ShopFloors.AllKeys[floor].Level) return Tr.F("Ustalık {0} ister", ShopFloors.AllKeys[floor].Level);
        var used = WallCellsUsed(floor - 1);
        const int wanted = ShopGoals.WallCellsForNextFloor;
        if (used >= wanted) return null;
        var below = ShopFloors.Number(floor - 1);
        return below > 0
            ? Tr.F("Önce {0}. katı doldur: {1}/{2} yer", below, used, wanted)
            : Tr.F("Önce zemin katı doldur: {0}/{1} yer", used, wanted);
    }

    public bool Buy(int floor)
    {
        if (floor != Shop.OpenFloors || Missing(floor) != null) return false;
        if (!Shop.Purse.Spend(ShopFloors.AllKeys[floor].Price, MoneyReason.Floor.Of($"{floor + 1}"))) return false;
        State.Data.floors = floor + 1;
        State.MarkDirty();
        Grid.SetFloors(floor + 1);
        rooms[floor]?.OpenToShop();
        Shop.Later(NextAfter, () =>
        {
            Refresh();
            Screen.Stay();                                                // building the room takes this frame's time
        });
        Haptics?.Play(HapticType.Success);
        var news = Tr.F("{0}. katı açtık: {1}! {2}", ShopFloors.Number(floor), ShopFloors.Name(floor), ShopFloors.Notes[floor]);
        var page = Shop.Diary.Write($"floor_{floor + 1}", news, "star", told: true);
        Shop.Joy.Storey(floor, page);
        Hud.ToastLater(Tr.F("{0} açıldı! Raflarını Düzenle'den kur", ShopFloors.Name(floor)));
        Shop.Demand.Apply();
        Shop.Range.Refresh();
        return true;
    }

    // Going there ------------------------------------------------------------------------------------------------------

    public void GoUp() => Go(Shop.ViewFloor + 1);
    public void GoDown()
    {
        if (Shop.ViewFloor == 0 && Shop.Cellar.InUse) Shop.Cellar.Enter();
        else Go(Shop.ViewFloor - 1);
    }

    void Go(int floor)
    {
        if (Shop.Mode != ShopMode.Roam || floor < 0 || !Allowed(floor)) return;
        Sounds.Click();
        Camera.GoToFloor(floor, at: left[floor] ?? Greeting(floor));
    }

    // Where the view comes out on a day's first visit: before the bar, else before what stands in the middle of the goods.
    float? Greeting(int floor)
    {
        if (floor == 0) return null;
        if (floor == Cafe.Floor) return BesideBarX;
        var along = Grid.Units.Where(unit => unit.Floor == floor && !unit.InMiddle).Select(unit => unit.CenterX);
        return Nooks.Nearest(along.DefaultIfEmpty().Average());
    }

    // A closed storey offers itself once the view stands still.
    void OnArrived(int floor)
    {
        (left[seenFloor], seenFloor) = (Camera.X, floor);
        if (floor < Shop.OpenFloors) return;
        Shop.Later(OfferAfter, () => Offer(floor));
    }

    /// <summary>Offers a storey to whoever stands on it.</summary>
    public void Offer(int floor)
    {
        if (Shop.ViewFloor == floor && floor >= Shop.OpenFloors && !Hud.ModalOpen) (offer ??= new(this)).Show(floor);
    }

    /// <summary>Answers a tap on a lift: it leads to the next storey, or back.</summary>
    public override bool Tap(Vector2 at)
    {
        if (!lift.Alive || Shop.Mode != ShopMode.Roam) return false;
        var floor = Shop.ViewFloor;
        foreach (var one in ShopLift.All)
        {
            var middle = new Vector3(one.AtOn(floor), ShopFloors.Base(floor) + LiftMiddle, -0.6f);
            Vector3 on = View.ToScreen(middle), side = View.ToScreen(middle + new Vector3(0.45f, 0, 0));
            var width = MathF.Max(NarrowestTap, MathF.Abs(side.X - on.X));
            if (on.Z <= 0 || MathF.Abs(at.X - on.X) > width || MathF.Abs(at.Y - on.Y) > TallTap * width) continue;
            if (Allowed(floor + 1)) GoUp();
            else GoDown();
            return true;
        }
        return false;
    }
}
