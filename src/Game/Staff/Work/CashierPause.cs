namespace Pennyway;

/// <summary>The cashier's pause between two shoppers:
/// turns to the room, waves, wipes the counter, strokes the cat. Whoever steps up ends it.</summary>
public sealed class CashierPause(Worker clerk)
{
    const float FreeSeconds = 1.6f;                                       // seconds without anybody before it begins
    const float RoomAngle = 142;                                          // degrees from the counter: away from it
    const float SideAngle = 116;                                          // degrees: along the counter, the face to the room
    const float WorkAngle = 62;                                           // half turned to the next in line: the room sees a face
    const float SoonestGlance = 2.2f;                                     // seconds from one look over the shoulder to the next
    const float LatestGlance = 4.5f;                                      // seconds
    const float GlanceSeconds = 1.5f;                                     // seconds that it lasts
    const float WipeSpeed = 5.2f;                                         // radians a second
    const float WipeLength = 0.085f;                                      // metres along the counter
    const float WipeDepth = 0.05f;                                        // metres over it
    const float StrokeSeconds = 1.1f;                                     // of one stroke
    const float StrokingSeconds = 4.5f;                                   // of all
    const float HandBackFrom = 0.7f;                                      // the share of a stroke after which the hand goes back
    const float CounterTop = 0.9f;                                        // metres over the clerk's floor
    const float ClothHeight = 0.883f;                                     // over the till's

    static readonly Vector3 wipeAt = new(0.25f, CounterTop, 0.35f);       // metres from the place: along the counter, up, over it
    static readonly Vector3 catAt = new(0.34f, CounterTop, 0.36f);        // at an arm's length: there is no room for a step towards her

    public enum Kind { None, Greets, Wipes, Strokes }

    float freeSince = -1, nextGlance;
    Node? cloth;
    Kind lastPause;

    public Kind Current { get; private set; }

    bool Wanted(Checkout till) => !till.Alive || !clerk.OnDuty || till.Line.Count > 0 || till.Serving.Alive || till.Active;

    public static Vector3 FacingAtWork(Checkout till) => FacingAt(till, WorkAngle);

    /// <summary>Keeps the eyes with the shopper at work, and now and then with the player.</summary>
    public void Watch()
    {
        if (clerk.Arms.Reaching || Time.Now < nextGlance - GlanceSeconds) return;
        if (Time.Now < nextGlance) clerk.Bearing.LookBack(0.2f);
        else nextGlance = Time.Now + GlanceSeconds + Dice.Free.Range(SoonestGlance, LatestGlance);
    }

    /// <summary>The next thing to do in a pause, one after the other, so that nobody waves all day; null: no time, or not yet.</summary>
    public IEnumerator? NextPause(Checkout till)
    {
        if (Wanted(till))
        {
            freeSince = -1;
            return null;
        }
        if (freeSince < 0) freeSince = Time.Now;
        if (Time.Now - freeSince < FreeSeconds) return null;
        freeSince = Time.Now + Dice.Free.Range(0.5f, 2f);
        Current = (Kind)((int)lastPause % 3 + 1);
        if (Current == Kind.Strokes && !CatBeside(till)) Current = Kind.Greets;
        lastPause = Current;
        return Current switch
        {
            Kind.Wipes => Wipe(till),
            Kind.Strokes => StrokeCat(till),
            _ => GreetRoom(till),
        };
    }

    // Whether the cat is at this till: she stays on the main one's counter.
    bool CatBeside(Checkout till) => clerk.Crew.Director.Cat is { AtHome: true } && till == clerk.Crew.Director.MainTill;

    IEnumerator GreetRoom(Checkout till)
    {
        yield return clerk.Face(FacingAt(till, RoomAngle), 220);
        if (!Wanted(till)) clerk.Play(Worker.WaveState);
        for (var ends = Time.Now + Dice.Free.Range(2.6f, 4); Time.Now < ends && !Wanted(till);)
        {
            clerk.Bearing.LookBack(0.2f);
            yield return null;
        }
        yield return BackToWork(till);
    }

