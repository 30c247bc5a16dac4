namespace Pennyway;

/// The last faces of the day: each turns round on the doormat and waves, and whoever is behind the counter waves back.
public sealed class Goodbye(Customer guest)
{
    const int Last = 3;                                                   // of those who leave
    const float Lasts = 2.1f;                                             // seconds
    const float Answered = 0.5f;                                          // seconds
    const float Evening = 17;                                             // o'clock: earlier one says the first of the words

    static readonly string[] words = ["Yarın görüşürüz!", "İyi geceler!", "Kolay gelsin, iyi akşamlar!"];

    float until = -1;

    /// Just now.
    public bool On => Time.Now < until;

    /// On the way out of a shop that closes; not behind somebody else's back, and only where the player sees it.
    public IEnumerator Say(StoreLayout store)
    {
        var people = guest.People;
        if (!people.Closed || people.Present > Last || guest.Doors.SideDoor(store).Alive) yield break;
        if (people.Leaving != null || !people.Limelight.Shows(store.Inside)) yield break;
        yield return guest.WalkTo(store.Inside);
        if (people.Leaving != null) yield break;
        until = Time.Now + Lasts;
        yield return guest.Face(people.FreeFloor.PictureAt(guest.Node.Position).Eye - guest.Node.Position);
        until = Time.Now + Lasts;
        guest.Play(Walker.WaveState);
        guest.Head.Smile(Lasts);
        people.Say(guest, Tr.Get(words[DayClock.HourAt(people.DayFraction) < Evening ? 0 : people.Present % words.Length]), Lasts);
        yield return Wait.Seconds(Answered);
        if (people.Shop?.Hiring.Crew?.ClerkAt(people.Till) is { Alive: true } cashier)
        {
            cashier.Bearing.LookTo(guest.Node.Position, Lasts);
            cashier.Head.Smile(Lasts);
            cashier.Play(Walker.WaveState);
        }
        yield return Wait.Seconds(Lasts - Answered);
    }
}
