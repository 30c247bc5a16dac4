namespace Pennyway;

/// <summary>One piece of the character pack: its mesh, and what it tells the pieces it is worn with.
/// Found by its name, "People/Top_7".</summary>
public sealed class Garment
{
    public required Mesh Mesh { get; init; }

    /// <summary>Sews the same piece for a face that fills the picture; also beside the game.</summary>
    public Func<Mesh>? Close { get; init; }

    /// <summary>The height of what a garment doesn't limit: above everybody.</summary>
    public const float NoLimit = 9;

    /// <summary>Metres of arm that the garment covers, from the shoulder.</summary>
    public float Sleeve { get; init; }
    /// <summary>The height from which the legs lie hidden under it.</summary>
    public float Trouser { get; init; } = NoLimit;
    /// <summary>The height above which a dress covers the trousers.</summary>
    public float Cover { get; init; } = NoLimit;

    /// <summary>The height at which a skirt, a dress or a long coat ends;
    /// `NoLimit`: it is none. A tunic stays round the hips of somebody who sits.</summary>
    public float Hangs => !Legs && MathF.Min(Trouser, Cover) is < HipHeight and var low ? low : NoLimit;
    /// <summary>The hips' height over the floor, in metres.</summary>
    public const float HipHeight = 0.4f;

    /// <summary>Whether these are trousers, not a skirt: they are tucked into a boot of this height.</summary>
    public bool Legs { get; init; }
    public float Boot { get; init; }

    /// <summary>The height from which up it lies over what is worn below, which is pressed to `Press` metres off the skin.</summary>
    public float Hem { get; init; } = NoLimit;
    /// <summary>Metres off the skin to which the garment presses what is worn below it.</summary>
    public float Press { get; init; }
    /// <summary>Metres from the skin to its outside, for the straps that lie on it.</summary>
    public float Thick { get; init; }

    /// <summary>A hat's rim: heights at the forehead, the temple, the ear and the neck. Hair above it lies flat.</summary>
    public Vector4? Rim { get; init; }

    /// <summary>Metres that a brim all round hangs below the rim: tails come out under it. 0: it has none.</summary>
    public float Brim { get; init; }

    /// <summary>The heights above which hair hides the head, from the forehead in even steps to the neck.</summary>
    public float[]? Hairline { get; init; }
    public const int HairlineSteps = 13;

    /// <summary>The skin that a face gives the body, and after it the colours that hair may have;
    /// silver hair gives its own to brows and beard.</summary>
    public Color? Skin { get; init; }
    public Color[]? Hair { get; init; }

    /// <summary>How much wider and taller than others who has this face or hair is.</summary>
    public Vector2 Build { get; init; } = Vector2.One;

    /// <summary>The node between a character and its hips that is stretched to that build.</summary>
    public const string Stature = "Stature";

    public static Garment? Of(string piece) => Assets.Get<Garment>("People/" + piece);

    /// <summary>A piece's main colour, known before it is sewn.</summary>
    public static Color? ColorOf(string piece)
    {
        if (Assets.Get<Dictionary<string, Color>>("People/Colors") is not { } colors) return null;
        return colors.TryGetValue(piece, out var color) ? color : null;
    }

    /// <summary>Gets a piece ready to be worn: it is sewn when that happens first.</summary>
    public static void Ready(SkinRenderer piece)
    {
        if (!piece.Mesh.Alive) piece.Mesh = Of(piece.Node.Name)?.Mesh;
    }

    public static float HairlineAt(float[] hairline, float degrees) => hairline[(int)MathF.Round(degrees / 180 * (hairline.Length - 1))];

    /// <summary>The height of a rim at an angle from the front.</summary>
    public static float RimAt(Vector4 rim, float degrees)
    {
        if (degrees < 52) return rim.X + (rim.Y - rim.X) * Maths.Smooth(degrees / 52);
        if (degrees < 84) return rim.Y + (rim.Z - rim.Y) * Maths.Smooth((degrees - 52) / 32);
        return rim.Z + (rim.W - rim.Z) * Maths.Smooth((degrees - 84) / 96);
    }
}
