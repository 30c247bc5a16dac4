namespace Pennyway;

/// <summary>What the pieces of one outfit tell each other: what covers what, how flat it lies below, and whose colours all take.
/// Heights are metres over the floor, on a body that stands in a T and isn't scaled yet.</summary>
struct Agreement()
{
    /// <summary>Metres that skin reaches under cloth.</summary>
    public const float Overlap = 0.02f;
    /// <summary>Metres over the floor above which stretched arms lie.</summary>
    public const float ArmsHeight = 0.78f;
    const float ShoulderX = 0.15f;                                        // metres
    const float TuckedWithin = 0.004f;                                    // metres: what lies so close goes into a skirt, but over trousers
    const float KneeHeight = 0.25f;                                       // metres over the floor
    const float RoomInLap = 0.013f;                                       // metres: so much room is left under a coat
    const float FlatHair = 0.010f;                                        // metres off the skin, under a hat

    /// <summary>Metres of arm that sleeves cover, from the shoulder.</summary>
    public float Sleeve { get; private set; }
    /// <summary>The height from which up legs lie hidden.</summary>
    public float Trouser { get; private set; } = Garment.NoLimit;
    /// <summary>The height from which up a top covers trousers.</summary>
    public float Cover { get; private set; } = Garment.NoLimit;
    /// <summary>The height at which a skirt or a long coat ends.</summary>
    public float Hangs { get; private set; } = Garment.NoLimit;
    /// <summary>The height at which an apron ends.</summary>
    public float Apron { get; private set; } = Garment.NoLimit;
    public float Boot { get; private set; }
    /// <summary>Metres from the skin to the outside of all, for straps.</summary>
    public float Thick { get; private set; }

    /// <summary>A hat's rim at four places, and the metres that its brim hangs below it: see `Garment`.</summary>
    public Vector4? Rim { get; private set; }
    public float Brim { get; private set; }

    /// <summary>How much wider and taller than others is whoever the outfit belongs to.</summary>
    public Vector2 Build { get; private set; } = Vector2.One;
    /// <summary>Whether there is a skirt that the heels of a full stride would come out of.</summary>
    public bool LongSkirt { get; private set; }

    /// <summary>How the outfit lies in the lap of somebody who sits.</summary>
    public Lap? Lap { get; private set; }

    float hem = Garment.NoLimit, press;
    float[]? hairline;
    Color? skin, hair;

    /// <summary>Lets each garment have its say.</summary>
    public static Agreement Among(List<SkinRenderer> pieces, Lap? lap)
    {
        var all = new Agreement { Lap = lap };
        Color[]? dyes = null;
        int dye = 0;
        var inSkirt = false;
        foreach (var piece in pieces)
        {
            if (piece.Node.Name == Uniformed.ApronName)
            {
                all.Apron = HemOf(piece.Mesh!.Bounds);
                all.LongSkirt |= all.Apron < KneeHeight;
            }
            if (Garment.Of(piece.Node.Name) is not { } garment) continue;
            all.Hear(garment);
            inSkirt |= !garment.Legs && Outfit.InGroup(piece.Node.Name, "Bottom");
            dyes = garment.Hair ?? dyes;                                  // hair comes after the face, so silver hair wins
            if (Outfit.InGroup(piece.Node.Name, "Hair")) dye = Haircuts.Dye(piece.Node.Name);
        }
        if (dyes is { Length: > 0 }) all.hair = dyes[dye % dyes.Length];
        if (lap is { } on && all.Hangs <= Garment.HipHeight) all.Sit(on, inSkirt);
        return all;
    }

    static float HemOf(Bounds cloth) => cloth.Center.Y - cloth.Size.Y / 2;

    void Hear(Garment garment)
    {
        Sleeve = MathF.Max(Sleeve, garment.Sleeve);
        Trouser = MathF.Min(Trouser, garment.Trouser);
        Cover = MathF.Min(Cover, garment.Cover);
        Hangs = MathF.Min(Hangs, garment.Hangs);
        Thick = MathF.Max(Thick, garment.Thick);
        Boot = MathF.Max(Boot, garment.Boot);
        if (garment.Press > 0) (hem, press) = (garment.Hem, garment.Press);
        Rim = garment.Rim ?? Rim;
        Brim = MathF.Max(Brim, garment.Brim);
        hairline = garment.Hairline ?? hairline;
        skin = garment.Skin ?? skin;
        Build *= garment.Build;
        LongSkirt |= !garment.Legs && garment.Trouser < KneeHeight;
    }

