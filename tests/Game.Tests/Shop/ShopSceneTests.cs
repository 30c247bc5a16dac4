/*
 * Tests the shop's scene and the parts that are built onto it while it runs: name boards, the
 * lengthening building, and wall and floor finishes. Each test opens the scene through OpenScene,
 * which stops the load just before the scene starts, so pieces can be created and driven by hand.
 * The host's clock moves only when a test waits, and disposing the helper ends the host.
 */
namespace Pennyway.Tests.InShop;

public class ShopSceneTests
{
    [Fact]
    public void The_scene_brings_every_name_that_code_looks_up()
    {
        using var shop = new OpenScene();
        Assert.Empty(Names.Missing());
        Assert.Equal(DecorCatalog.All.Select(item => item.Id).Order(), World.First<ShopDecor>()!.Pieces.Select(piece => piece.Id).Order());
        // A piece must lie inactive in the scene, or shops that never bought it would show it.
        Assert.All(World.First<ShopDecor>()!.Pieces, piece => Assert.False(piece.Root!.Active));
    }

    [Theory]                                                              // a name a player may type, and whether the sign painter knows its letters
    [InlineData("Mavi Kapı Dükkânı", true), InlineData("Işıl & Çiğdem'in 24'lüğü", true)]
    [InlineData("Żabka", false), InlineData("Лавка", false)]
    public void A_board_is_painted_by_hand_or_printed_but_never_both(string name, bool painted)
    {
        using var shop = new OpenScene();
        Assert.Same(painted ? shop.Catalog.Painted : shop.Catalog.Font, shop.Catalog.Signs(name));
    }

    [Theory]                                                              // the end asked for, the end built, pieces, street strips added
    [InlineData(10, 12.3f, 0, 0), InlineData(12.5f, 12.5f, 1, 0), InlineData(21.3f, 21.3f, 1, 1)]
    [InlineData(21.31f, 21.31f, 2, 1), InlineData(60, 60, 6, 1)]
    public void The_building_reaches_as_far_as_the_room(float end, float built, int pieces, int strips)
    {
        using var shop = new OpenScene();
        var tail = ShopTail.Create(World.First<ShopStyle>()!, shop.Catalog);
        tail.SetEnd(end, animate: false);
        Assert.Equal(built, tail.RoomEnd);
        Assert.Equal((pieces, pieces), (Count("TailFacade"), Count("TailStorey")));
        Assert.Equal(strips, Count(Names.Ground + "Repeat"));
        Assert.Equal(built - ShopTail.BaseRoomEnd, World.Find("RoomEnd")!.LocalPosition.X, 3);
        Assert.Empty(Faults.All);
    }

    [Fact]
    public void A_shrinking_shop_keeps_its_pieces_until_the_wall_has_passed()
    {
        using var shop = new OpenScene();
        var tail = ShopTail.Create(World.First<ShopStyle>()!, shop.Catalog);
        tail.SetEnd(25, animate: false);
        tail.SetEnd(13, animate: true);
        shop.Host.Wait(0.4f);
        // RoomEnd keeps its old value while the wall travels and changes together with the pieces,
        // so nothing is missing in front of a wall still on its way.
        Assert.Equal((25f, 2), (tail.RoomEnd, Count("TailFacade")));
        shop.Host.Wait(1.5f);
        Assert.Equal((13f, 1), (tail.RoomEnd, Count("TailFacade")));
    }

    [Fact]
    public void Finishes_are_painted_when_first_worn_and_kept()
    {
        using var shop = new OpenScene();
        var style = World.First<ShopStyle>()!;
        var built = new List<string>();
        Node Make(string name)
        {
            built.Add(name);
            return new(name, style.Node);
        }
        // The arguments are wall, floor and lower wall, where -1 means no lower wall. No builder
        // is set yet, so floor 4 cannot be made.
        style.Apply(0, 4, -1);
        Assert.Equal(0, style.Floor);                                     // nobody can lay it: the floor that is there stays

        ShopStyle.BuildMissing = (_, wall, index) => Make((wall ? "wall" : "floor") + index);
        style.BuildLower = (lower, wall, over) => Make($"lower{lower}/{wall}{over}");
        style.Apply(2, 4, 3);
        style.Apply(3, 4, -1);
        style.Apply(2, 0, 1);
        style.Apply(3, 0, 1);
        // The builder is static and would reach into later tests if it stayed set.
        ShopStyle.BuildMissing = null;
        // Walls and floors are built once per index, but a lower wall once per pair with the wall
        // above it: lower 1 is made for wall 2 and again for wall 3. Floor 4 is not repeated in
        // the second call.
        Assert.Equal(["floor4", "wall2", "lower3/2False", "wall3", "lower1/2False", "lower1/3False"], built);
        var shown = style.Node.Children.Where(child => built.Contains(child.Name) && child.Active);
        Assert.Equal(["wall3", "lower1/3False"], shown.Select(child => child.Name));
    }

    static int Count(string name)
    {
        var all = new List<MeshOwner>();
        World.Gather(all);
        var withMesh = all.Count(owner => owner.Node.Name.StartsWith(name, StringComparison.Ordinal));
        // A node of exactly this name that carries no mesh itself is missed by the search above,
        // so it is added here.
        return World.Find(name) is { } node && node.Get<MeshOwner>() == null ? withMesh + 1 : withMesh;
    }

    // The shop's scene, asleep: nobody works in it yet.
    sealed class OpenScene : IDisposable
    {
        public readonly HeadlessHost Host = new();
        public ShopCatalog Catalog => Assets.Get<ShopCatalog>("MarketCatalog")!;

        public OpenScene()
        {
            Contents.Register();
            var load = World.Load(Names.GameScene, alone: true)!;
            // Holding the load keeps the scene from starting by itself; 0.9 is as far as the test
            // waits for it to come.
            load.Hold = true;
            Assert.True(Host.Until(() => load.Progress >= 0.9f, 10));
        }

        public void Dispose() => Host.Dispose();
    }
}
