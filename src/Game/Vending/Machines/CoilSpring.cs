namespace Pennyway;

/// <summary>The spiral behind a lane's goods.
/// It follows the last item like a spring, knocks against it and comes to rest there. Metres and seconds.</summary>
struct CoilSpring
{
    const float Shortest = 0.001f;
    const float Stiffness = 324;                                          // 18 rad/s
    const float Drag = 23.4f;                                             // damps 18 rad/s by 0.65
    const float Rebound = 0.3f;                                           // of its speed, off an item
    const float StepsPerSecond = 120;
    const int MostSteps = 6;
    const float StillWithin = 0.0003f;
    const float StillBelowSpeed = 0.01f;

    public float Length { get; private set; }
    float outwardSpeed;                                                   // outwards

    public void Set(float length) => (Length, outwardSpeed) = (Math.Max(length, Shortest), 0);

    /// <summary>Moves on towards the free room; false once it rests.</summary>
    public bool Step(float room, float seconds)
    {
        room = Math.Max(room, Shortest);
        if (room < Length) Set(room);                                     // goods were pushed against it: it gives way at once
        var steps = Math.Clamp((int)MathF.Ceiling(seconds * StepsPerSecond), 1, MostSteps);
        var time = seconds / steps;
        for (var i = 0; i < steps; i++)
        {
            outwardSpeed += (Stiffness * (room - Length) - Drag * outwardSpeed) * time;
            Length += outwardSpeed * time;
            if (Length <= room) continue;
            Length = room;
            outwardSpeed *= -Rebound;
        }
        if (Length < Shortest) Set(Shortest);
        if (room - Length > StillWithin || MathF.Abs(outwardSpeed) > StillBelowSpeed) return true;
        Set(room);
        return false;
    }
}
