/*
 * Offers tea to the nearest shopper on the storey, who thanks for it with a line and hearts. Ready
 * needs somebody close by, and Tap looks for that person again.
 */
namespace Pennyway;

/// <summary>Tea for whoever stands near, from the pot on the living room's table.</summary>
sealed class Teapot(Activities all) : Activity(all, "home_tea", "tea", 2, 3)
{
    const float SmellsWithin = 7;                                         // metres
    /// <summary>
    /// Wider than the 7 metres of Ready, so a shopper who has walked on a little before the tap
    /// still gets tea.
    /// </summary>
    const float InvitesWithin = 9;                                        // metres

    static readonly Vector3 stand = new(-0.49f, 0.46f, -0.84f);

    public override Vector3? Spot => At(stand + new Vector3(0, 0.1f, 0));
    public override bool Ready => Shop.Day.Trading && All.Nearest(Spot!.Value, Floor, SmellsWithin) != null;

    public override void Tap()
    {
        var at = Spot!.Value;
        Shop.Sounds.Work.WaterPot();
        Shop.Sounds.Work.Steam();
        WorldFx.Steam(at + new Vector3(0, 0.1f, 0), 1.3f);
        if (All.Nearest(at, Floor, InvitesWithin) is { } shopper)
        {
            Shop.People.Say(shopper, Tr.Get(Dice.Free.Value() < 0.5f ? "Çay mı? Zahmet etmişsin!" : "Tam da canım çekmişti!"), 1.8f);
            WorldFx.Hearts(shopper.Node.Position + Walker.Crown, Shop.Catalog.Heart, 3);
        }
        // Counts even if nobody was found within reach.
        All.Complete(this, 0.5f, at);
    }
}
