namespace Pennyway;

/// How many pieces of a kind the player owns for the flat.
public sealed class HomeOwned
{
    public string id = "";
    public int count;
}
