namespace Pennyway;

/// Whoever walks up to the door opens it.
partial class ShopDoor
{
    partial void FindSomeone(ref bool someone)
    {
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!body.Node.Alive || !body.Walker.Alive || !body.Walker.OpensDoors || !InZone(body.Node.Position)) continue;
            someone = true;
            return;
        }
    }
}
