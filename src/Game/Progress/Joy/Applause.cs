namespace Pennyway;

/// <summary>Makes everybody in the shop glad for a moment: those who stand throw up both arms,
/// those who walk beam and wave, and nobody who pays is disturbed.</summary>
sealed class Applause
{
    const float CheerSeconds = 1.7f;
    const float SecondsApart = 0.07f;                                     // seconds from one to the next

    readonly List<(Walker Who, float From)> waving = [];

    public void Begin(ShopDirector shop)
    {
        foreach (var shopper in shop.People.Shoppers)
        {
            if (!shopper.Alive || shopper.AtTill || shopper.Paid) continue;
            shopper.Head.Beam(CheerSeconds);
            Add(shopper);
        }
        foreach (var worker in shop.Hiring.Crew?.Workers ?? []) Add(worker);
    }

    void Add(Walker who) => waving.Add((who, Time.Now + SecondsApart * (waving.Count % 7)));

    public void Step()
    {
        for (var i = waving.Count - 1; i >= 0; i--)
        {
            var (who, from) = waving[i];
            var time = Time.Now - from;
            if (time < 0) continue;
            if (who.Alive && time < CheerSeconds)
            {
                if (who.GaitSpeed > 0) who.Arms.HandBefore(new(0.5f + 0.08f * MathF.Sin(13 * time), 1.24f, -0.02f), looks: 0);
                else if (time < 1.5f * Time.Delta) who.Play(Walker.CheerState);
                continue;
            }
            if (who.Alive) who.Arms.LetGo();
            waving.RemoveAt(i);
        }
    }
}
