namespace Pennyway.Content;

/// <summary>What every part of the shop's scene is built with. `Shop` holds the whole shop;
/// `Room` hangs below, with all that grows along with it.</summary>
sealed record ScenePlot(ShopCatalog Catalog, RoomSheet Sheet, Node Shop, Node Room)
{
    public Surface Toon { get; } = new(Catalog.Toon);
}

/// <summary>One part of the shop's scene.</summary>
abstract class ScenePart(ScenePlot plot)
{
    protected const float LeftX = ShopStyle.RoomLeft;
    protected const float RightX = ShopStyle.RoomEnd;
    protected const float FrontZ = ShopStyle.RoomFront;
    protected const float FrontFrom = ShopStyle.FrontStart;
    protected const float DoorFrom = -2.7f;
    protected const float DoorTo = -1.2f;
    protected const float FrontTo = ShopStyle.FrontEnd;
    /// <summary>As far as the shop can ever grow, in metres; the end wall hides the rest.</summary>
    protected const float LongestShop = 126;

    /// <summary>The direction in which the left wall is lit. It would face away from the light:
    /// so it takes half of what the back wall gets, and stays friendly.</summary>
    protected static readonly Vector3 SideLight = Vector3.Normalize(new(0.3f, 0, -1));

    protected ScenePlot Plot => plot;

    protected readonly ShopCatalog catalog = plot.Catalog;
    protected readonly RoomSheet sheet = plot.Sheet;
    protected readonly Surface toon = plot.Toon;
    protected readonly Node shop = plot.Shop, room = plot.Room;

    protected static void SideWall(Geo g, float x, float low, float high, float near, float far) =>
        g.SidePane(near, far, low, high, x, 1, SideLight);

    /// <summary>Adds a thing of its own that sways about `pivot`.</summary>
    protected Node Alive(string name, Vector3 pivot, Sways how, Action<Geo> build, Node? under = null)
    {
        var node = new Node(name, under ?? room) { Position = pivot };
        var g = new Geo { Skin = toon };
        build(g);
        g.BakeOn(node);
        node.Add(how);
        return node;
    }
}
