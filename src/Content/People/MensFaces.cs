namespace Pennyway.Content.People;

/// Five men. A face brings the skin and the hair colour of the whole body.
static class MensFaces
{
    static readonly FaceLook[] looks =
    [
        new("EFB797", "553833") { BrowFat = 0.014f, Tall = 1.03f },                                                       // plain
        new("C08464", "3B2A2C") { BrowFat = 0.019f, Mouth = "open", Wide = 0.97f, Tall = 1.12f },                                       // thick brows
        new("E3A883", "4A3432") { BrowFat = 0.016f, Mouth = "none", Nose = 1.3f, EyeSize = 0.95f, Wide = 1.10f, Tall = 0.95f },         // moustache
        new("EFB797", "8A4B2E") { BrowFat = 0.018f, EyeSize = 0.95f, Iris = "5A8FA8", Nose = 1.15f, Wide = 1.10f, Tall = 1.07f },       // short beard
        new("F5C2A4", "B5623A") { BrowFat = 0.013f, Freckles = true, Blush = 1.2f, Iris = "5F8A62", Wide = 0.95f, Tall = 0.98f },       // freckles
    ];

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "A1", "A2", "A3", "A4", "A5");

    static void Sew(Sculpt p, Row row)
    {
        Heads.Make(p, looks[row.Number[1] - '1']);
        if (row.Number == "A3") Heads.Moustache(p);
        if (row.Number == "A4") Heads.Beard(p);
    }
}
