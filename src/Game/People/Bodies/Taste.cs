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
        shorts = [.. Numbered("Bottom_", (2, 20), (22, 24), (47, 52))],
        hoodies = [.. Numbered("Top_", (26, 28), (30, 30), (32, 32), (61, 61))],
        bareArms = [.. Numbered("Top_", (1, 15), (37, 37), (45, 46), (50, 51), (56, 60), (67, 72))],
        warm =
        [
            .. Numbered("Top_", (20, 23), (25, 25), (34, 34), (36, 36), (40, 40), (75, 76)),
            .. Numbered("Headgear_", (7, 7), (11, 11), (43, 43)),
        ],
        sunHats = [.. Numbered("Headgear_", (14, 14), (16, 16), (27, 27), (44, 44))],
        forWomen = [.. Numbered("Top_", (17, 17), (29, 29)), .. Numbered("Shoes_", (31, 34), (37, 37), (44, 44))];     // tunics, ballerinas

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
        var disguised = child || hair == "Hair_31" || hat && hair == "Hair_2";      // with long hair, or on a child
        if (bearded && disguised) faults++;
        if (face == Keeper.Face && hair == Keeper.Plait) faults++;        // there is one of her
        if (womens > 0 && face.StartsWith("Face_A", StringComparison.Ordinal)) faults++;
        if (old && (hoodies.Contains(top) || !dress && shorts.Contains(bottom))) faults++;
        if (woolly && (bareArms.Contains(top) || shorts.Contains(bottom))) faults++;                 // a bobble hat over a T-shirt
        if (top == "Top_40" && shorts.Contains(bottom)) faults++;         // bare legs under a long coat
        if (Near(top, face, SkinApart) || !dress && Near(bottom, face, SkinApart)) faults++;
        if (!dress && Near(top, bottom, ClothesApart)) faults++;
        return faults * FaultWeight;
    }

    static bool Near(string one, string other, float most) =>
        Lookalikes.AlikeColors(Garment.ColorOf(one), Garment.ColorOf(other), most);

    static IEnumerable<string> Numbered(string slot, params (int Low, int High)[] spans)
    {
        foreach (var (low, high) in spans) for (int i = low; i <= high; i++) yield return slot + i;
    }
}