    void Sit(Lap on, bool inSkirt)
    {
        Trouser = on.Hides(Trouser);
        press = MathF.Min(press, RoomInLap);
        if (!inSkirt && Cover < Garment.NoLimit) Cover = on.Hides(Cover);
        else if (Cover > Garment.HipHeight) Cover = Garment.NoLimit;      // a skirt in the lap comes out under a tunic
    }

    // Cloth over skin and cloth -------------------------------------------------------------------------------------------

    /// <summary>Whether tops lie over this bottom: thin shirts go into a skirt, all others lie over it; trousers lie under any.</summary>
    public readonly bool TopOver(string bottom) => press > (Garment.Of(bottom) is { Legs: true } ? 0 : TuckedWithin);

    /// <summary>What hides a point of trousers: shorts under a dress, what is `over` a jumper's hem, legs in boots.</summary>
    public readonly Hidden OverTrousers(Vector3 p, float over) => p.Y <= Boot - Overlap ? Hidden.InBoots : Under(p.Y >= over);

    public readonly Hidden OverSkin(Vector3 p)
    {
        var along = MathF.Abs(p.X) - ShoulderX;
        if (p.Y > ArmsHeight && along > -0.01f) return Under(along <= Sleeve - Overlap);
        if (p.Y > 0.5f) return Hidden.No;
        var inBoots = Boot > Trouser ? Hidden.UnderCloth : Hidden.InBoots;
        return p.Y <= Boot - 2 * Overlap ? inBoots : Under(p.Y >= Trouser + Overlap);
    }

    public static Hidden Under(bool something) => something ? Hidden.UnderCloth : Hidden.No;

    /// <summary>How far trousers may stand off the skin: flat above a shirt's hem.</summary>
    public readonly float UnderShirt(Vector3 p, float sink) =>
        press + MathF.Max(0, hem - 0.015f - p.Y) - sink * Maths.Smooth((p.Y - hem) / 0.03f);

    // Hats and hair -------------------------------------------------------------------------------------------------------

    /// <summary>Whether something may hide the scalp.</summary>
    public readonly bool CoversHead => hairline != null || Rim != null;

    /// <summary>Whether skin lies below the hair and the hat.</summary>
    public readonly bool Bare(Vector3 p)
    {
        var degrees = Degrees(p);
        var underHair = hairline == null ? Garment.NoLimit : Garment.HairlineAt(hairline, degrees);
        var underHat = Rim == null ? Garment.NoLimit : Garment.RimAt(Rim.Value, degrees);
        return p.Y < MathF.Min(underHair, underHat) + Overlap;
    }

    /// <summary>Whether an ear is covered, whole or not at all: hair that lies flat under a hat would cut it to pieces.</summary>
    public readonly bool OverEar(float top) => top > 0 && hairline != null && Garment.HairlineAt(hairline, 90) < top;

    /// <summary>Whether hair grows so far above the rim that nobody sees it.</summary>
    public readonly bool Buried(Vector3 scalp) => scalp.Y > RimAt(scalp) + 0.03f;

    /// <summary>How far hair may stand off the head at a point of the scalp: flat above the rim, free a hand's breadth below it.
    /// `sink`: deeper where hats have few corners too.</summary>
    public readonly float UnderHat(Vector3 scalp, float sink)
    {
        float below = RimAt(scalp) - scalp.Y;
        return FlatHair + 0.06f * Maths.Smooth((below - 0.08f) / 0.2f) - sink * Maths.Smooth((0.040f - below) / 0.04f);
    }

    /// <summary>The height of the hat's rim there; asked only under a hat.</summary>
    public readonly float RimAt(Vector3 p) => Garment.RimAt(Rim!.Value, Degrees(p));

    static float Degrees(Vector3 scalp) => MathF.Abs(MathF.Atan2(scalp.X, scalp.Z - 0.025f)) * (180 / MathF.PI);

    // Colours -------------------------------------------------------------------------------------------------------------

    /// <summary>A point's colour with the face's skin on arms and legs, and one hair colour from brow to plait.</summary>
    public readonly Color Toned(in OpenMesh mesh, int i, bool isSkin)
    {
        var color = mesh.Colors[i];
        if (isSkin && skin is { } tone) return Times(color, tone, BodyColors.Skin);
        if (hair is { } strand && i < mesh.Uvs.Length && mesh.Uvs[i] == BodyColors.HairCell) return Times(color, strand, BodyColors.Hair);
        return color;
    }

    static Color Times(Color color, Color tone, Color authored)
    {
        Color to = tone.Linear(), from = authored.Linear();
        return new(color.R * to.R / from.R, color.G * to.G / from.G, color.B * to.B / from.B, color.A);
    }
}

/// <summary>What a point of the outfit lies under.</summary>
enum Hidden : byte { No, UnderCloth, InBoots }
