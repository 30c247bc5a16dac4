namespace Pennyway;

// The day's count of shoppers, and how content they were.
partial class Sales
{
    /// <summary>Shoppers who have left today after paying.</summary>
    public int Served { get; private set; }
    /// <summary>How many shoppers are hoped for today.</summary>
    public int Goal { get; private set; }

    /// <summary>How many shoppers were served by now, with those who have paid and are still in the shop.</summary>
    public int ServedNow
    {
        get
        {
            var served = Served;
            foreach (var shopper in People.Shoppers) if (shopper.Paid) served++;
            return served;
        }
    }

    /// <summary>How good the shop is, in stars.</summary>
    public float Rating => State.Data.rating > 0 ? State.Data.rating : 3.5f;

    /// <summary>Begins to count at these numbers, on a new day or one that was under way.</summary>
    public void StartCount(int served, int goal)
    {
        (Served, Goal) = (Math.Max(0, served), goal);
        Hud.Bar.SetGoal(Served, Goal);
    }

    /// <summary>Counts a shopper who has left, and how content they were.</summary>
    public void CountLeaver(Shopper shopper)
    {
        Rate(shopper);
        if (!shopper.Paid) return;
        Served++;
        Shop.Report(Deeds.Serve);
        ShowServed();
    }

    void ShowServed()
    {
        Hud.Bar.SetGoal(ServedNow, Goal);
        Shop.Records.Follow();
    }
}
