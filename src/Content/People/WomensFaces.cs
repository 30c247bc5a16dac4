namespace Pennyway.Content.People;

/// <summary>Five women. A face brings the skin and the hair colour of the whole body.</summary>
static class WomensFaces
{
    public static readonly FaceLook[] Looks =
    [
        new("F5C2A4", "8A4E36", "E3B568", "3C2B33") { Iris = "5F8A62", BodyWidth = 0.93f, BodyHeight = 1.03f }, // plain
        new("EFB797", "3F2E36", "8A4A30", "B86A3C") { Blush = 1.35f, OpenMouth = true, BodyWidth = 1.15f, BodyHeight = 0.89f }, // round cheeks
        new("F5C2A4", "C9793F", "EAC987", "7A3F34") { Smirk = 0.012f, Freckles = true, Iris = "4F8FBF", Blush = 1.15f, BodyWidth = 0.91f, BodyHeight = 0.94f }, // freckles
        new("EFB797", "6A4636", "332830", "C58A4C") { EyeSize = 0.95f, Smile = 0.028f, Blush = 1.25f, BodyWidth = 1.08f, BodyHeight = 0.96f }, // soft eyes
        new("9E6A50", "3A2A30", "6E3E32", "94583A") { Smile = 0.013f, BrowTilt = 0.004f, Mole = true, BodyWidth = 0.95f, BodyHeight = 1.1f }, // a mole
    ];

    public static void Enter(string slot, int farTriangles) => Rack.Add(slot, farTriangles, Sew, "B1", "B2", "B3", "B4", "B5");

    static void Sew(Sculpt piece, Row row) => Heads.Make(piece, Looks[row.Number[1] - '1'] with { Lashes = true });
}
