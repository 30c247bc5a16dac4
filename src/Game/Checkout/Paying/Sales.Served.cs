namespace Pennyway;

/// The day's count of shoppers, and how content they were.
partial class Sales
{
    /// Shoppers who have left today after paying, and how many are hoped for.
    public int Served { get; private set; }
    public int Goal { get; private set; }

    /// Those still in the shop count once they have paid.
    public int ServedNow
    {
        get
        {
            var served = Served;
            foreach (var shopper in People.Shoppers) if (shopper.Paid) served++;
            return served;
        }
    }

    /// Of the shop, in stars.
    public float Rating => State.Data.rating > 0 ? State.Data.rating : 3.5f;

    /// A new day, or one that was under way.
    public void Count(int served, int goal)
    {
        (Served, Goal) = (Math.Max(0, served), goal);
        Hud.Bar.SetGoal(Served, Goal);
    }

    public void Left(Shopper shopper)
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
