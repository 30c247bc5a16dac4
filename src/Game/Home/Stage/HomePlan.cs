namespace Pennyway;

/// <summary>The whole flat from above: two rooms in front, two behind, their walls cut so that one sees in.
/// Locked rooms are pale, and what stands
/// there lies under sheets.</summary>
sealed class HomePlan(Node stage, Flat flat, ShopCatalog catalog)
{
    static readonly int[][] rows = [[HomeRooms.Living, HomeRooms.Kitchen], [HomeRooms.Bedroom, HomeRooms.Balcony]];

    const float RiseSeconds = 0.28f;                                      // seconds, of a room
    const float SecondsApart = 0.045f;                                    // seconds
    const float SinkSeconds = 0.25f;
    const float SinkAfter = 0.12f;                                        // seconds
    const float RoofsBelow = -5;                                          // metres: where the roofs around come from

    readonly Vector3[] centers = new Vector3[HomeRooms.Count];
    readonly Node[] places = new Node[HomeRooms.Count];
    readonly List<HomePieces> furniture = [];
    Node? root, roofs;

    public bool Showing => root is { Active: true };

    /// <summary>Puts the plan around a room: that one stands where the stage shows it.</summary>
    public HomeSight Show(int around, Outdoors outdoors)
    {
        Screen.Stay();                                                    // so many rooms take the time of a picture
        Hide();
        LayOut();
        root = new("Plan", stage) { LocalPosition = -centers[around] };
        for (int room = 0; room < HomeRooms.Count; room++)
        {
            var place = places[room] = new(flat.RoomAt(room).Id, root) { LocalPosition = centers[room] };
            var style = flat.Style(room);
            new RoomShell(catalog, flat.RoomAt(room), style.wall, style.floor, default).BuildCut(place, flat.Open(room), Doors(room));
            if (!flat.Open(room))
            {
                _ = new DustSheets(place, catalog, flat.RoomAt(room));
                continue;
            }
            _ = new MovingIn(place, catalog, flat, room, walls: false);
            var pieces = new HomePieces(place, flat, catalog, onWalls: false) { Snow = outdoors.Winter && flat.RoomAt(room).OpenAir };
            pieces.Show(room, standing: room == around);
            furniture.Add(pieces);
        }
        var (near, far) = Ground();
        roofs = new Rooftops(catalog, near, far, outdoors).Build(root, [.. rows[0].Select(Front)], [.. rows[1].Select(Front)]);
        return HomeSight.FromAbove(near - centers[around], far - centers[around]);
    }

    // The middle of a room's wall to the street, and how wide it is.
    (Vector3 At, float Wide) Front(int room)
    {
        var homeRoom = flat.RoomAt(room);
        return (centers[room] - new Vector3(0, 0, homeRoom.Depth / 2 + 0.02f), homeRoom.Width + 2 * HomeRoom.WallThickness);
    }

    // A door opens the walls of both rooms that it joins. From a room's middle, in metres.
    IEnumerable<(HomeWall Side, float From, float To)> Doors(int room)
    {
        const float sameWall = 0.4f, least = 0.1f;
        float half = flat.RoomAt(room).Depth / 2;
        foreach (var side in (HomeWall[])[HomeWall.Left, HomeWall.Right])
            for (int other = 0; other < HomeRooms.Count; other++)
            {
                var door = flat.RoomAt(other);
                if (MathF.Abs(Line(room, side) - Line(other, door.DoorSide)) > sameWall) continue;
                float at = centers[other].Z - door.Depth / 2 + door.DoorAt * HomeRoom.CellSize - centers[room].Z;
                float from = MathF.Max(at, -half), to = MathF.Min(at + HomeRoom.DoorCells * HomeRoom.CellSize, half);
                if (to - from > least) yield return (side, from, to);
            }

        float Line(int of, HomeWall side) =>
            centers[of].X + (side == HomeWall.Left ? -1 : 1) * (flat.RoomAt(of).Width + HomeRoom.WallThickness) / 2;
    }

