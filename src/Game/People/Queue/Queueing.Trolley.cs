namespace Pennyway;

// Paying with a trolley, as long as the shop has any (it comes without): only at the main till, and whoever waits too long gives up.
partial class Queueing
{
    const float GivesUpAfter = 1.6f;                                      // of the patience
    const int LastTrolleyPlace = 4;                                       // further back one stands beside the line

    /// <summary>Whether the shopper gave up: its goods are back in the storeroom, and it leaves.</summary>
    public bool GaveUp { get; private set; }

    IEnumerator QueueWithTrolley()
    {
        var till = shopper.People.Till;
        yield return shopper.Trolley.BringToLine();
        for (float waited = 0; !shopper.People.Tills.Takes(till); waited += Time.Delta)
        {
            if (waited > GivesUpAfter * shopper.PatienceSeconds)
            {
                yield return GoWithout();
                yield break;
            }
            yield return null;
        }
        PaidAt = till;
        till.Line.Join(shopper);
        yield return StandInLine(till, new());
        if (shopper.Paid) yield break;
        shopper.AtTill = false;
        till.Line.Leave(shopper);
    }

    bool BesideLineWithTrolley(Checkout till) => shopper.Trolley.HasTrolley && till.Line.PlaceOf(shopper) > LastTrolleyPlace;

    bool GivesUpWithTrolley(Checkout till, LineWait wait) => shopper.Trolley.HasTrolley && Despairs(till, wait) && till.Line.LetGo(shopper);

    // Behind a long line, or at a counter where nobody works; in the row itself one holds out.
    bool Despairs(Checkout till, LineWait wait)
    {
        if (Lasting(ref wait.UnattendedSince, shopper.AtTill && !TillChoice.Attended(till)) > shopper.PatienceSeconds) return true;
        return !shopper.AtTill && wait.Waited > GivesUpAfter * shopper.PatienceSeconds && BesideLineWithTrolley(till);
    }

    IEnumerator GoWithout()
    {
        GaveUp = true;
        ShowAnger();
        Device.Note($"[Trolleys] {shopper.Name} gave up waiting for the till; {shopper.Rescue.SendGoodsBack()} item(s) back to the storeroom");
        yield return Wait.Seconds(0.9f);
    }
}
