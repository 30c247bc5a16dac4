namespace Pennyway;

/// <summary>A trolley on the move, and whoever pushes it:
/// it brakes for people, asks them to make way, and goes back a little when nobody can.</summary>
public sealed class TrolleyMoves(Shopper shopper)
{
    /// <summary>Metres from a trolley's middle back to whoever pushes it.</summary>
    public const float GripDistance = 0.53f;

    const float SpeedGain = 1.6f;                                         // metres a second, gained a second
    const float SpeedLoss = 2.2f;                                         // metres a second, lost a second
    const float CreepSpeed = 0.3f;                                        // metres a second, past somebody who doesn't move
    const float LooksBeyond = 0.12f;                                      // metres: looked further than it takes to stop
    const float CloseGap = 0.045f;                                        // so near is in the way
    const float Ahead = 0.09f;                                            // who is less ahead walks beside

    // Seconds
    const float AsksCatAfter = 0.6f;                                      // until the cat is asked
    const float AsksPeopleAfter = 0.7f;                                   // until somebody else is asked
    const float AsksAgainAfter = 2.5f;                                    // until the next time
    const float AsksBusyAfter = 0.5f;                                     // until the next time, when they were busy
    const float BacksAfter = 2.5f;                                        // until it goes back a little
    const float SqueezesAfter = 5;                                        // until it squeezes past

    const float BackStep = 0.3f;                                          // metres
    const float BackSpeed = 0.35f;                                        // metres a second
    const float BehindPusher = 0.25f;                                     // metres more behind whoever pushes
    const int MostBacks = 2;
    const float TurnSpeed = 150;                                          // degrees a second, on the spot
    const float CornerTurnSpeed = 300;                                    // degrees a second, at a corner
    const float SweepRadius = 0.39f;                                      // metres round its middle that a turn needs
    const float TurnWaitSeconds = 3;                                      // seconds that it waits for them
    const float LeapEvery = 0.3f;                                         // seconds
    const float WalkPace = 1.1f;                                          // metres a second, of whoever has but a basket

    readonly TrolleyWay way = new();
    Vector3 at;
    float yaw, speed;                                                     // degrees, metres a second
    float along;                                                          // metres of the way
    float held;                                                           // seconds that somebody has been in it
    float askAt, leapAt;
    int asked, backs;                                                     // how often, on this way
    bool saidPardon, askedCat;

    public Vector3 Middle => at;
    public Vector3 Facing => new(MathF.Sin(yaw * MathF.PI / 180), 0, MathF.Cos(yaw * MathF.PI / 180));
    public Footprint Ground => new(at, Facing);
    public Quaternion Turned => Maths.Euler(0, yaw, 0);

    /// <summary>Where whoever pushes the trolley stands.</summary>
    public Vector3 Grip => at - Facing * GripDistance;

    /// <summary>Whether the trolley is on its way, so that people and animals keep clear of it.</summary>
    public bool Moving => speed != 0;

    public void PutAt(Vector3 middle, float degrees) => (at, yaw, speed) = (middle, degrees, 0);

    /// <summary>Pulls the trolley out backwards, between the others.</summary>
    public IEnumerator PullOut(float toZ)
    {
        for (speed = 0.5f; at.Z < toZ;)
        {
            at.Z = MathF.Min(at.Z + speed * Time.Delta, toZ);
            Lead(speed);
            yield return null;
        }
        Stop();
    }

    /// <summary>Turns the trolley on the spot; the shopper walks round it. Degrees, to the right if positive.</summary>
    public IEnumerator Turn(float by)
    {
        for (float waited = 0; waited < TurnWaitSeconds && Sweep(by) is { } other; waited += Time.Delta)
        {
            if (other.Walker is null) AskCat(other.Node, waited);
            yield return null;
        }
        speed = GripDistance * TurnSpeed * MathF.PI / 180;
        for (var to = yaw + by; yaw != to;)
        {
            yaw = Maths.Towards(yaw, to, TurnSpeed * Time.Delta);
            Lead(speed);
            yield return null;
        }
        Stop();
    }

    /// <summary>Pushes the trolley from where it stands over these corners.
    /// `mayStop`: short of the end is near enough when nobody makes way.</summary>
    public IEnumerator Push(bool mayStop, params Vector3[] corners)
    {
        way.Lay([Grip, at, .. corners]);
        (along, held, backs, asked, askAt) = (GripDistance, 0, 0, 0, 0);
        while (along < way.Length)
        {
            if (shopper.Halted)
            {
                speed = 0;
                yield return null;
                continue;
            }
            if (Unseen())
            {
                Leap();
                break;
            }
            var other = InWay();
            held = other == null ? 0 : held + Time.Delta;
            if (other is { } body) WaitFor(body);
            if (Stuck && mayStop && along > GripDistance + BackStep) break;
            if (Stuck && MayGoBack) yield return GoBack();
            Roll(other == null ? shopper.Pace : CreepPace);
            yield return null;
        }
        Stop();
    }

    // To the end of the way at once.
    void Leap()
    {
        shopper.Leisure.Gain((way.Length - along) / WalkPace);
        Put(way.Length);
        shopper.PutElsewhere(Grip, Facing);
    }

    void WaitFor(in Crowd.Body body)
    {
        Ask(body, held);
        shopper.Leisure.Lose(Time.Delta);
    }

