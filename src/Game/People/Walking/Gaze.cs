namespace Pennyway;

/// <summary>A look that goes softly from one thing to the next, on top of the body's pose.</summary>
sealed class Gaze
{
    const float Haste = 0.16f;                                            // seconds
    const float Aside = 55;                                               // degrees that a head turns to a side
    const float Up = 24;                                                  // degrees
    const float Degrees = 180 / MathF.PI;

    float yaw, yawSpeed, pitch, pitchSpeed;

    /// <summary>Rests the look on a point. `share`: how much of a look aside the back takes over.</summary>
    public void LookAt(Node body, Node? face, Node? back, Vector3 at, float delta, float share = 0.25f)
    {
        if (!face.Alive || !back.Alive) return;
        var to = Vector3.Transform(at - face.Position, Quaternion.Inverse(body.Rotation));
        yaw = Maths.Damp(yaw, Math.Clamp(Maths.Yaw(to), -Aside, Aside), ref yawSpeed, Haste, delta);
        pitch = Maths.Damp(pitch, Math.Clamp(MathF.Atan2(to.Y, Crowd.Flat(to).Length()) * Degrees, -Up, Up), ref pitchSpeed, Haste, delta);
        back.Turn(Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * share / Degrees));
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * (1 - share) / Degrees);
        face.Turn(turn * Quaternion.CreateFromAxisAngle(body.Right, -pitch / Degrees));
    }
}
