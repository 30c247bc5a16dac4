namespace Pennyway;

/// <summary>What the upper storeys look out on: the town behind the street, in the colours of the season.</summary>
public sealed class Outlook(ShopDirector shop) : Feature(shop)
{
    FarTown? town;

    public FarTown? Town => town.IfAlive;

    /// <summary>Whether the view is on an upper storey, or on its way there or back;
    /// on the ground floor it may be raised as high.</summary>
    public bool Above => Camera.Floor > 0 || Camera.FloorMoving;

    public override void Start()
    {
        if (Shop.Building.Town is { Alive: true } street) town = FarTown.Create(this, street);
    }

    public override IEnumerable<Finding> Check()
    {
        if (Town is { Ready: true } standing && standing.Season != Shop.Seasons.DressedFor)
            yield return $"the town stands in {standing.Season}, and it is {Shop.Seasons.DressedFor}";
        if (Town is { Drawn: true, Films: 0 } && !Above) yield return "the town behind the street is drawn, and nobody looks at it";
    }

    /// <summary>Has the town built for the season, as soon as a storey can be had: a shop without stairs never needs it.</summary>
    public override void Step()
    {
        if (Shop.Storeys.Allowed(1)) Town?.Build(Shop.Seasons.DressedFor);
    }
}
