namespace Pennyway;

/// What somebody in a line does: shift about, look at others, have a word with them, and grumble once `Patience` runs out.
partial class Queueing
{
    // Shares of what one does next
    const float Fidgets = 0.2f;
    const float LooksToPlayer = 0.15f;
    const float TakesBasketInBothHands = 0.35f;                           // beside that
    const float SaysAWord = 0.4f;                                         // to somebody it looks at
    const float AnswersAloud = 0.7f;                                      // else with a nod

    static readonly float[] ears = [-0.16f, 0.16f];                       // metres to the right: steam comes out of them

    float answersAt = -1;

    void CountSeconds(LineWait wait)
    {
        if (!guest.AtTill && !guest.People.PatienceHeld) wait.Waited += Time.Now - wait.CountedUntil;
        wait.CountedUntil = Time.Now;
        Queued = wait.Waited;
        if (guest.AtTill)
        {
            guest.Clock.Hide();
            return;
        }
        var share = wait.Waited / guest.PatienceSeconds;
        guest.Clock.Show(share);
        if (!wait.Grumbled && share > Patience.Grumbles) Grumble(wait);
    }

    void Grumble(LineWait wait)
    {
        wait.Grumbled = true;
        ShowAnger();
        guest.People.Say(guest, Tr.Get(Dice.Free.Value() < 0.5f ? "Sıra uzun..." : "Kasada kimse var mı?"), 2.2f);
    }

    void ShowAnger()
    {
        guest.Play(Walker.AngryState);
        if (guest.People.Catalog.Puff is not { Alive: true } steam) return;
        foreach (var ear in ears)
        {
            var from = guest.Node.Position + new Vector3(0, 1.75f, 0) + guest.Node.Right * ear;
            WorldFx.Burst(from, steam, new(1, 1, 1, 0.85f), count: 4, speed: 0.25f, size: 0.09f, life: 0.7f);
        }
    }

    void PassTheTime(LineWait wait)
    {
        if (answersAt > 0 && Time.Now >= answersAt) Answer();
        if (Time.Now < wait.NextFidget) return;
        wait.NextFidget = Time.Now + Dice.Free.Range(3f, 6.5f);
        var (mood, seconds) = (Dice.Free.Value(), Dice.Free.Range(1.8f, 3.2f));
        if (Dice.Free.Value() < TakesBasketInBothHands) guest.Hands.Fold();
        if (mood < Fidgets) guest.Fidget();
        else if (mood < Fidgets + LooksToPlayer || Onlooker.Sight(guest) is not { } sight) guest.Bearing.LookTo(null, seconds);
        else
        {
            guest.Bearing.Watch(sight, seconds);
            if (!wait.Grumbled && sight.Get<Walker>() is { Alive: true } other && Dice.Free.Value() < SaysAWord) Address(other);
        }
    }

    void Address(Walker other)
    {
        guest.Play(Walker.TalkState);
        if (other is Customer neighbour) neighbour.Queue.Hear(guest);
    }

    /// Somebody else who waits has a word for this one: a look, and one back.
    void Hear(Customer who)
    {
        const float speaks = 1.6f;                                        // seconds
        const float listens = 4;                                          // seconds
        if (guest.AtTill || guest.GaitSpeed > 0 || guest.Gestures || !guest.Rescue.InAnyLine()) return;
        guest.Bearing.Watch(who.Node, listens);
        answersAt = Time.Now + speaks;
    }

    void Answer()
    {
        answersAt = -1;
        if (Dice.Free.Value() < AnswersAloud) guest.Play(Dice.Free.Value() < 0.3f ? Walker.LaughState : Walker.TalkState);
        else guest.Head.Nod(2, 9);
    }
}
