namespace Pennyway;

/// Whoever walks up to the door opens it.
partial class ShopDoor
{
    static bool Occupied()
    {
        foreach (ref readonly var body in Crowd.Bodies)
            if (body.Node.Alive && body.Walker.Alive && body.Walker.OpensDoors && InZone(body.Node.Position)) return true;
        return false;
    }
}
