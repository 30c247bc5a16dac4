namespace Pennyway;

/// <summary>Which notes a shopper hands over for a sum.</summary>
static class Banknotes
{
    public const int OneDollar = 100;                                     // cents
    const int MostInHand = 5;                                             // in one hand
    const int MostShown = 6;
    const float NextDollarOdds = 0.2f;                                    // odds, each from the one before: to the dollar above
    const float NextFiveOdds = 0.4f;                                      // odds that it is five dollars
    const float NextNoteOdds = 0.55f;                                     // odds that it is the next larger note

    static readonly int[] notes = [500, 1000, 2000, 5000, 10000];
    static readonly int[] bills = [10000, 5000, 2000, 1000, 500, 100];

    /// <summary>What a shopper hands over for a sum, always more than is due.
    /// Plain: the smallest note that is enough.</summary>
    public static int For(int due, bool plain)
    {
        due = Math.Max(due, 1);
        var enough = Above(due);
        if (enough == 0)
        {
            enough = NextOf(due, 1000);
            if (!Handy(enough)) enough = NextOf(due, 5000);
        }
        if (plain) return enough;

        var odds = Dice.Free.Value();
        if (odds < NextFiveOdds)
        {
            var exact = NextOf(due, odds < NextDollarOdds ? OneDollar : 500);
            return exact < enough && Handy(exact) ? exact : enough;
        }
        var larger = Above(enough);
        var most = due <= 1000 ? 2000 : 5000;
        return odds < NextNoteOdds && due <= 2000 && larger > 0 && larger <= most ? larger : enough;
    }

    static int NextOf(int due, int step) => due / step * step + step;

    static int Above(int cents)
    {
        foreach (var note in notes) if (note > cents) return note;
        return 0;
    }

    /// <summary>Whether a sum is whole dollars in at most five notes.</summary>
    public static bool Handy(int cents)
    {
        if (cents < 1 || cents % OneDollar != 0) return false;
        var notes = Split(cents);
        return notes.Count <= MostInHand && notes.Sum() == cents;
    }

    /// <summary>The notes of an amount, largest first; at least one, at most six.</summary>
    public static List<int> Split(int cents)
    {
        List<int> notes = [];
        foreach (var bill in bills)
            for (; cents >= bill && notes.Count < MostShown; cents -= bill) notes.Add(bill);
        if (notes.Count == 0) notes.Add(OneDollar);
        return notes;
    }
}
