namespace Pennyway;

/// <summary>One of a vending machine's lanes, with what hangs on it.</summary>
sealed class MachineLane(LaneSection section, LanePlace place)
{
    public readonly LaneSection Section = section;
    public readonly LanePlace Place = place;
    public ProductDefinition? Sampled;
    public bool Blinking, Coiling;
    CoilSpring spring = Resting(place);

    static CoilSpring Resting(LanePlace place)
    {
        var spring = new CoilSpring();
        spring.Set(place.Reach);
        return spring;
    }

    /// <summary>Keeps the spring to the last item's back; false once it rests there.</summary>
    public bool FollowGoods(float seconds)
    {
        if (!Coiling || Place.Spring is not { } coil) return false;
        Coiling = spring.Step(Section.RoomBehind, seconds) || !Section.AtRest;
        coil.Scale = new(1, 1, spring.Length / Place.Reach);
        return Coiling;
    }
}
