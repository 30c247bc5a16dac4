namespace Pennyway;

/// <summary>The stock clerk: counts boxes, looks at what runs low, and phones the wholesaler as soon as something is due.</summary>
public sealed class Clerk(Worker worker) : Overseer(worker)
{
    const float LongestSpell = 8;                                         // seconds at the desk
    const float SpellGain = 1;                                            // seconds less for each point of speed
    const float SlowestCount = 2;                                         // seconds from one count to the next
    const float CountGain = 0.375f;                                       // seconds less for each point of speed

    static readonly Vector3 desk = new(6, 0, -0.95f);                     // from the boxes, past those who come in

    float countAt;
    bool due;

    int Quickness => Speed - 1;

    // Asked all the time, answered at the clerk's own pace.
    bool OrderDue()
    {
        if (Time.Now < countAt) return due;
        countAt = Time.Now + SlowestCount - CountGain * Quickness;
        return due = Crew.Director.Buyers.ClerkWants(Data);
    }

    public override Vector3 Home(out Vector3 facing)
    {
        facing = Vector3.Normalize(new(-0.6f, 0, -1));
        return DeskIn(Crew);
    }

    public static Vector3 DeskIn(Crew room) => (room.PileAt(0) + desk) with { Y = 0 };

    public override IEnumerator Work()
    {
        Func<bool> called = () => !Crew.Director.Day.Working || OrderDue();
        for (var round = 1; ; round++)
        {
            if (Self.Night)
            {
                yield return Self.OffHours();
                continue;
            }
            yield return Self.ComeOut();
            if (OrderDue()) yield return Call();
            if (round % 2 == 1 && !called())
            {
                yield return CheckShelf(called, 1);
                if (Self.TurnedBack) continue;
            }
            Self.Doing = Worker.Activity.AtDesk;
            Self.TurnBack = called;
            yield return Self.GoHome();
            Self.TurnBack = null;
            if (Self.TurnedBack) continue;
            Tools.Note(up: true, writing: true);
            for (var until = Time.Now + LongestSpell - SpellGain * Quickness; Time.Now < until && !called() && !InTheWay;)
            {
                yield return Wait.Seconds(0.5f);
                if (Dice.Free.Value() < 0.1f) Tools.Note(up: true, writing: Dice.Free.Value() < 0.5f);
            }
            Tools.Note(up: false);
        }
    }

    bool InTheWay => Crowd.Standing(Node.Position, Node, Worker.SideStepLength, walkersOnly: true);

    // The wholesaler hears what is missing.
    IEnumerator Call()
    {
        const int callXp = 2;                                             // and one for each box
        const float speakSeconds = 2.4f;
        Self.Doing = Worker.Activity.Phoning;
        yield return Self.Face(new(0.3f, 0, -1));                         // so that the player sees who is talking to whom
        Tools.Note(up: true);
        Tools.Phone(true);
        if (Crew.Director.Buyers.ClerkAsksFor is { } low) Crew.People.Signs.Bubble(Node, low.Icon, low: true, hold: speakSeconds);
        else Crew.People.Say(Self, Tr.Get("Alo, toptancı? Bir sipariş vereceğim."), speakSeconds);
        Self.Play(Walker.TalkState);
        yield return Wait.Seconds(1.6f);
        Self.Head.Nod(3, 9);
        if (Crew.Director.Buyers.ClerkOrder(Data) is > 0 and var boxes) Crew.Staff.AddXp(Data, boxes + callXp);
        (due, countAt) = (false, Time.Now + SlowestCount);
        yield return Wait.Seconds(1.6f);
        Tools.Phone(false);
        Tools.Note(up: true, writing: true);
        yield return Wait.Seconds(0.9f);
        Tools.Note(up: false);
    }
}
