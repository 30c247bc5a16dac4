namespace Pennyway;

/// <summary>Draws hours for what wants the player's hands, so that it doesn't all come at once.</summary>
static class CalmHour
{
    /// <summary>How much air there should be between two things.</summary>
    public const float Air = 0.08f;                                       // of the opening hours

    const float AirStep = 0.01f;
    const int Draws = 20;

    /// <summary>Draws a share of the opening hours around which nothing else is planned, or as little as the range allows.</summary>
    public static float Draw(FeatureList features, Dice dice, float from, float until)
    {
        var (best, air) = (dice.Range(from, until), 0f);
        var at = best;
        for (var draw = 0; draw < Draws && air < Air; draw++, at = dice.Range(from, until))
            while (air < Air && !features.Plan(at, air)) (best, air) = (at, air + AirStep);
        return best;
    }
}
