namespace Pennyway;

/// When the shop's advisor last spoke of something, and what the advice was.
public sealed class AdviceSave
{
    public string about = "";
    public string goal = "";
    public int day;
    public int inARow = 1;                                                // days until then on which it was about that
    public bool offered;                                                  // the player had time to take it up on that morning, and money
    public float said;                                                    // seconds on that day, while shoppers were in
}
