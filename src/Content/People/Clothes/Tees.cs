/*
 * Enters T-shirts and sews each with either a band round the chest or a printed picture, never
 * both.
 */
namespace Pennyway.Content.People;

/// T-shirts with a picture on the chest.
static class Tees
{
    public static void Enter(string slot, int most) => Rack.Add(slot, most, Sew,
        "1 azure milk print=star", "2 leaf sun print=sun", "4 coral milk print=heart", "5 sun blue print=star", "6 petrol butter print=sun", "7 milk foam print=heart",
        "8 mauve linen print=heart", "67 honey milk print=sun", "68 candy berry print=star", "69 pine butter print=heart", "56 blue milk +band", "57 tomato milk +band", "58 foam night +band");

    static void Sew(Sculpt p, Row row)
    {
        bool sporty = row.Has("band");
        Tailor.Top(p, row[0], row[1], 0.455f, 0.135f, 0.012f, 0.010f, paint: sporty ? (i, _) => i == 3 ? row[1] : null : null, arm: i => i == 1 ? row[1] : null);
        // A row without band must name a print, as the ! only silences the compiler and supplies
        // no picture.
        if (!sporty) Tailor.Print(p, row.Word("print")!, row[1], 0.012f);
    }
}
