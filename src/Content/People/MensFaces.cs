/*
 * Registers five men's heads, A1 to A5, with Rack and builds each from its entry in Looks. Enter
 * hands over Sew along with the numbers; Sew turns the digit into an index. MoodFaces reads the
 * same table for its variants.
 */
namespace Pennyway.Content.People;

/// <summary>Five men. A face brings the skin and the hair colour of the whole body.</summary>
static class MensFaces
{
    /// <summary>
    /// Order counts: entry 0 is A1, and Sew adds the moustache and beard by number, so moving a
    /// look parts it from them.
    /// </summary>
    public static readonly FaceLook[] Looks =
    [
        new("EFB797", "553833", "3A2A2C", "C08A4E") { BrowFat = 0.014f, BodyWidth = 0.98f, BodyHeight = 1.05f }, // plain
        new("C08464", "3B2A2C", "6E4430", "A0673A") { BrowTilt = -0.006f, BrowFat = 0.019f, OpenMouth = true, BodyWidth = 0.91f, BodyHeight = 1.14f }, // thick brows
        new("E3A883", "4A3432", "8C4A2C", "25222C") { BrowTilt = 0.003f, BrowFat = 0.016f, LowMouth = 0.027f, Nose = 1.3f, EyeSize = 0.95f, BodyWidth = 1.19f, BodyHeight = 0.93f }, // moustache
        new("EFB797", "8A4B2E", "D0A05A", "4A332E") { Smirk = 0.01f, BrowFat = 0.018f, EyeSize = 0.95f, Iris = "5A8FA8", Nose = 1.15f, BodyWidth = 1.13f, BodyHeight = 1.09f }, // short beard
        new("F5C2A4", "B5623A", "E0B465", "6B4030") { Smirk = -0.014f, BrowTilt = -0.008f, BrowFat = 0.013f, Freckles = true, Blush = 1.2f, Iris = "5F8A62", BodyWidth = 0.9f, BodyHeight = 0.99f }, // freckles
    ];

    public static void Enter(string slot, int farTriangles) => Rack.Add(slot, farTriangles, Sew, "A1", "A2", "A3", "A4", "A5");

    static void Sew(Sculpt piece, Row row)
    {
        // For "A4", '4' - '1' gives 3, the fourth look.
        Heads.Make(piece, Looks[row.Number[1] - '1']);
        if (row.Number == "A3") Heads.Moustache(piece);
        if (row.Number == "A4") Heads.Beard(piece);
    }
}
