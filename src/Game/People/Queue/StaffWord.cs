namespace Pennyway;

/// <summary>A word with one of the staff who neither serves nor carries, nor is on the way somewhere:
/// the shopper comes over, and both turn to each other and a little to the room.</summary>
public sealed class StaffWord(Shopper shopper)
{
    const float ComesWithin = 3.2f;                                       // metres: that somebody comes over
    const float BesideWorker = 0.64f;                                     // from one to the other
    const float TogetherWithin = 0.95f;                                   // at most
    const float ToRoom = 0.5f;                                            // from the other to where both look
    const float AgainAfter = 25;                                          // seconds until the same one has a word again
    const float GreetSeconds = 1.3f;
    const float AnswerSeconds = 2.1f;
    const float FromOthers = 0.36f;                                       // metres kept from others

    /// <summary>Whether the shopper and one of the staff had their word.</summary>
    public bool Had { get; private set; }

    /// <summary>Has a word with staff, while few are in the shop and where the player sees it.</summary>
    public IEnumerator Have()
    {
        Had = false;
        if (!shopper.People.Calm || Free() is not { } worker) yield break;
        var place = PlaceBeside(worker);
        if (Crowd.Taken(place, shopper.Node, FromOthers) || FloorBlocks.Blocked(place, Walker.Radius)) yield break;
        worker.HadWordAt = Time.Now;
        worker.Attention.TurnTo(Towards(place), Crowd.Flat(place - shopper.Node.Position).Length() + GreetSeconds, Walker.WaveState);
        yield return shopper.WalkTo(place);
        if (!Stays(worker) || !worker.Attention.TurnTo(Towards(place), GreetSeconds + AnswerSeconds, Walker.IdleState)) yield break;

        Had = true;
        yield return shopper.Face(Towards(worker.Node.Position) - shopper.Node.Position);
        shopper.Play(Walker.WaveState);
        shopper.People.Say(shopper, Tr.Get("Merhaba!"), GreetSeconds);
        yield return Wait.Seconds(GreetSeconds);
        if (Stays(worker))
        {
            worker.Play(Walker.WaveState);
            shopper.People.Say(worker, Tr.Get("Hoş geldiniz!"), AnswerSeconds);
        }
        shopper.Head.Nod();
        yield return Wait.Seconds(AnswerSeconds);
    }

    bool Stays(Worker worker) => worker.Alive && Crowd.Flat(worker.Node.Position - shopper.Node.Position).Length() < TogetherWithin;

    static Vector3 Towards(Vector3 place) => place - new Vector3(0, 0, ToRoom);

    // On the side from which the shopper comes.
    Vector3 PlaceBeside(Worker worker)
    {
        var there = worker.Node.Position;
        return there + new Vector3(shopper.Node.Position.X < there.X ? -BesideWorker : BesideWorker, 0, -0.06f);
    }

    Worker? Free()
    {
        var (found, least) = (default(Worker), ComesWithin);
        foreach (ref readonly var body in Crowd.Bodies)
        {
            if (body.Walker is not Worker { Alive: true, Greetable: true, AtLeisure: true, GaitSpeed: 0, Doors.AwaitsTurn: false } worker
                || Time.Now - worker.HadWordAt < AgainAfter || MathF.Abs(worker.Node.Position.Y - shopper.Node.Position.Y) > 0.1f)
                continue;
            var away = Crowd.Flat(worker.Node.Position - shopper.Node.Position).Length();
            if (away < least && shopper.People.Limelight.Shows(worker.Node.Position)) (found, least) = (worker, away);
        }
        return found;
    }
}