    /// <summary>Brings the rooms up one after the other, around the one that is there already, if any.</summary>
    public void Rise(int but = -1)
    {
        var delay = 0f;
        roofs!.LocalPosition = new(0, RoofsBelow, 0);
        roofs.MoveTo(default, RiseSeconds).Ease(Ease.OutQuad).Real();
        for (int room = 0; room < HomeRooms.Count; room++)
        {
            if (room == but) continue;
            places[room].Scale = new(0.001f);
            places[room].ScaleTo(1, RiseSeconds).Ease(Ease.OutBack).Delay(delay += SecondsApart).Real();
        }
    }

    /// <summary>Takes all rooms away but one.</summary>
    public void Sink(int but)
    {
        roofs!.MoveTo(new(0, RoofsBelow, 0), SinkSeconds).Ease(Ease.InQuad).Delay(SinkAfter).Real();
        for (int room = 0; room < HomeRooms.Count; room++)
            if (room != but) places[room].ScaleTo(0.001f, SinkSeconds).Ease(Ease.InQuad).Delay(SinkAfter).Real();
    }

    /// <summary>Moves the plan so that another room stands where the stage will show it; answers how far everything went.</summary>
    public Vector3 Around(int room)
    {
        var before = root!.LocalPosition;
        root.LocalPosition = -centers[room];
        return root.LocalPosition - before;
    }

    public void Hide()
    {
        root.IfAlive?.Destroy();
        root = null;
        furniture.Clear();
    }

    public void Step()
    {
        foreach (var pieces in furniture) pieces.Step();
    }

    /// <summary>The room under a finger, by its floor or else by its walls' tops.</summary>
    public int? At(Ray ray) => At(ray, 0) ?? At(ray, RoomShell.CutHeight);

    int? At(Ray ray, float height)
    {
        if (root == null || ray.Along.Y > -0.0001f) return null;
        var spot = ray.From + ray.Along * ((height - ray.From.Y) / ray.Along.Y) - root.LocalPosition;
        for (int room = 0; room < HomeRooms.Count; room++)
        {
            var (homeRoom, off) = (flat.RoomAt(room), spot - centers[room]);
            if (MathF.Abs(off.X) < homeRoom.Width / 2 + 0.1f && MathF.Abs(off.Z) < homeRoom.Depth / 2 + 0.1f) return room;
        }
        return null;
    }

    /// <summary>Where a room's name belongs: near its open front, behind on the wall before it, where it hides the least.</summary>
    public Vector3 Label(int room)
    {
        float fromFront = rows[0].Contains(room) ? 0.5f : 0.9f;
        var middle = stage.Position + (root?.LocalPosition ?? default) + centers[room];
        return middle + new Vector3(0, 0.1f, fromFront - flat.RoomAt(room).Depth / 2);
    }

    // The rooms lean on the plan's middle: side by side, back to back.
    void LayOut()
    {
        float between = rows[0].Max(room => flat.RoomAt(room).Depth) + HomeRoom.WallThickness;
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
            {
                var room = flat.RoomAt(rows[row][column]);
                float x = (room.Width / 2 + HomeRoom.WallThickness) * (column == 0 ? -1 : 1);
                float z = row == 0 ? between - HomeRoom.WallThickness - room.Depth / 2 : between + room.Depth / 2;
                centers[rows[row][column]] = new(x, 0, z);
            }
    }

    (Vector3 Near, Vector3 Far) Ground()
    {
        Vector3 near = new(float.MaxValue), far = new(float.MinValue);
        for (int room = 0; room < HomeRooms.Count; room++)
        {
            var half = new Vector3(flat.RoomAt(room).Width / 2 + HomeRoom.WallThickness, 0, flat.RoomAt(room).Depth / 2);
            (near, far) = (Vector3.Min(near, centers[room] - half), Vector3.Max(far, centers[room] + half));
        }
        return (near, far);
    }
}
