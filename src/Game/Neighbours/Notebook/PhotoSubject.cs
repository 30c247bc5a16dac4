namespace Pennyway;

/// <summary>Whom or what a photograph shows. Whoever moves is looked for when the
/// picture is taken. Size: 1 for people, less for what is small.</summary>
public readonly record struct PhotoSubject(Vector3 Place, Node? Who = null, float Size = 1, Node? Awaited = null)
{
    /// <summary>How large something small is in a photograph, as a share of a person.</summary>
    public const float SmallSize = 0.45f;
    const float ThereWithin = 0.27f;                                      // metres: at it or in it, not on the way past

    /// <summary>Whether somebody belongs into the picture who is still on the way there.</summary>
    public bool Waits => Awaited.Alive && Vector3.Distance(Awaited.Position, Place) > ThereWithin;

    public static implicit operator PhotoSubject(Vector3 place) => new(place);

    /// <summary>Somebody as a photograph's subject; null when nobody is there any more.</summary>
    public static PhotoSubject? Of(Node? who, float size = 1) => who.Alive ? new(who.Position, who, size) : null;

    /// <summary>The subject as it is by now; null when they have left in the meantime, or haven't come.</summary>
    public PhotoSubject? WhereNow => Who switch
    {
        null => Waits ? null : this,
        { Alive: true, ActiveInTree: true } => this with { Place = Who.Position },
        _ => null,
    };
}
