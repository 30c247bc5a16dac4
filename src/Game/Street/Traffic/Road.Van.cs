namespace Pennyway;

/// The wholesaler's van has the near lane to itself: nobody turns into it any more, and who is there already stops behind the van.
partial class Road
{
    const float VanLane = 3.2f, InLane = 0.6f, VanLength = 2.7f;          // metres
    const float VanFrom = -19, VanUntil = 1;                              // where it drives up and stands

    /// Somebody is still where the van will drive up and stand.
    public bool LaneBusy => cars.Exists(static car => car.Driving && InWay(car.Root)) || cyclists.Exists(static rider => rider.Riding && InWay(rider.Root));

    static bool InWay(Node vehicle) => vehicle.Position is { X: > VanFrom and < VanUntil } at && MathF.Abs(at.Z - VanLane) < InLane;

    /// Whoever is in the van's way makes room for it.
    float Haste(Node vehicle) => Delivery && InWay(vehicle) ? 1.6f : 1;

    /// Metres to the van's bumper.
    static float VanAhead(float x, float z, float direction) =>
        DeliveryVan.Here is { Alive: true } van && MathF.Abs(van.Position.Z - z) < InLane && (van.Position.X - x) * direction is > 0 and var ahead ? ahead - VanLength : float.PositiveInfinity;
}
