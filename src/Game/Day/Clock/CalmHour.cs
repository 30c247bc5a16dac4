namespace Pennyway;

/// <summary>Draws hours for what wants the player's hands, so that it doesn't all come at once.</summary>
static class CalmHour
{
    /// <summary>How long before and after something planned nothing else should begin.</summary>
    public const float Breath = 0.05f;                                    // of the opening hours

    const int MostDraws = 20;

    /// <summary>Draws a share of the opening hours around which nothing else is planned; if there seems to be none, the first drawn holds.</summary>
    public static float Draw(FeatureList features, Dice dice, float from, float until)
    {
        var first = dice.Range(from, until);
        var at = first;
        for (var draw = 1; draw < MostDraws && features.Plan(at); draw++) at = dice.Range(from, until);
        return features.Plan(at) ? first : at;
    }
}
