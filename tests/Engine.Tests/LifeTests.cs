/// <summary>
/// Asks a null node for Alive and IfAlive, which must answer false and null instead of throwing.
/// </summary>
public class LifeTests
{
    [Fact]
    public void Nothing_is_not_alive()
    {
        Node? node = null;
        Assert.False(node.Alive);
        Assert.Null(node.IfAlive);
        if (node.Alive) node.Active = true;
    }
}
