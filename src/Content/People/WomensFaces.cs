namespace Pennyway.Content.People;

/// Five women. A face brings the skin and the hair colour of the whole body.
static class WomensFaces
{
    static readonly FaceLook[] looks =
    [
        new("F5C2A4", "8A4E36") { Iris = "5F8A62", Wide = 0.97f, Tall = 1 },                                                        // plain
        new("EFB797", "3F2E36") { Blush = 1.35f, Mouth = "open", Wide = 1.07f, Tall = 0.90f },                                          // round cheeks
        new("F5C2A4", "C9793F") { Freckles = true, Iris = "4F8FBF", Blush = 1.15f, Wide = 0.95f, Tall = 0.94f },                        // freckles
        new("EFB797", "6A4636") { Eyes = "happy", Blush = 1.25f, Wide = 1.03f, Tall = 0.97f },                                          // soft eyes
        new("9E6A50", "3A2A30") { Mole = true, Tall = 1.07f },                                                            // a mole
    ];

    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew, "B1", "B2", "B3", "B4", "B5");

    static void Sew(Sculpt p, Row row) => Heads.Make(p, looks[row.Number[1] - '1'] with { Lashes = true });
}
