namespace Pennyway;

// For developers: tells when the cat isn't where she says she is, or somebody has lost sight of her.
partial class CatCare
{
    const float HomeWithin = 0.05f;                                       // metres
    const float SunkFrom = 0.02f;                                         // metres
    const float LongestWalk = 150;                                        // seconds of the shop's time

    public override IEnumerable<Finding> Check()
    {
        if (Data.strokes > CatBond.StrokesADay || Data.pets > CatBond.PetsADay)
            yield return $"{Data.strokes} strokes and {Data.pets} pets count today";
        if (!Cat.Alive || !Cat.Rig.Alive) yield break;
        var at = Cat.Node.Position;
        if (at.Y < -SunkFrom) yield return new($"the cat stands {-at.Y:0.00} m in the floor", at);
        if (Cat.Veiled && Shop.Mode == ShopMode.Roam && !Shop.InMenu && World.First<Staged>() == null)
            yield return new("the cat can't be seen, and nobody works where she sits", at);
        if (Cat.AtHome && Vector3.Distance(at, Cat.Home) > HomeWithin && !Cat.Node.Tweening())
            yield return new("the cat believes she is at home", at);
        if (Cat.OutFor > LongestWalk) yield return new($"the cat has been out for {Cat.OutFor:0} s", at);
    }
}
