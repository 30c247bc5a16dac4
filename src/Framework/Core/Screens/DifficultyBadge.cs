/*
 * Builds the badge under a level's panel and fills it in; Create returns the node and label that a
 * screen later hands to Show.
 */
namespace Tarn;

/// <summary>Tells of a hard level; hidden on a normal one.</summary>
static class DifficultyBadge
{
    public static void Show(Node? badge, Label? label, LevelData? level)
    {
        // No level counts as Normal: the badge goes off, and the level.hard text written below
        // stays hidden with it.
        var difficulty = level?.Difficulty ?? LevelDifficulty.Normal;
        if (badge.Alive) badge.Active = difficulty != LevelDifficulty.Normal;
        if (label.Alive) label.Text = Loc.Get(difficulty == LevelDifficulty.VeryHard ? "level.very_hard" : "level.hard");
    }

    public static (Node Badge, Label Label) Create(Node parent)
    {
        var badge = ScreenKit.Panel("DifficultyBadge", parent, ScreenKit.Coral).Pin(new(0.5f, 0), new(0, -46), new(220, 52));
        return (badge.Node, ScreenKit.Text("Label", badge.Node, 30, Color.White).Fill(16, 16, 4, 4));
    }
}
