namespace Pennyway;

/// <summary>Where goods wait in a machine's lane: lying one on another in a column, or one behind the other along a coil.
/// The first place sells first.</summary>
static class LanePlan
{
    const float ColumnFill = 0.96f;                                       // shares of the room that an item may fill
    const float CoilFill = 0.94f;
    const float PocketFill = 0.96f;
    const float HeightFill = 0.92f;
    const float MostEnlarged = 1.25f;                                     // small packs grow until they fill their lane
    const float Clearance = 0.002f;                                       // metres
    const float FrontGap = 0.006f;                                        // metres
    const float TrayGap = 0.003f;                                         // metres

    /// <summary>The scale at which an item fits the lane's free room.</summary>
    public static float FitOf(ProductDefinition product, VendLane lane, Vector3 room)
    {
        var size = Shape(product, lane).Size;
        var pockets = Math.Max(lane.Pockets, 1);
        var (wide, high, deep) = lane.Column
            ? (room.X * ColumnFill, room.Y / pockets, room.Z)
            : (room.X * CoilFill, room.Y * HeightFill, room.Z / pockets * PocketFill);
        return Math.Clamp(Math.Min(wide / size.X, Math.Min(high / size.Y, deep / size.Z)), 0.05f, MostEnlarged);
    }

    /// <summary>Lists the places from the front and answers the scale.</summary>
    public static float Lay(ProductDefinition product, VendLane lane, Vector3 room, List<Vector3> slots, List<Quaternion> turns)
    {
        var (turn, size, center) = Shape(product, lane);
        var fit = FitOf(product, lane, room);
        var pockets = Math.Max(lane.Pockets, 1);
        var foot = new Vector3(0, size.Y * fit / 2, 0) - center * fit;
        var rise = Math.Min(room.Y / pockets, size.Y * fit + Clearance);
        var step = room.Z / pockets;
        for (var i = 0; i < pockets; i++)
        {
            var inColumn = new Vector3(0, rise * i, (size.Z * fit - room.Z) / 2 + FrontGap);
            var onCoil = new Vector3(0, TrayGap, step * (i + 0.5f) - room.Z / 2);
            slots.Add(foot + (lane.Column ? inColumn : onCoil));
            turns.Add(turn);
        }
        return fit;
    }

    // What lies in a column lies on its side.
    static (Quaternion Turn, Vector3 Size, Vector3 Center) Shape(ProductDefinition product, VendLane lane)
    {
        var turn = UnitParts.Turn(y: product.Yaw);
        var size = Vector3.Max(product.Size, new(SlotPlan.Thinnest));
        if (!lane.Column) return (turn, size, product.Center);
        var lying = UnitParts.Turn(z: 90);
        return (lying * turn, new(size.Y, size.X, size.Z), Vector3.Transform(product.Center, lying));
    }
}