    bool Stuck => held > BacksAfter && speed == 0;

    bool MayGoBack => backs < MostBacks && along - GripDistance > BackStep
        && !Crowd.Standing(Grip - Facing * BehindPusher, shopper.Node, 2 * Walker.Radius);

    // A little, because nobody can make way.
    IEnumerator GoBack()
    {
        backs++;
        held = AsksPeopleAfter;
        for (var to = along - BackStep; along > to;)
        {
            speed = -BackSpeed;
            Put(MathF.Max(along - BackSpeed * Time.Delta, to));
            Lead(BackSpeed);
            yield return null;
        }
        Stop();
    }

    float CreepPace => held > SqueezesAfter ? CreepSpeed : 0;

    // On for a frame, no faster than `most`, and slower towards the end.
    void Roll(float most)
    {
        most = MathF.Min(most, MathF.Sqrt(2 * SpeedLoss * (way.Length - along)) + 0.05f);
        var before = speed;
        speed = Maths.Towards(speed, most, (most > speed ? SpeedGain : 2 * SpeedLoss) * Time.Delta);
        Put(MathF.Min(along + speed * Time.Delta, way.Length));
        if (speed > 0) shopper.StepLed(way.At(along - GripDistance), at - way.At(along - GripDistance), speed);
        else if (before > 0) shopper.EndWalk();
        if (MathF.Abs(at.X - ShopDoor.DoorX) < 1 && at.Z is > -0.8f and < 1.3f) shopper.People.Trolleys?.HoldDoor();
    }

    void Put(float to)
    {
        along = to;
        at = way.At(along);
        var swing = MathF.IEEERemainder(Maths.Yaw(way.Ahead(along)) - yaw, 360);
        yaw += along >= way.Length ? swing : Math.Clamp(swing, -CornerTurnSpeed * Time.Delta, CornerTurnSpeed * Time.Delta);
    }

    void Lead(float pace) => shopper.StepLed(Grip, Facing, pace);

    void Stop()
    {
        speed = 0;
        shopper.EndWalk();
    }

    // Nobody sees it go or come: what it has lost on the way is made up.
    bool Unseen()
    {
        if (Time.Now < leapAt) return false;
        leapAt = Time.Now + LeapEvery;
        if (!shopper.People.Limelight.On || !shopper.Leisure.Hurries || shopper.People.Limelight.Shows(way.At(way.Length))) return false;
        return !Crowd.Taken(way.At(way.Length - GripDistance), shopper.Node, 2 * Walker.Radius);
    }

    // Others ---------------------------------------------------------------------------------------------------------------

    // Somebody who stands where the trolley needs the floor next.
    Crowd.Body? InWay()
    {
        var stops = speed * speed / (2 * SpeedLoss) + LooksBeyond;
        var near = new Footprint(way.At(along + stops / 2), way.Ahead(along + stops / 2));
        var far = new Footprint(way.At(along + stops), way.Ahead(along + stops));
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!Minds(body)) continue;
            var place = body.Node.Position;
            if (Vector3.Dot(place - at, Facing) > Ahead && MathF.Min(near.Gap(place), far.Gap(place)) < body.Radius + CloseGap) return body;
        }
        return null;
    }

    // Who stands where it turns, or where the shopper walks round it.
    Crowd.Body? Sweep(float by)
    {
        const int looks = 6;
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (!Minds(body)) continue;
            var off = Crowd.Flat(body.Node.Position - at);
            if (off.Length() < SweepRadius + body.Radius) return body;
            for (var i = 0; i <= looks; i++)
            {
                var (sin, cos) = MathF.SinCos((yaw + by * i / looks) * MathF.PI / 180);
                if ((off + new Vector3(sin, 0, cos) * GripDistance).Length() < Walker.Radius + body.Radius) return body;
            }
        }
        return null;
    }

    // Whether the trolley minds a body: it rolls over what was spilt.
    bool Minds(in Crowd.Body body)
    {
        if (!body.Node.Alive || body.Node == shopper.Node || body.With == shopper.Node) return false;
        if (body.Node.Parent == shopper.Goods.Basket) return false;
        return MathF.Abs(body.Node.Position.Y - at.Y) < 0.4f && (body.Walker.Alive || body.Node.Get<Spill>() is null);
    }

    void Ask(in Crowd.Body body, float waited)
    {
        if (body.Walker is not { Alive: true } other)
        {
            AskCat(body.Node, waited);
            return;
        }
        if (waited < AsksPeopleAfter || Time.Now < askAt) return;
        var answer = MakingWay.Ask(other, way, along, MathF.Min(way.Length, along + 2.5f), GripDistance, again: asked > 0);
        askAt = Time.Now + (answer == MakingWay.Answer.Busy ? AsksBusyAfter : AsksAgainAfter);
        if (answer == MakingWay.Answer.Busy) return;
        asked++;
        if (saidPardon || answer != MakingWay.Answer.Steps) return;
        saidPardon = true;
        shopper.People.Say(shopper, Tr.Get("Pardon, geçebilir miyim?"), 1.8f);
    }

    void AskCat(Node animal, float waited)
    {
        if (waited < AsksCatAfter || shopper.People.Trolleys?.MoveCat(animal, Facing) != true || askedCat) return;
        askedCat = true;
        shopper.People.Say(shopper, Tr.Get("{cat}, biraz yer açar mısın?"), 2);
    }
}
