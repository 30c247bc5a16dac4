namespace Pennyway;

/// <summary>The flat as a place of its own below the street:
/// one furnished room at a time, or the plan of all. Its owner opens and closes it.</summary>
public sealed class HomeStage
{
    const float WallsDownSeconds = 0.16f;
    const float WallsUpSeconds = 0.36f;
    const float LowWalls = RoomShell.CutHeight / (HomeRoom.FullWallHeight + RoomShell.OverRail);

    // Far below the shop, at the height of a storey's floor and behind its front: the room's light counts by both.
    static readonly Vector3 place = new(0, -698.4f, -60);

    readonly Flat flat;
    readonly ShopCatalog catalog;
    readonly Node root;
    readonly ShopSounds? sounds;
    readonly HomeLight light;
    readonly HomePlan plan;
    readonly HomeKeeper keeper;
    Node? shell, sky;
    MovingIn? heaps;
    int entering = -1;
    float sinksFor;                                                       // seconds until the walls are down and the plan takes over

    public HomeStage(Node parent, Flat flat, ShopCatalog catalog, ShopSounds? sounds, ShopLight? shopLight)
    {
        (this.flat, this.catalog, this.sounds) = (flat, catalog, sounds);
        root = new("Home", parent) { Position = place, Rotation = Quaternion.Identity };
        light = new(root, shopLight);
        Eye = new(root);
        Pieces = new(root, flat, catalog);
        Cat = new(root, Pieces, flat, catalog, sounds);
        keeper = new(root, Pieces, flat, catalog, Cat, Eye.Camera);
        plan = new(root, flat, catalog);
        Hands = new(this, flat, catalog, new(root, flat), sounds);
        Fingers = new(this, Hands, flat);
        root.Add(new Frames { Moved = Stay });
        root.Active = false;
    }

    /// <summary>Raised when another room shows, or the plan.</summary>
    public event Action? Turned;

    public bool Showing { get; private set; }
    public int Room { get; private set; }
    public bool Overview => plan.Showing && entering < 0;
    public bool Gliding => Eye.Gliding || sinksFor > 0;
    public HomeHands Hands { get; }
    public HomeFingers Fingers { get; }
    public Camera Camera => Eye.Camera;

    internal Node Root => root;
    internal HomeEye Eye { get; }
    internal HomePieces Pieces { get; }
    internal HomeCat Cat { get; }
    internal Vector3 Origin => place;

    /// <summary>Opens the flat at a room. `falls`: it rains or snows outside.</summary>
    public void Show(int room, bool winter = false, bool falls = false)
    {
        if (Showing) return;
        Showing = root.Active = true;
        light.TakeOver(winter, falls);
        light.Shine();
        sky.IfAlive?.Destroy();
        sky = light.Sky(Eye.Camera);
        Cat.Come();
        keeper.Come();
        ShowRoom(flat.Open(room) ? room : HomeRooms.Living);
    }

    public void Hide()
    {
        if (!Showing) return;
        Fingers.LetGo();
        plan.Hide();
        sinksFor = 0;
        Showing = root.Active = false;
        light.GiveBack();
    }

    public void ShowRoom(int room)
    {
        PutUp(room);
        Eye.Frame(Sight);
        if (flat.Furnished(room)) Eye.Focus(new(0, 0.55f), 0.86f);        // at the furniture; fingers step back to the whole floor
        else Eye.Focus(new(0, 0.8f), 0.78f);                              // what little there is stands together
        Turned?.Invoke();
    }

    /// <summary>Shows the whole flat: the walls sink, and one steps back.</summary>
    public void ShowPlan()
    {
        if (!Showing || plan.Showing || Gliding) return;
        Fingers.LetGo();
        sinksFor = WallsDownSeconds;
        Pieces.TakeDown(WallsDownSeconds);
        sounds.IfAlive?.Slide();
    }

    void Sink(float seconds)
    {
        sinksFor = Math.Max(0, sinksFor - seconds);
        var down = 1 - sinksFor / WallsDownSeconds;
        if (shell.Alive) shell.Scale = new(1, 1 + down * down * (LowWalls - 1), 1);
        if (sinksFor > 0) return;
        Eye.Frame(plan.Show(Room, light.Outdoors), gliding: true);
        plan.Rise(but: Room);
        TurnRoom(false);
        Turned?.Invoke();
    }

