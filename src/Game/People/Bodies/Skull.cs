namespace Pennyway;

/// <summary>Somebody's head as it is held now, with hair, hat and beard.</summary>
sealed class Skull
{
    Outfit? outfit;
    float yaw, size;                                                      // radians; of a body that isn't scaled
    Vector3 up;                                                           // of its own size

    /// <summary>The head's middle; null: not known yet.</summary>
    public Vector3? Middle { get; private set; }

    /// <summary>The direction in which the face looks, on the ground.</summary>
    public Vector3 Ahead => new(MathF.Sin(yaw), 0, MathF.Cos(yaw));

    /// <summary>Notes where the head is, after all else has posed the body.</summary>
    public void Note(Node body, Node? neck)
    {
        Middle = null;
        if (!neck.Alive) return;
        var place = neck.ToWorld;
        Middle = HeadOutline.MiddleOf(place);
        (yaw, size) = (MathF.Atan2(place.M31, place.M33), new Vector3(place.M11, place.M12, place.M13).Length());
        up = new(place.M21, place.M22, place.M23);
        outfit ??= body.Get<Outfit>();
    }

    /// <summary>How far the head reaches to a side, in metres from its middle.</summary>
    public float Reach(Vector3 way) => size * (outfit?.Head?.Reach(MathF.Atan2(way.X, way.Z) - yaw) ?? 0);

    /// <summary>The upper end of a bun or a hat, and metres from there to each side; null without one.</summary>
    public (Vector3 At, float Wide)? Top =>
        Middle is { } middle && outfit?.Head?.Top is { High: > 0 } top ? (middle + up * top.High, size * top.Wide) : null;

    /// <summary>The nearest place beside the head, on the same height, for something that is so thick. Metres.</summary>
    public Vector3 Beside(Vector3 thing, float half)
    {
        const float halfHeight = 0.2f;                                    // from its middle up and down
        if (Middle is not { } middle) return thing;
        var (off, up) = (Crowd.Flat(thing - middle), (thing.Y - middle.Y) / (size * halfHeight + half));
        if (MathF.Abs(up) >= 1 || off.LengthSquared() < 1e-6f) return thing;
        var missing = (Reach(off) + half) * MathF.Sqrt(1 - up * up) - off.Length();
        return missing > 0 ? thing + Vector3.Normalize(off) * missing : thing;
    }

    /// <summary>The nearest place on that side of the head where the eye sees both apart. `half`: metres, of the thing.</summary>
    public Vector3 BesideSeen(Vector3 thing, Vector3 eye, Vector3 side, float thingHalfWidth)
    {
        const float halfHeight = 0.24f;                                   // from its middle up and down
        if (Middle is not { } middle) return thing;
        var way = Vector3.Normalize(middle - eye);
        var nearer = Vector3.Dot(middle - eye, way) / Vector3.Dot(thing - eye, way);
        var off = (thing - eye) * nearer + eye - middle;                  // as far from the eye as the head is
        var up = Vector3.Dot(off, Vector3.Cross(way, side)) / (size * halfHeight + thingHalfWidth);
        if (MathF.Abs(up) >= 1) return thing;
        var missing = (Reach(side) + thingHalfWidth) * MathF.Sqrt(1 - up * up) - Vector3.Dot(off, side);
        return missing > 0 ? thing + side * missing / nearer : thing;
    }

    /// <summary>Whether the eye sees a thing before the head or behind it, now or while the head moves so far.
    /// `half`: metres, of the thing.</summary>
    public bool MeetsSeen(Vector3 thing, Vector3 eye, Vector3 comes, float thingHalfWidth)
    {
        if (Middle is not { } middle) return false;
        var way = Vector3.Normalize(thing - eye);
        var (off, moves) = (Flat(middle - eye), Flat(comes));
        if (moves.LengthSquared() > 1e-6f) off += moves * Math.Clamp(-Vector3.Dot(off, moves) / moves.LengthSquared(), 0, 1);
        var aside = Vector3.Cross(Vector3.UnitY, way);
        return off.Length() < Reach(Vector3.Dot(off, aside) > 0 ? -aside : aside) + thingHalfWidth;

        Vector3 Flat(Vector3 vector) => vector - Vector3.Dot(vector, way) * way;
    }
}
