namespace Pennyway;

// Slides the view along the shop: it follows the finger, gives at the ends, glides on, and comes to rest before a unit.
partial class ShopCamera
{
    const float Friction = 0.32f;                                         // seconds: how long a glide carries
    const float SnapRadius = 0.6f;                                        // metres
    const float RubberBand = 0.55f;                                       // how readily the view gives beyond an end
    const float MostGiven = 0.3f;                                         // of half a screen: it gives no further, however often one pulls
    const float SpringTime = 0.12f;                                       // seconds
    const float GlideEndsBelow = 0.02f;                                   // metres a second
    const float StillGliding = 0.3f;                                      // metres a second
    const float SameWithin = 0.001f;                                      // metres

    // What moves the free view along the shop while no finger does. It rides with the storey's own move.
    enum Motion { None, Glides, Springs, Rides }

    readonly List<float> snaps = [];

    float x, rawX, velocity;                                              // as shown; as the finger has it; metres a second
    Motion motion;
    float glideFrom, glideSpeed, glideTime, glideRest, springTo, springSpeed;

    public float X => x;
    public float MinX { get; private set; } = -1;
    public float MaxX { get; private set; } = 6;
    public bool Dragging { get; private set; }

    /// <summary>Where the free view comes to rest, if no finger holds it.</summary>
    public float RestX => motion switch { Motion.Rides => rideTo, Motion.Springs => springTo, Motion.Glides => glideRest, _ => x };

    /// <summary>Whether the view glides too fast for a finger to mean what is under it.</summary>
    public bool IsGliding => motion == Motion.Springs || motion == Motion.Glides && MathF.Abs(GlideSpeedNow) > StillGliding;

    float GlideSpeedNow => glideSpeed * MathF.Exp(-glideTime / Friction);

    public void SetRange(float min, float max)
    {
        (MinX, MaxX) = (min, MathF.Max(min, max));
        if (InFocus || Dragging) return;
        bool outside = x < MinX || x > MaxX;
        if (Riding)
        {
            if (motion == Motion.Rides || outside) RideWithFloor();
        }
        else if (outside) Release(0);
    }

    /// <summary>Sets the places where the free view likes to stand.</summary>
    public void SetSnaps(IReadOnlyList<float> points)
    {
        snaps.Clear();
        for (int i = 0; i < points.Count; i++) snaps.Add(points[i]);
    }

    /// <summary>The place nearest to a point where the free view likes to stand, or the one asked for.</summary>
    public float Snapped(float rest)
    {
        var (best, nearest) = (rest, SnapRadius);
        foreach (float snap in snaps)
        {
            float away = MathF.Abs(snap - rest);
            if (snap >= MinX && snap <= MaxX && away <= nearest) (best, nearest) = (snap, away);
        }
        return best;
    }

    // The finger -------------------------------------------------------------------------------------------------

    public void BeginDrag()
    {
        (velocity, Dragging, dragPixels) = (0, true, 0);
        if (InFocus) CatchNudge();
        else
        {
            motion = Motion.None;
            rawX = Unband(x);
        }
    }

    public void Drag(float pixels, float seconds)
    {
        if (!Dragging) return;
        float metres = pixels * MetresPerPixel;
        dragPixels += pixels;
        if (InFocus)
        {
            NudgeBy(metres);
            return;
        }
        rawX -= metres;
        x = Band(rawX);
        if (seconds > 0) velocity += (-metres / seconds - velocity) * 0.5f;
        Apply();
    }

    public void EndDrag()
    {
        if (!Dragging) return;
        Dragging = false;
        if (!InFocus) Release(velocity);
        velocity = 0;
    }

    /// <summary>Stops the moving view under a finger that comes down. True: it was moving.</summary>
    public bool Catch()
    {
        if (motion is not (Motion.Glides or Motion.Springs)) return false;
        motion = Motion.None;
        rawX = x;
        return true;
    }

    void Release(float speed)
    {
        if (x < MinX || x > MaxX)
        {
            (motion, springTo, springSpeed) = (Motion.Springs, Snapped(Math.Clamp(x, MinX, MaxX)), 0);
            return;
        }
        float rest = Snapped(Math.Clamp(x + speed * Friction, MinX, MaxX));
        if (MathF.Abs(rest - x) <= SameWithin) return;
        (motion, glideFrom, glideTime, glideRest, glideSpeed) = (Motion.Glides, x, 0, rest, (rest - x) / Friction);
    }

    // The further the finger pulls beyond an end, the less the view follows.
    float Band(float raw)
    {
        float width = HalfWidth;
        if (raw < MinX) return MinX - width * Give((MinX - raw) / width);
        return raw > MaxX ? MaxX + width * Give((raw - MaxX) / width) : raw;

        static float Give(float pull) => MostGiven * (1 - 1 / (1 + RubberBand * pull / MostGiven));
    }

    float Unband(float at)
    {
        float width = HalfWidth;
        if (at < MinX) return MinX - width * Pull((MinX - at) / width);
        return at > MaxX ? MaxX + width * Pull((at - MaxX) / width) : at;

        static float Pull(float given) => MostGiven / RubberBand * (1 / (1 - MathF.Min(given / MostGiven, 0.999f)) - 1);
    }

    // By itself --------------------------------------------------------------------------------------------------

    /// <summary>Slides on at so many metres a second while something is carried at the edge of the screen.</summary>
    public void EdgePan(float pace, float seconds)
    {
        if (pace == 0 || InFocus) return;
        motion = Motion.None;
        x = rawX = Math.Clamp(x + pace * seconds, MinX, MaxX);
        Apply();
    }

    /// <summary>Goes along the shop to where the player pointed.</summary>
    public void MoveTo(float at)
    {
        if (!InFocus) Roam(Snapped(Math.Clamp(at, MinX, MaxX)));
    }

    /// <summary>Takes the free view to a place; leaves any close-up.</summary>
    public void Roam(float at, bool instant = false)
    {
        bool wasClose = InFocus;
        float from = x;
        Stop();
        InFocus = false;
        x = rawX = Math.Clamp(at, MinX, MaxX);
        float way = MathF.Abs(x - from);
        if (instant) Snap();
        else if (wasClose) Blend(LeaveTime, gentle: false);
        else if (way > SameWithin) Blend(MathF.Min(0.3f + TravelPerMetre * way, 1), gentle: true);
        Apply();
    }

    void Settle()
    {
        motion = Motion.None;
        if (!Dragging) rawX = x;
    }

    void StepSlide(float seconds)
    {
        if (motion == Motion.Glides)
        {
            glideTime += seconds;
            x = rawX = glideFrom + glideSpeed * Friction * (1 - MathF.Exp(-glideTime / Friction));
            if (MathF.Abs(GlideSpeedNow) < GlideEndsBelow)
            {
                motion = Motion.None;
                x = rawX = glideRest;
                if ((x < MinX || x > MaxX) && !Dragging && !InFocus) Release(0);      // the shop got shorter meanwhile
            }
        }
        if (motion != Motion.Springs) return;
        x = Maths.Damp(x, springTo, ref springSpeed, SpringTime, seconds);
        if (MathF.Abs(x - springTo) < 0.002f && MathF.Abs(springSpeed) < 0.02f) (x, motion) = (springTo, Motion.None);
        rawX = x;
    }
}
