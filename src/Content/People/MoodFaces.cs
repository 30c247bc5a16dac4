/*
 * Registers three mood variants for each of ten faces, A1 to B5, and builds them from the looks in
 * MensFaces and WomensFaces. Name packs face and mood into the row number and Sew unpacks it by
 * position, so the two must change together.
 */
namespace Pennyway.Content.People;

/// <summary>What a neighbour's own face makes of something. Content is the one they always have.</summary>
static class MoodFaces
{
    static readonly Mood[] moods = [Mood.Delighted, Mood.Doubtful, Mood.Cross];

    /// <summary>
    /// Sew reads only the last character as the mood, so its value must stay a single digit.
    /// </summary>
    public static string Name(string face, Mood mood) => $"{face}m{(int)mood}";

    public static void Enter(string slot, int farTriangles)
    {
        foreach (char sex in "AB")
            for (int i = 1; i <= 5; i++)
                foreach (var mood in moods) Rack.Add(slot, farTriangles, Sew, Name($"{sex}{i}", mood));
    }

    static void Sew(Sculpt piece, Row row)
    {
        string own = row.Number[..2];
        bool woman = own[0] == 'B';
        var look = (woman ? WomensFaces.Looks : MensFaces.Looks)[own[1] - '1'];
        // Doubtful and cross get brows of at least 0.014: A5's 0.013 is raised, while delighted
        // keeps it.
        float fat = Max(look.BrowFat, 0.014f);
        var sober = look with { Eyes = "open", OpenMouth = false, BrowFat = fat };
        bool open = own != "A3";                                          // a moustache hides an open mouth
        look = (Mood)(row.Number[^1] - '0') switch
        {
            Mood.Delighted => look with { Eyes = "happy", OpenMouth = open, Smile = 0.034f, Smirk = 0, BrowTilt = -0.004f, Blush = 1.45f },
            Mood.Doubtful => sober with { Smile = -0.004f, Smirk = 0.02f, BrowTilt = -0.024f },
            _ => sober with { Smile = -0.03f, Smirk = 0, BrowTilt = 0.034f, Blush = 1.6f },
        };
        Heads.Make(piece, woman ? look with { Lashes = true } : look);
        if (own == "A3") Heads.Moustache(piece);
        if (own == "A4") Heads.Beard(piece);
    }
}
