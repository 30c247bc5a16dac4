namespace Pennyway;

/// <summary>One piece of an outfit while it is joined to the others: which of its points they hide,
/// and where each comes to lie, flat under some and over the rest.</summary>
readonly ref struct JoinedPiece
{
    /// <summary>How many metres deeper covered pieces lie in the coarsest twin: its few corners would come out.</summary>
    public const float FarSink = 0.024f;

    const float AnkleHeight = 0.12f;                                      // metres over the floor: trousers that end so low hide ankles too
    const float ShareInCloth = 0.7f;                                      // of a leg or an arm that hides: a bent one would come through
    const float ArmHeight = 0.862f;                                       // metres over the floor: the middle of stretched arms
    const float WaistbandHeight = 0.48f;                                  // metres over the floor: from here up a top hides what it covers
    const float UnderHem = 0.12f;                                         // metres below an apron's hem: from there up trousers lie flatter
    const float Flank = 0.06f;                                            // metres behind a thigh's middle: so far an apron's corners reach
    const float StrideDepth = 0.006f;                                     // metres deeper lie thighs: a step would bring them out
    const float LeastFromRim = 0.05f;                                     // metres from its rim down to where a tail comes out
    static readonly Vector3 skull = new(0, 1.235f, 0.025f);

    readonly OpenMesh mesh;
    readonly Agreement agreed;
    readonly bool isSkin, isFace, isBottom, isBag;
    readonly bool underHat;                                               // hair
    readonly bool underTop;                                               // a bottom
    readonly bool hasLegs;                                                // trousers, not a skirt
    readonly bool foldsInLap;                                             // a skirt or a long coat, on somebody who sits
    readonly float sink;                                                  // metres deeper, in a coarse twin
    readonly float shareInLap;                                            // of a leg under a coat: coarse cloth cuts across its knee
    readonly float topHem;                                                // the height from which up a bottom is covered
    readonly float fromRim;                                               // metres from a hat's rim down to where its tails come out

    public JoinedPiece(in OpenMesh mesh, string name, in Agreement agreed, float sink)
    {
        this.mesh = mesh;
        (this.agreed, this.sink) = (agreed, sink);
        (isSkin, isFace) = (Outfit.InGroup(name, "Body"), Outfit.InGroup(name, "Face"));
        (isBottom, isBag) = (Outfit.InGroup(name, "Bottom"), Outfit.InGroup(name, "Bag"));
        underHat = agreed.Rim != null && Outfit.InGroup(name, "Hair");
        underTop = isBottom && agreed.TopOver(name);
        if (Garment.Of(name) is { } garment) (hasLegs, foldsInLap) = (garment.Legs, agreed.Lap != null && garment.Hangs < Garment.NoLimit);
        shareInLap = ShareInCloth - 0.6f * MathF.Pow(sink / FarSink, 2);
        topHem = agreed.Cover + Agreement.Overlap;
        if (underTop) topHem = MathF.Min(topHem, WaistbandHeight);
        fromRim = underHat && agreed.Brim > 0 ? MathF.Max(LeastFromRim, agreed.Brim + RiseOfTails()) : LeastFromRim;
    }

    // What the others hide -----------------------------------------------------------------------------------------------

    /// <summary>Whether others may hide any of it.</summary>
    public bool MayHide => isSkin || isBottom || underHat || isFace && agreed.CoversHead;

    /// <summary>What a point lies under.</summary>
    public Hidden Under(int i)
    {
        var p = mesh.Positions[i];
        if (isFace) return Agreement.Under(!agreed.Bare(p) || agreed.OverEar(Root(i)));
        if (underHat) return Agreement.Under(Root(i) == 0 && agreed.Buried(p - Stand(i)));
        return isBottom ? agreed.OverTrousers(p, topHem) : agreed.OverSkin(p);
    }

    // Where it lies ------------------------------------------------------------------------------------------------------

    /// <summary>Where a point comes to lie on somebody who stands. `side`: that of its leg, −1 or 1.</summary>
    public Vector3 Place(int i, Hidden hidden, int side)
    {
        var p = mesh.Positions[i];
        if (isFace) return hidden == Hidden.No ? p : UnderHair(p);
        if (underHat) return OutOfHat(FlatUnderHat(p, Stand(i)), Root(i));
        if (isSkin) return InCloth(p, hidden, side);
        if (isBag) return OnCloth(p, Stand(i));
        if (underTop) p = FlatUnderTop(p, Stand(i));
        return hasLegs ? Leg(p, hidden, side) : p;
    }

    /// <summary>Whether a point lies in the lap of somebody who sits.</summary>
    public bool InLap(Vector3 p) => foldsInLap && p.Y < Lap.WaistY;

    Vector3 UnderHair(Vector3 p) => p - Vector3.Normalize(p - skull) * (sink * (agreed.Rim == null ? 0.4f : 1) + 0.004f);

    Vector3 FlatUnderHat(Vector3 p, Vector3 stand)
    {
        var edge = Vector3.Dot(stand, p - skull) < 0;                     // tucked under the skin
        return Flat(p, stand, edge ? -stand.Length() : stand.Length(), agreed.UnderHat(p - stand, sink));
    }

    Vector3 FlatUnderTop(Vector3 p, Vector3 stand) =>
        Flat(p, stand, stand.Length(), agreed.UnderShirt(p, hasLegs ? sink + StrideDepth : sink));

    // What stood higher still lies over the rest.
    static Vector3 Flat(Vector3 p, Vector3 stand, float height, float most) =>
        height > most && height != 0 ? p - stand * (1 - (most + MathF.Min(0.006f, 0.15f * (height - most))) / height) : p;

    // Tails come out under the rim.
    Vector3 OutOfHat(Vector3 p, float root) => root > 0 ? p with { Y = p.Y - MathF.Max(0, root + fromRim - agreed.RimAt(p)) } : p;

    // An arm or a leg, thinner where it hides.
    Vector3 InCloth(Vector3 p, Hidden hidden, int side)
    {
        var hides = hidden != Hidden.No || agreed.Trouser < AnkleHeight && p.Y < agreed.Trouser + 2 * Agreement.Overlap;
        if (hides && p.Y < Garment.HipHeight) return Vector3.Lerp(Axis(p, side), p, ShareInCloth);
        var inSleeve = hidden == Hidden.UnderCloth && p.Y > Agreement.ArmsHeight;
        return inSleeve ? Vector3.Lerp(p with { Y = ArmHeight, Z = 0 }, p, ShareInCloth) : p;
    }

    // Of trousers: in a boot, under an apron, under what lies in the lap.
    Vector3 Leg(Vector3 p, Hidden hidden, int side)
    {
        if (agreed.Boot > 0 && p.Y < agreed.Boot + 0.12f) p = Within(0.046f + MathF.Max(0, p.Y - 0.09f) * 0.22f, p, side);
        if (p.Z > -Flank && p.Y > agreed.Apron - UnderHem) p = Within(UnderApron(p), p, side);
        var underCoat = agreed.Lap != null && hidden == Hidden.UnderCloth && p.Y < Garment.HipHeight;
        return underCoat ? Vector3.Lerp(Axis(p, side), p, shareInLap) : p;
    }

    // Before the thigh: however wide trousers are, a step doesn't bring them out of the apron.
    float UnderApron(Vector3 p) => 0.06f + 0.048f * p.Y + 0.3f * MathF.Max(0, agreed.Apron - p.Y) + MathF.Max(0, -p.Z / 2);

    // No further than so many metres from the middle of its leg.
    static Vector3 Within(float most, Vector3 p, int side)
    {
        var axis = Axis(p, side);
        var offAxis = Vector3.Distance(p, axis);
        return offAxis > most ? Vector3.Lerp(axis, p, most / offAxis) : p;
    }

    // The middle of its leg. Wide ones reach past the body's middle.
    static Vector3 Axis(Vector3 p, int side) => new(side * (0.085f + (0.45f - p.Y) * 0.018f), p.Y, 0.002f);

    Vector3 OnCloth(Vector3 p, Vector3 pressed)
    {
        var worn = OverShirt(p, pressed, agreed.Thick);
        return agreed.Lap?.Bag(worn, p) ?? worn;
    }

    // Straps are made for a coat: over a shirt they lie closer, all but what hangs on the back.
    // A quilted one pushes everything out, also what was `pressed` between arm and trunk.
    static Vector3 OverShirt(Vector3 p, Vector3 pressed, float thick)
    {
        const float coatThickness = 0.022f;                               // metres off the skin
        if (thick <= 0) return p;
        var outward = Vector3.Normalize(p with { Y = 0 });
        if (thick > coatThickness) return p + outward * (thick - coatThickness) + pressed;
        var share = MathF.Max(Maths.Smooth((p.Z - 0.06f) / 0.05f), Maths.Smooth((p.Y - 0.84f) / 0.05f));
        return p - outward * (share * (coatThickness - thick));
    }

    // What holds it and how it looks -------------------------------------------------------------------------------------

    /// <summary>How much of a bag hangs on the chair, and doesn't bend with the back any more; null: none.</summary>
    public float? OnChair => isBag && agreed.Lap is { BagOff: true } lap ? lap.Share : null;

    /// <summary>A point's colour: each takes its own along, so that nobody has to look it up pixel by pixel.</summary>
    public Color Painted(int i, Texture? palette)
    {
        var bare = isSkin || !isFace && i < mesh.Uvs.Length && mesh.Uvs[i] == BodyColors.SkinCell;
        var color = agreed.Toned(mesh, i, bare);
        if (palette == null || i >= mesh.Uvs.Length) return color;
        var paint = palette.At(mesh.Uvs[i]).Linear();
        return new(color.R * paint.R, color.G * paint.G, color.B * paint.B, color.A);
    }

    // How far a point stands off the skin: a piece's tangents hold it, and `Root` as their fourth number.
    Vector3 Stand(int i)
    {
        if (i >= mesh.Tangents.Length) return default;
        var off = mesh.Tangents[i];
        return new(off.X, off.Y, off.Z);
    }

    // The height at which a tail grows out of the head, or up to which an ear reaches; 0: all else.
    float Root(int i) => i < mesh.Tangents.Length ? mesh.Tangents[i].W : 0;

    // Metres that tails stand up above where they grow out.
    float RiseOfTails()
    {
        var most = 0f;
        for (var i = 0; i < mesh.Positions.Length; i++)
            if (Root(i) is > 0 and var root) most = MathF.Max(most, mesh.Positions[i].Y - root);
        return most;
    }
}
