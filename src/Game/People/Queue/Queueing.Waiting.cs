namespace Pennyway;

// What somebody in a line does: shift about, look at others, have a word with them, and grumble once `Patience` runs out.
partial class Queueing
{
    // Shares of what one does next
    const float FidgetChance = 0.2f;
    const float LookChance = 0.15f;
    const float BothHandsChance = 0.35f;                                  // beside that
    const float WordChance = 0.4f;                                        // to somebody it looks at
    const float AnswerAloudChance = 0.7f;                                 // the others answer with a nod

    static readonly float[] ears = [-0.16f, 0.16f];                       // metres to the right: steam comes out of them

    float answersAt = -1;

    void CountSeconds(LineWait wait)
    {
        if (!shopper.AtTill && !shopper.People.PatienceHeld) wait.Waited += Time.Now - wait.CountedUntil;
        wait.CountedUntil = Time.Now;
        Queued = wait.Waited;
        if (shopper.AtTill)
        {
            shopper.Clock.Hide();
            return;
        }
        var share = wait.Waited / shopper.PatienceSeconds;
        shopper.Clock.Show(share);
        if (!wait.Grumbled && share > Patience.Grumbles) Grumble(wait);
    }

    void Grumble(LineWait wait)
    {
        wait.Grumbled = true;
        ShowAnger();
        shopper.People.Say(shopper, Tr.Get(TillChoice.Attended(shopper.Rescue.LineTill()) ? "Sıra uzun..." : "Kasada kimse var mı?"), 2.2f);
    }

    void ShowAnger()
    {
        shopper.Play(Walker.AngryState);
        if (shopper.People.Catalog.Puff is not { Alive: true } steam) return;
        foreach (var ear in ears)
        {
            var from = shopper.Node.Position + new Vector3(0, 1.75f, 0) + shopper.Node.Right * ear;
            WorldFx.Burst(from, steam, new(1, 1, 1, 0.85f), count: 4, speed: 0.25f, size: 0.09f, life: 0.7f);
        }
    }

    void PassTheTime(LineWait wait)
    {
        if (answersAt > 0 && Time.Now >= answersAt) Answer();
        if (Time.Now < wait.NextFidget) return;
        wait.NextFidget = Time.Now + Dice.Free.Range(3f, 6.5f);
        var (mood, seconds) = (Dice.Free.Value(), Dice.Free.Range(1.8f, 3.2f));
        if (Dice.Free.Value() < BothHandsChance) shopper.Hands.Fold();
        if (mood < FidgetChance) shopper.Fidget();
        else if (mood < FidgetChance + LookChance || Onlooker.Sight(shopper) is not { } sight) shopper.Bearing.LookTo(null, seconds);
        else
        {
            shopper.Bearing.Watch(sight, seconds);
            if (!wait.Grumbled && sight.Get<Walker>() is { Alive: true } other && Dice.Free.Value() < WordChance) Address(other);
        }
    }

    void Address(Walker other)
    {
        shopper.Play(Walker.TalkState);
        if (other is Shopper neighbour) neighbour.Queue.Hear(shopper);
    }

    // Somebody else who waits has a word for this one: a look, and one back.
    void Hear(Shopper who)
    {
        const float speakSeconds = 1.6f;
        const float listenSeconds = 4;
        if (shopper.AtTill || shopper.GaitSpeed > 0 || shopper.Gestures || !shopper.Rescue.InAnyLine()) return;
        shopper.Bearing.Watch(who.Node, listenSeconds);
        answersAt = Time.Now + speakSeconds;
    }

    void Answer()
    {
        answersAt = -1;
        if (Dice.Free.Value() < AnswerAloudChance) shopper.Play(Dice.Free.Value() < 0.3f ? Walker.LaughState : Walker.TalkState);
        else shopper.Head.Nod(2, 9);
    }
}