    IEnumerator Wipe(Checkout till)
    {
        yield return clerk.Face(FacingAt(till, SideAngle), 220);
        cloth = Cloth();
        float began = Time.Now, lasts = Dice.Free.Range(2.8f, 4);
        while (Time.Now - began < lasts && !Wanted(till))
        {
            var (sin, cos) = MathF.SinCos((Time.Now - began) * WipeSpeed);
            clerk.Arms.ReachLeft(OnCounter(till, wipeAt + new Vector3(sin * WipeLength, 0, cos * WipeDepth)));
            yield return null;
        }
        PutClothAway();
        yield return BackToWork(till);
    }

    // She comes along the counter, and the hand goes over her back.
    IEnumerator StrokeCat(Checkout till)
    {
        if (clerk.Crew.Director.Cat is not { Alive: true } cat) yield break;
        if (!cat.Come(OnCounter(till, catAt) with { Y = cat.Node.Position.Y })) yield break;
        yield return clerk.Face(FacingAt(till, SideAngle), 220);
        while (cat.Alive && cat.Coming && !Wanted(till)) yield return null;
        if (cat is { Alive: true, Visiting: true }) clerk.Play(Worker.SwayState);
        var beams = Time.Now + StrokeSeconds;
        for (var began = Time.Now; cat is { Alive: true, Visiting: true } && Time.Now - began < StrokingSeconds && !Wanted(till);)
        {
            if (Time.Now > beams)
            {
                clerk.Head.Beam(1.2f);
                beams += 3 * StrokeSeconds;
            }
            clerk.Arms.ReachLeft(OverBack(cat, (Time.Now - began) / StrokeSeconds % 1));
            yield return null;
        }
        if (cat.Alive) cat.GoBack();
        yield return BackToWork(till);
    }

    // Along her back, and a little above it to where the stroke began.
    static Vector3 OverBack(ShopCat cat, float stroke)
    {
        if (stroke <= HandBackFrom) return cat.BackAt(stroke / HandBackFrom);
        return cat.BackAt((1 - stroke) / (1 - HandBackFrom)) + new Vector3(0, 0.05f, 0);
    }

    IEnumerator BackToWork(Checkout till)
    {
        Current = Kind.None;
        clerk.Arms.LetGo();
        clerk.Play(Worker.IdleState);
        if (till.Alive) yield return clerk.Face(FacingAtWork(till), 300);
    }

    // The clerk's view turned to the end where people step up.
    static Vector3 FacingAt(Checkout till, float degrees) =>
        Vector3.Transform(till.Counter.CashierFacing, Maths.Euler(0, -degrees * till.Counter.Side, 0));

    // Metres along the counter towards the queue, up, and from the clerk over it.
    static Vector3 OnCounter(Checkout till, Vector3 off)
    {
        var ahead = till.Counter.CashierFacing;
        var toQueue = new Vector3(ahead.Z, 0, -ahead.X) * -till.Counter.Side;
        return till.Counter.CashierSpot + toQueue * off.X + ahead * off.Z + new Vector3(0, off.Y, 0);
    }

    Node Cloth()
    {
        var node = new Node("Cloth", clerk.Node);
        Geo.Shared("CounterCloth", node, g =>
        {
            g.Skin = new(clerk.Crew.Director.Catalog.Paint(Color.White));
            g.Color("FFD65C").Box(0, 0.008f, 0, 0.15f, 0.016f, 0.11f, 0.007f);
            g.Color("F0806C").Box(0, 0.0165f, 0, 0.15f, 0.002f, 0.02f);
        });
        return node;
    }

    /// <summary>Ends the pause, because the cashier is called away.</summary>
    public void End()
    {
        PutClothAway();
        Current = Kind.None;
    }

    void PutClothAway()
    {
        cloth.IfAlive?.Destroy();
        cloth = null;
    }

    /// <summary>Puts the cloth under the palm, flat on the counter; on its way there it hangs from the hand.</summary>
    public void Carry(Checkout? behind)
    {
        if (!cloth.Alive) return;
        var top = behind is { Alive: true } till ? till.Node.Position.Y + ClothHeight : 0;
        var hand = clerk.Arms.LeftFist;
        cloth.Position = hand.Y > top ? hand with { Y = MathF.Max(hand.Y - 0.03f, top) } : hand;
        cloth.Rotation = clerk.Node.Rotation;
    }
}
