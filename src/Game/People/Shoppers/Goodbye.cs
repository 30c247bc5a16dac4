namespace Pennyway;

/// <summary>A shopper's goodbye at the day's end:
/// each turns round on the doormat and waves, and whoever is behind the counter waves back.</summary>
public sealed class Goodbye(Shopper shopper)
{
    const int LastPeople = 3;                                             // of those who leave
    const float WordSeconds = 2.1f;
    const float AnsweredAfter = 0.5f;                                     // seconds
    const float Evening = 17;                                             // o'clock: earlier one says the first of the words

    static readonly string[] words = ["Yarın görüşürüz!", "İyi geceler!", "Kolay gelsin, iyi akşamlar!"];

    float until = -1;

    /// <summary>Whether the shopper says goodbye just now.</summary>
    public bool BeingSaid => Time.Now < until;

    /// <summary>Says goodbye on the way out of a shop that closes;
    /// not behind somebody else's back, and only where the player sees it.</summary>
    public IEnumerator Say(ShopFront front)
    {
        var people = shopper.People;
        if (!people.Closed || people.Present > LastPeople || shopper.Doors.SideDoor(front).Alive) yield break;
        if (people.Leaving != null || !people.Limelight.Shows(front.Inside)) yield break;
        yield return shopper.WalkTo(front.Inside);
        if (people.Leaving != null) yield break;
        until = Time.Now + WordSeconds;
        yield return shopper.Face(people.FreeFloor.PictureAt(shopper.Node.Position).Eye - shopper.Node.Position);
        until = Time.Now + WordSeconds;
        shopper.Play(Walker.WaveState);
        shopper.Head.Smile(WordSeconds);
        people.Say(shopper, Tr.Get(words[DayClock.HourAt(people.DayFraction) < Evening ? 0 : people.Present % words.Length]), WordSeconds);
        yield return Wait.Seconds(AnsweredAfter);
        if (people.Shop?.Hiring.Crew?.CashierAt(people.Till) is { Alive: true } cashier)
        {
            cashier.Bearing.LookTo(shopper.Node.Position, WordSeconds);
            cashier.Head.Smile(WordSeconds);
            cashier.Play(Walker.WaveState);
        }
        yield return Wait.Seconds(WordSeconds - AnsweredAfter);
    }
}
