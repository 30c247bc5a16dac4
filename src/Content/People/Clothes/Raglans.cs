/*
 * Enters raglan shirts under a slot, and Sew builds one from a row's two colours, the second for
 * both the sleeves and the print.
 */
namespace Pennyway.Content.People;

/// Shirts whose sleeves have another colour than the trunk.
static class Raglans
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew,
        "12 milk tomato", "13 sun petrol", "14 oat leaf", "15 azure night", "70 milk leaf", "71 lavender night", "72 coral linen", "59 milk blue +number", "60 night amber +number");

    static void Sew(Sculpt p, Row row)
    {
        // The word number alone decides: row 59 gets sleeve 0.15 and a round print, row 12 gets
        // 0.21 and a star.
        bool team = row.Has("number");
        Tailor.Top(p, row[0], row[1], 0.455f, team ? 0.15f : 0.21f, 0.012f, 0.008f, arm: _ => row[1]);
        if (team) Tailor.Print(p, "round", row[1], 0.012f, size: 0.032f);
        else Tailor.Print(p, "star", row[1], 0.012f, size: 0.030f);
    }
}
