/*
 * Draws the cat's face from a coat, which holds the colours and a delegate for the markings. A
 * coat name is looked up in the table, and Face then adds ears, head, markings, muzzle, eyes and
 * nose in that order. The same lookup gives the colours for her back, and the bare silhouette is
 * offered to code that needs an outline, such as the game icon.
 */
using SkiaSharp;
using static Pennyway.Content.Form;

namespace Pennyway.Content;

/// <summary>The shop cat's portrait in each of her coats; the classic coat is the catalogue's "cat".</summary>
static class CatFaces
{
    // Ears from left to right. `Iris`: a ring around the pupil, for dark furs that would swallow the eyes.
    sealed record Coat(string Fur, string LeftEar, string RightEar, string Muzzle, Action<Sticker> Marks, string Eyes = "4A3540",
        string? Iris = null, string Nose = "F0788A");

    const string Amber = "FFD35C";

    /// <summary>
    /// A property, not a field: each use builds a new path, so one caller may change or dispose its
    /// copy without harming the next.
    /// </summary>
    static SKPath Head => Oval(50, 59, 46, 37);

    static readonly Coat classic =
        new("FBE3C2", "D9A878", "D9A878", "FFFDF7", pen => pen.Flat(Line(6, $"M50 25V36M38 27V34M62 27V34"), "D9A878"));

    /// <summary>
    /// The classic coat is not in this table, so All makes no "cat_face_classic" picture.
    /// </summary>
    static readonly Dictionary<string, Coat> coats = new()
    {
        ["ginger"] = Tabby("F2A35B", "D9783A", "FFF4E6"),
        ["grey"] = Tabby("BCC1CB", "7F8696", "F7F7FA"),
        ["brown"] = Tabby("C79D6E", "7E5638", "F6E8D2"),
        ["cream"] = Tabby("F6D2A2", "DDA86C", "FFF7EC"),
        ["black"] = Solid("5A5468", "635D72", "241C20", Amber, "F4A3B5"),
        ["blue"] = Solid("8C97AB", "AAB3C5", "2F6B4E", "BFE8C8"),
        ["snow"] = Solid("FBF6FA", "FFFFFF", "3D8FD1", null, "FF9FB4"),
        ["tuxedo"] = new("524E66", "48445A", "48445A", "FFFFFF", pen => pen.Flat(Svg($"M50 30C54 48 60 58 76 70C80 86 64 95 50 95C36 95 20 86 24 70C40 58 46 48 50 30Z"), "FFFFFF"), "241C20", Amber),
        ["calico"] = new("FFFCF6", "F0A157", "4B4555", "FFFFFF",
            pen => pen.Patch(Oval(22, 40, 26, 24), "F0A157").Patch(Oval(84, 36, 24, 22), "5A5466").Patch(Oval(92, 80, 15, 12), "F0A157")),
        ["siamese"] = new("F4EADF", "6B4D3E", "6B4D3E", "8A6655",
            pen => pen.Patch(Oval(50, 70, 31, 26), "A88470").Patch(Oval(50, 74, 25, 20), "8A6655"), "3D6CB5", "BFE0FF", "4A3540"),
        ["tortie"] = new("54495A", "E39345", "463E4C", "F2B36A", pen => pen.Patch(Oval(20, 50, 24, 27), "E39345").Patch(Oval(66, 30, 13, 9), "B5673A").Patch(Oval(84, 78, 16, 13), "8E4E31"), "241C20", Amber),
        ["spotted"] = new("ECBB74", "C98F4E", "C98F4E", "FFF3E2", pen => pen.Flat(Join(Oval(50, 31, 5), Oval(36, 36, 4), Oval(64, 36, 4), Oval(50, 43, 3.5f)), "7E4E2C") .Flat(Join(Oval(13, 56, 3.4f), Oval(87, 56, 3.4f), Oval(17, 82, 3), Oval(83, 82, 3)), "7E4E2C")),
    };

    public static IEnumerable<Picture> All => coats.Select(coat => Sticker.Of("cat_face_" + coat.Key, pen => pen.Face(coat.Value)));

    public static Sticker Cat(this Sticker pen, string coat = "") => pen.Face(Of(coat));

    /// <summary>The colours of her back and of its stripes.</summary>
    public static (string Fur, string Stripes) Back(string coat) => (Of(coat).Fur, Of(coat).RightEar);

    /// <summary>
    /// Repeats the ear and head numbers of Face, so change both together. It must stay a new path
    /// on each call, because GameIcon transforms and disposes the one it gets.
    /// </summary>
    public static SKPath Outline => Join(Head, Corners(8, 9, 56, 12, 2, 48, 26), Corners(8, 91, 56, 88, 2, 52, 26));

    /// <summary>
    /// Any name the table lacks, such as "" or "classic", gives the classic coat; null throws.
    /// </summary>
    static Coat Of(string coat) => coats.GetValueOrDefault(coat, classic);

    static Sticker Face(this Sticker pen, Coat coat)
    {
        // The head comes after the ears to cover their lower ends, and before the markings, which
        // lie on it.
        pen.Body(Corners(8, 9, 56, 12, 2, 48, 26), coat.LeftEar).Body(Corners(8, 91, 56, 88, 2, 52, 26), coat.RightEar)
            .Flat(Corners(4, 18, 34, 19, 15, 34, 26), "F7A3A3").Flat(Corners(4, 82, 34, 81, 15, 66, 26), "F7A3A3").Body(Head, coat.Fur);
        coat.Marks(pen);
        // Comes after the markings, so it covers whatever part of them reaches the mouth.
        pen.Flat(Oval(50, 74, 19, 13), coat.Muzzle);
        foreach (int x in (int[])[30, 70])
        {
            // The iris goes under the eye and is larger, 8.5 × 10.5 against 6 × 8.5, so a ring of
            // it stays visible.
            if (coat.Iris is { } iris) pen.Flat(Oval(x, 59, 8.5f, 10.5f), iris);
            pen.Flat(Oval(x, 59, 6, 8.5f), coat.Eyes).Flat(Oval(x - 2, 56, 2.2f), "FFFFFF");
        }
        return pen.Flat(Corners(2.5f, 44, 66, 56, 66, 50, 73), coat.Nose).Flat(Oval(17, 71, 6, 4), "F9AFA0", 0.8f)
            .Flat(Oval(83, 71, 6, 4), "F9AFA0", 0.8f);
    }

    /// <summary>
    /// The stripe colour doubles as the colour of both ears, which is why Back can read the stripes
    /// from RightEar.
    /// </summary>
    static Coat Tabby(string fur, string stripe, string muzzle) => new(fur, stripe, stripe, muzzle,
        pen => pen.Flat(Line(6, $"M50 25V37M38 27V35M62 27V35"), stripe)
            .Flat(Line(4.5f, $"M8 62L16 63M9 72L16 70M92 62L84 63M91 72L84 70"), stripe));

    /// <summary>
    /// Both ears take the fur colour, so Back returns the same colour twice and stripes on her back
    /// do not stand out.
    /// </summary>
    static Coat Solid(string fur, string muzzle, string eyes, string? iris, string nose = "F0788A") =>
        new(fur, fur, fur, muzzle, _ => { }, eyes, iris, nose);

    // A patch of fur, cut to the head.
    static Sticker Patch(this Sticker pen, SKPath form, string hex) => pen.Flat(form.Op(Head, SKPathOp.Intersect)!, hex);
}
