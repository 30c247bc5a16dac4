namespace Pennyway;

/// <summary>One upper storey's room as it stands: as long as its units need it, under dust sheets until it is bought.</summary>
public sealed class StoreyRoom
{
    /// <summary>The name of what moves with the room's length.</summary>
    public const string FarWall = "FarWall";

    const float GlideSeconds = 0.8f;                                      // as its lift

    /// <summary>Where the storey's boxes are piled.</summary>
    public static readonly Vector3 Pallet = new(-2.75f, 0, -0.7f);

    /// <summary>The big window at the left end: from where to where, and how high. The others have painted views.</summary>
    public static readonly (float From, float To, float Low, float High) Window = (-3.15f, -0.75f, 1.1f, 2.42f);

    /// <summary>How high its walls are, in metres.</summary>
    public const float WallHeight = 3.62f;

    /// <summary>The z of a piece of furniture along the left wall.</summary>
    public const float LeftWallZ = -2.7f;

    /// <summary>How far from the far wall something large stands, and how far before the back wall.</summary>
    public static readonly Vector2 FarWallInset = new(0.5f, -2.1f);

    // What stands at the left end besides: nobody walks through a bear.
    static readonly Bounds corner = new(new(-1.2f, 0.5f, -0.35f), new(1.75f, 1, 0.7f));

    // The furniture there, or the high table under the café's ledge, deep into the wall, so that nobody is led behind it.
    static readonly Bounds beside = new(new(-3.9f, 0.5f, LeftWallZ), new(1.8f, 1, 0.95f));

    readonly ShopDirector shop;
    readonly Node node;
    readonly List<Node?> wall = [];                                       // by cell
    Node? room, closed;
    StoreyLook look;
    float end, longest;

    public int Floor { get; }
    public Nooks Nooks { get; }

    public StoreyRoom(ShopDirector shop, int floor, bool open)
    {
        (this.shop, Floor) = (shop, floor);
        node = new($"Storey{floor + 1}", shop.Node);
        Nooks = new(shop, node, floor);
        shop.StoreyModels!.Corner(node, floor);
        if (!open) closed = shop.StoreyModels.Closed(node, floor);
        look = shop.Finishes.LookOf(floor);
        Follow();
        node.Position = new(0, ShopFloors.Base(floor), 0);
        node.Add(new StreetSide { Indoors = true });
        Block(node, corner.Center + node.Position, corner.Size, wallBehind: true);
        Block(new("BesideWall", node), beside.Center + node.Position, beside.Size, wallBehind: false);
        Enliven(open);
        if (open) BringPile();
    }

    // Lets trains and clocks go, or stand still under their sheets.
    void Enliven(bool open)
    {
        List<StoreyLife> lives = [];
        node.Gather(lives, inactive: true);
        foreach (var life in lives) life.Enabled = open;
    }

    void BringPile()
    {
        var pile = new Node($"Pile{Floor + 1}", shop.Node) { Position = node.Position + Pallet };
        shop.Storeroom.Add(pile.Add(new StockPile { Floor = Floor, StoreysPallet = node.Child(Names.StockPallet) }));
    }

    /// <summary>Shows the room only while it is seen; asked each frame.</summary>
    public void ShowIf(bool seen)
    {
        var comes = seen && !node.Active;
        node.Active = seen;
        if (comes) node.Get<StreetSide>()?.Look();                        // the last look may have been from the street
        if (seen) DressWall();
    }

    // Where no unit stands, something else does. It is made when somebody first looks.
    void DressWall()
    {
        for (int cell = 0, cells = Math.Max(shop.Grid.CellsOn(Floor), wall.Count); cell < cells; cell++)
        {
            if (cell == wall.Count) wall.Add(null);
            var bare = shop.Grid.Bare.IsBare(Floor, cell);
            if (bare && wall[cell] == null) BuildWall(cell);
            if (wall[cell] is not { } piece || piece.Active == bare) continue;
            piece.Active = bare;
            if (!bare) FloorBlocks.Remove(piece);
            else Block(piece, cell);
        }
    }

    /// <summary>Forgets what units stand before now: it is made again, should they go.</summary>
    public void ForgetHidden()
    {
        for (var cell = 0; cell < wall.Count; cell++)
        {
            if (wall[cell] is not { Active: false } piece) continue;
            piece.Destroy();
            wall[cell] = null;
        }
        Nooks.ForgetHidden();
    }

    /// <summary>Builds the room anew when its length changed.</summary>
    public void Follow()
    {
        Nooks.Follow(closed == null);
        var wanted = shop.Grid.RoomEndOn(Floor);
        if (MathF.Abs(wanted - end) < Storeys.SameEnd) return;
        FloorBlocks.EndAt(Floor, wanted);
        if (wanted < end) Building.StepInside(Floor, end, wanted);
        if (end > 0 && wanted > longest + Storeys.SameEnd && Floor == shop.ViewFloor) shop.Run(shop.Building.Celebrate(longest, wanted));
        longest = MathF.Max(longest, wanted);
        var by = wanted - end;
        var glides = end > 0 && Floor == shop.ViewFloor && node.Active;
        end = wanted;
        if (glides && by < 0 && room?.Child(FarWall) is { } leaves)       // what it passes stays until then
        {
            leaves.MoveTo(new(by, 0, 0), GlideSeconds).Ease(Ease.InOutCubic).OnDone(Build);
            return;
        }
        Build();
        if (!glides || room?.Child(FarWall) is not { } wall) return;
        wall.LocalPosition = new(-by, 0, 0);
        wall.MoveTo(default, GlideSeconds).Ease(Ease.InOutCubic);
    }

    void BuildWall(int cell)
    {
        AtOrigin(node, () => wall[cell] = shop.StoreyModels!.Wall(node, Floor, cell, shop.Grid.CellX(cell)));
        node.Get<StreetSide>()?.Refresh();
        Block(wall[cell]!, cell);
    }

    // Keeps people off a piece at the wall: nobody walks through a piano.
    void Block(Node piece, int cell)
    {
        var middle = new Vector3(shop.Grid.CellX(cell), ShopFloors.Base(Floor) + 0.25f, -0.3f);
        Block(piece, middle, new(ShopGrid.WallCell, 0.5f, 0.6f), wallBehind: true);
    }

    static void Block(Node piece, Vector3 middle, Vector3 size, bool wallBehind) =>
        FloorBlocks.Add(piece, new(middle, size), wallBehind);

    public void Wear(StoreyLook chosen)
    {
        if (chosen == look) return;
        look = chosen;
        Build();
    }

    void Build()
    {
        room.IfAlive?.DestroyNow();
        var byEnd = new Vector3(end - FarWallInset.X, ShopFloors.Base(Floor) + 0.5f, FarWallInset.Y);
        Block(node.Child("EndWall") ?? new("EndWall", node), byEnd, new(1, 1, 0.6f), wallBehind: false);
        AtOrigin(node, () => room = shop.StoreyModels!.Room(node, Floor, look, end, shop.Grid.LiftXOn(Floor)));
        node.Get<StreetSide>()?.Refresh();
    }

    /// <summary>Builds something with its node at the origin, around which models are baked.</summary>
    public static void AtOrigin(Node node, Action build)
    {
        var was = node.Position;
        node.Position = default;
        build();
        node.Position = was;
    }

    /// <summary>Opens the room to the shop: its dust sheets fall, and with that a photograph begins.</summary>
    public void OpenToShop()
    {
        if (closed is not { Alive: true } dressing) return;
        closed = null;
        Enliven(open: true);
        Nooks.Follow(open: true);
        BringPile();
        dressing.Destroy();
    }
}
