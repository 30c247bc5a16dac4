namespace Pennyway;

/// With a trolley, as long as the shop has any (it comes without): at the main till only, and who waits too long there gives up.
partial class Queueing
{
    const float GivesUpAfter = 1.6f;                                      // of the patience
    const int LastTrolleyPlace = 4;                                       // further back one stands beside the line

    /// Its goods are back in the storeroom, and it leaves.
    public bool GaveUp { get; private set; }

    IEnumerator QueueWithTrolley()
    {
        var till = guest.People.Till;
        yield return guest.Trolley.BringToLine();
        for (float waited = 0; !guest.People.Tills.Takes(till); waited += Time.Delta)
        {
            if (waited > GivesUpAfter * guest.PatienceSeconds)
            {
                yield return GoWithout();
                yield break;
            }
            yield return null;
        }
        PaidAt = till;
        till.Line.Join(guest);
        yield return StandInLine(till, new());
        if (guest.Paid) yield break;
        guest.AtTill = false;
        till.Line.Leave(guest);
    }

    bool BesideLineWithTrolley(Checkout till) => guest.Trolley.CartUser && till.Line.PlaceOf(guest) > LastTrolleyPlace;

    bool GivesUpWithTrolley(Checkout till, LineWait wait) => guest.Trolley.CartUser && Despairs(till, wait) && till.Line.LetGo(guest);

    /// Behind a long line, or at a counter where nobody works; in the row itself one holds out.
    bool Despairs(Checkout till, LineWait wait)
    {
        if (Lasting(ref wait.UnattendedSince, guest.AtTill && !TillChoice.Attended(till)) > guest.PatienceSeconds) return true;
        return !guest.AtTill && wait.Waited > GivesUpAfter * guest.PatienceSeconds && BesideLineWithTrolley(till);
    }

    IEnumerator GoWithout()
    {
        GaveUp = true;
        ShowAnger();
        Device.Note($"[Trolleys] {guest.Name} gave up waiting for the till; {guest.Rescue.SendUnitsBack()} unit(s) back to the storeroom");
        yield return Wait.Seconds(0.9f);
    }
}
