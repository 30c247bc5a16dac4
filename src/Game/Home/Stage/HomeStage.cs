namespace Pennyway;

/// The flat as a place of its own below the street: one furnished room at a time, with its light and its camera. Opened and closed by who owns it.
public sealed class HomeStage
{
    // Far below the shop, at the height of a storey's floor and behind its front: the room's light counts by both.
    static readonly Vector3 place = new(0, -698.4f, -60);

    readonly Flat flat;
    readonly MarketCatalog catalog;
    readonly Node root;
    readonly HomeLight light;
    Node? shell, sky;

    public HomeStage(Node parent, Flat flat, MarketCatalog catalog, MarketSounds? sounds, ShopLight? shopLight)
    {
        (this.flat, this.catalog) = (flat, catalog);
        root = new("Home", parent) { Position = place, Rotation = Quaternion.Identity };
        light = new(root, shopLight);
        Eye = new(root);
        Pieces = new(root, flat, catalog);
        Hands = new(this, flat, catalog, new(root, flat), sounds);
        root.Active = false;
    }

    public bool Showing { get; private set; }
    public int Room { get; private set; }
    public HomeHands Hands { get; }
    public Camera Camera => Eye.Camera;

    internal HomeEye Eye { get; }
    internal HomePieces Pieces { get; }
    internal Vector3 Place => place;

    /// The part of the picture's height that the display leaves free.
    public (float Low, float High) Band { get => Eye.Band; set => Eye.Band = value; }

    public void Show(int room)
    {
        if (Showing) return;
        Showing = root.Active = true;
        light.Take();
        sky.IfAlive?.Destroy();
        sky = light.Sky(Eye.Camera);
        ShowRoom(flat.Open(room) ? room : HomeRooms.Living);
        light.Shine();
    }

    public void Hide()
    {
        if (!Showing) return;
        Hands.LetGo();
        Showing = root.Active = false;
        light.Give();
    }

    public void ShowRoom(int room)
    {
        Hands.LetGo();
        Room = flat.Save.lastRoom = room;
        Restyle();
        Pieces.Show(room);
        Eye.LookInto(flat.Room(room), HomeRooms.At(room, 0));
    }

    /// The first visit begins at the sofa.
    public void LookCloser() => Eye.Focus(new(0, 0.5f), 0.78f);

    /// Paints the room as its record says.
    public void Restyle()
    {
        var style = flat.Style(Room);
        TryStyle(style.wall, style.floor);
    }

    /// Shows a coat and a floor without keeping them.
    public void TryStyle(int wall, int floor)
    {
        shell.IfAlive?.Destroy();
        shell = new RoomShell(catalog, flat.Room(Room), wall, floor, light.Evening).Build(root);
    }

    /// One frame, in real time: the shop stands still meanwhile.
    public void Step(bool blocked)
    {
        if (!Showing) return;
        light.Shine();
        var seconds = Math.Min(Time.RealDelta, 0.05f);
        Hands.Step(seconds, blocked);
        Eye.Step(seconds);
    }
}
