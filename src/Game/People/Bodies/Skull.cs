namespace Pennyway;

/// Somebody's head as it is held now, with hair, hat and beard.
sealed class Skull
{
    Outfit? outfit;
    float yaw, size;                                                      // radians; of a body that isn't scaled

    /// Null: not known yet.
    public Vector3? Middle { get; private set; }

    /// After all else has posed the body.
    public void Note(Node body, Node? neck)
    {
        Middle = null;
        if (!neck.Alive) return;
        var place = neck.ToWorld;
        Middle = HeadOutline.MiddleOf(place);
        (yaw, size) = (MathF.Atan2(place.M31, place.M33), new Vector3(place.M11, place.M12, place.M13).Length());
        outfit ??= body.Get<Outfit>();
    }

    /// Metres from the middle to that side.
    public float Reach(Vector3 way) => size * (outfit?.Head?.Reach(MathF.Atan2(way.X, way.Z) - yaw) ?? 0);
}
