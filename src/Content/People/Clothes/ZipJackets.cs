/*
 * Enters zip jackets and sews them in two kinds. Both get a top without a collar and then a high
 * one in the trim colour, but down jackets stop there, while the others go on to zip and pockets.
 */
namespace Pennyway.Content.People;

/// Jackets with a zip, a high collar and two pockets; two are filled with down.
static class ZipJackets
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew,
        "31 blue sun", "34 night milk +down", "35 brick linen", "36 foam coal +down", "62 leaf milk +sport", "63 azure tomato +sport");

    static void Sew(Sculpt p, Row row)
    {
        const float off = 0.020f;
        bool sport = row.Has("sport"), down = row.Has("down");
        if (down) Tailor.Top(p, row[0], row[0], 0.43f, 0.328f, 0.014f, rows: [0.50f, 0.52f, 0.538f, 0.588f, 0.608f, 0.626f, 0.676f, 0.696f, 0.714f, 0.764f, 0.784f, 0.805f], quilt: 0.016f, collar: false);
        else Tailor.Top(p, row[0], row[0], 0.44f, 0.328f, off, rows: [0.58f, 0.70f, 0.76f, 0.83f], paint: (i, _) => sport && i == 3 ? row[1] : null, arm: i => sport && i is 1 or 2 or 5 ? row[1] : null, collar: false);
        // Quilted cloth needs its collar further out, at 0.026 instead of 0.020.
        Tailor.Collar(p, row[1], down ? 0.026f : off, 0.972f);
        if (down) return;
        p.Bones = Figure.Trunk;
        p.Ink = row[1];
        p.Stroke(Figure.Front, off + 0.004f, _ => 0.0065f, new(0, 0.47f), new(0, 0.56f), new(0, 0.66f), new(0, 0.76f), new(0, 0.86f), new(0, 0.92f));
        foreach (int side in Figure.Sides) Tailor.Patch(p, side * 0.092f, 0.565f, 0.032f, 0.008f, off + 0.003f, row[1]);
    }
}
