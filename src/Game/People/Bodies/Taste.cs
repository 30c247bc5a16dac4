namespace Pennyway;

/// <summary>What nobody would leave the house in, though every piece of it is fine.</summary>
static class Taste
{
    /// <summary>What a fault in an outfit weighs: worse than being like all neighbours.</summary>
    public const int FaultWeight = 100_000;
    // Nearer than this on the colour cube
    const float SkinApart = 0.185f;
    const float ClothesApart = 0.12f;

    static readonly HashSet<string>
        shorts = [.. Clothes.Called("KneeShorts", "CargoShorts", "ShortShorts")],
        hoodies = [.. Clothes.Called("Hoodies")],
        bareArms = [.. Clothes.Called("Tees", "PocketTees", "Raglans", "Polos", "Dresses")],
        warm = [.. Clothes.Called("RollNecks", "Beanies", "down", "long")],
        longCoats = [.. Clothes.Called("long")],
        sunHats = [.. Clothes.Called("StrawHats")],
        forWomen = [.. Clothes.Called("tunic", "Ballerinas")];

    /// <summary>How many faults a look has that nobody would leave the house with.</summary>
    public static int Faults(List<string> look, bool child, TimeOfYear season = TimeOfYear.Spring, bool rain = false)
    {
        string face = "", hair = "", top = "", bottom = "";
        bool old = Haircuts.Old(look), hat = false, woolly = false;
        int faults = 0, womens = 0;
        foreach (string piece in look)
        {
            if (forWomen.Contains(piece)) womens++;
            if (season == TimeOfYear.Winter && (shorts.Contains(piece) || bareArms.Contains(piece) || sunHats.Contains(piece))) faults++;
            if (season == TimeOfYear.Summer && warm.Contains(piece) || rain && sunHats.Contains(piece)) faults++;
            if (piece.StartsWith("Face_", StringComparison.Ordinal)) face = piece;
            else if (piece.StartsWith("Hair_", StringComparison.Ordinal)) hair = piece;
            else if (piece.StartsWith("Headgear_", StringComparison.Ordinal)) (hat, woolly) = (true, warm.Contains(piece));
            else if (piece.StartsWith("Top_", StringComparison.Ordinal)) top = piece;
            else if (piece.StartsWith("Bottom_", StringComparison.Ordinal)) bottom = piece;
        }
        bool dress = Wardrobe.IsDress(top), bearded = face is "Face_A3" or "Face_A4";
        var disguised = child || hair == Haircuts.Curtains || hat && hair == Haircuts.Curls; // with long hair, or on a child
        if (bearded && disguised) faults++;
        if (face == Keeper.Face && hair == Keeper.Plait) faults++;        // there is one of her
        if (womens > 0 && face.StartsWith("Face_A", StringComparison.Ordinal)) faults++;
        if (old && (hoodies.Contains(top) || !dress && shorts.Contains(bottom))) faults++;
        if (woolly && (bareArms.Contains(top) || shorts.Contains(bottom))) faults++;                 // a bobble hat over a T-shirt
        if (longCoats.Contains(top) && shorts.Contains(bottom)) faults++; // bare legs under a long coat
        if (Near(top, face, SkinApart) || !dress && Near(bottom, face, SkinApart)) faults++;
        if (!dress && Near(top, bottom, ClothesApart)) faults++;
        return faults * FaultWeight;
    }

    static bool Near(string one, string other, float most) =>
        Lookalikes.AlikeColors(Garment.ColorOf(one), Garment.ColorOf(other), most);
}