    /// <summary>Goes from the plan into a room.</summary>
    public void Enter(int room)
    {
        if (!Overview || Gliding || !flat.Open(room)) return;
        Eye.Shift(plan.Around(room));
        Cat.Active = keeper.Active = room == Room;                        // they come along
        Room = entering = room;
        Eye.Frame(Sight, gliding: true);
        plan.Sink(but: room);
        sounds.IfAlive?.Slide();
        Turned?.Invoke();
    }

    /// <summary>Goes into a room that was locked until now; the plan still shows it pale.</summary>
    public void EnterNew(int room)
    {
        if (Overview && !Gliding)
        {
            plan.Show(Room, light.Outdoors);
            Enter(room);
        }
        else ShowRoom(room);
    }

    /// <summary>Draws the plan anew, because what it shows is no longer so.</summary>
    public void RedrawPlan()
    {
        if (!Overview) return;
        Eye.Frame(plan.Show(Room, light.Outdoors), gliding: true);
        plan.Rise();
    }

    /// <summary>Where the plan's name of a room belongs on the screen.</summary>
    public Vector2? LabelAt(int room) => Overview && !Gliding ? Eye.Camera.OnScreen(plan.Label(room)) : null;

    /// <summary>The room of the plan under a finger.</summary>
    public int? RoomAt(Vector2 screen) => Overview ? plan.At(Eye.At(screen)) : null;

    /// <summary>Paints the room as its record says.</summary>
    public void Restyle()
    {
        var style = flat.Style(Room);
        Paint(style.wall, style.floor);
    }

    /// <summary>Shows a coat and a floor without keeping them.</summary>
    public void TryStyle(int wall, int floor)
    {
        Paint(wall, floor);
        shell!.PunchScale(new(0.02f), 0.25f, 4, 0.5f).Real().With(shell!);
    }

    void Paint(int wall, int floor)
    {
        Screen.Stay();                                                    // a room takes the time of a picture
        shell.IfAlive?.Destroy();
        shell = new RoomShell(catalog, flat.RoomAt(Room), wall, floor, light.Outdoors).Build(root);
        heaps = new(shell, catalog, flat, Room);
        Settle();
    }

    /// <summary>Moves the flat on by a frame, in real time: the shop stands still meanwhile.</summary>
    public void Step(bool blocked)
    {
        if (!Showing) return;
        light.Shine();
        var seconds = Math.Min(Time.RealDelta, 0.1f);
        if (sinksFor > 0) Sink(seconds);
        Pieces.Step();
        plan.Step();
        Cat.Step();
        keeper.Step();
        Fingers.Step(blocked);
        Hands.Step(seconds);
        Eye.Step(seconds);
        if (entering >= 0 && !Gliding) Arrive();
        heaps?.MakeWay(Hands.Held);
    }

    HomeSight Sight => HomeSight.Into(flat.RoomAt(Room), HomeRooms.At(Room, 0));

    void TurnRoom(bool on)
    {
        Pieces.Active = on;
        if (shell.Alive) shell.Active = on;
    }

    // Out of the plan: the walls grow, and what hangs on them comes after.
    void Arrive()
    {
        PutUp(entering, standing: true);
        shell!.Scale = new(1, LowWalls, 1);
        shell.ScaleTo(1, WallsUpSeconds).Ease(Ease.OutBack).Real();
        sounds.IfAlive?.Door();
    }

    void PutUp(int room, bool standing = false)
    {
        Fingers.LetGo();
        (entering, sinksFor) = (-1, 0);
        plan.Hide();
        Room = flat.Save.lastRoom = room;
        Restyle();
        Pieces.Snow = light.Outdoors.Winter && flat.RoomAt(room).OpenAir;
        Pieces.Show(room, standing);
        Cat.Active = keeper.Active = true;
        TurnRoom(true);
    }

    /// <summary>Finds places for the cat and the keeper: the cat first, for the keeper sits beside her.</summary>
    internal void Settle()
    {
        Cat.Settle(Room, heaps?.Cat());
        keeper.Settle(Room, heaps?.Seat(), light.Outdoors.Winter);
    }

    void Stay()
    {
        Cat.Stay();
        keeper.Stay();
    }
}
