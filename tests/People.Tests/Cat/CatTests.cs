/*
 * Tests what can be seen of the cat without the ShopCat that steers her: CatRig's poses and
 * CatCoats' painting. The constructor puts a copy of the Cat asset into the scene, and the tests
 * pose it with Snap, which acts at once, or Set, which blends over the following frames. The coat
 * tests compare the body's mesh, material and texture coordinates with the authored ones. The last
 * test needs a whole shop, as it concerns the neighbours' cat too.
 */
namespace Pennyway.Tests.InCat;

/// <summary>The shop cat's body: poses, coats, and that she stands still while the game does.</summary>
public class CatTests : InEmptyScene
{
    readonly Node cat;
    readonly CatRig rig;

    public CatTests()
    {
        cat = Assets.Get<Node>("Cat")!.Copy(World.Scene);
        cat.Active = true;
        rig = cat.Get<CatRig>()!;
    }

    [Fact]
    public void She_blends_into_a_pose_and_snaps_at_once()
    {
        rig.Snap(CatPose.Stand);
        float standing = rig.Bone(CatBone.Head).Position.Y;
        rig.Set(CatPose.Loaf);
        // A single frame may move her head by no more than 2 centimetres; after 1.5 seconds it has
        // to be over 4 centimetres lower.
        host.Step(1 / 30.0);
        Assert.InRange(rig.Bone(CatBone.Head).Position.Y, standing - 0.02f, standing + 0.02f);
        Wait(1.5f);
        Assert.True(rig.Bone(CatBone.Head).Position.Y < standing - 0.04f);
        // With time standing still, Snap must work all the same, and a second of waiting
        // afterwards must move nothing.
        Time.Scale = 0;
        rig.Snap(CatPose.Sit);
        float sitting = rig.Bone(CatBone.Head).Position.Y;
        Wait(1);
        Assert.Equal(sitting, rig.Bone(CatBone.Head).Position.Y, 5);
        Assert.True(sitting > standing);
    }

    /// <summary>On a counter her paws must stay on it, whatever she does.</summary>
    [Fact]
    public void Paws_stay_on_the_ground()
    {
        foreach (var pose in new[] { CatPose.Stand, CatPose.Sit, CatPose.Stretch, CatPose.LieStretch })
        {
            rig.Snap(pose);
            foreach (var paw in new[] { CatBone.PawFL, CatBone.PawFR, CatBone.PawBL, CatBone.PawBR })
                Assert.True(rig.Bone(paw).Position.Y > 0.02f);
        }
    }

    [Fact]
    public void A_jump_to_another_place_swings_neither_head_nor_tail()
    {
        Wait(1);
        var before = rig.Bone(CatBone.Tail4).LocalRotation;
        // Three metres and a turn of 150 degrees within one frame would fling the tail if it were
        // taken for movement; the last tail bone may turn by less than 8 degrees.
        cat.Position = new(3, 1, 0);
        cat.Rotation = Maths.Euler(0, 150, 0);
        host.Step(1 / 30.0);
        Assert.True(Maths.Degrees(before, rig.Bone(CatBone.Tail4).LocalRotation) < 8);
    }

    [Fact]
    public void Her_bow_makes_way_for_her_chin_when_she_looks_down()
    {
        const float room = 0.025f;                                        // metres: half its height, and a little air
        var catalog = Assets.Get<ShopCatalog>("MarketCatalog")!;
        // The bow is switched on in the catalog for the dressing alone and off right after it, so
        // that the catalog is not left changed.
        catalog.CatBow = true;
        ShopCat.DressAlike(rig, catalog);
        catalog.CatBow = false;
        var (bow, head) = (rig.Bone(CatBone.Neck).Child("Bow")!, rig.Bone(CatBone.Head));
        foreach (var nod in new[] { 0, 20, 35 })
        {
            rig.Snap(CatPose.Stand with { Head = nod });
            host.Step(1 / 30.0);
            var chin = Vector3.Transform(new(0, -0.045f, 0.1f), head.ToWorld);
            // Divided by her scale, the distance is in the measures of the model. The upper limit
            // keeps the bow from being pushed off her neck.
            Assert.InRange(Vector3.Distance(chin, bow.Position) / cat.WorldScale.X, room, 0.12f);
        }
    }

    [Fact]
    public void A_coat_is_put_on_once_and_taken_off_without_a_trace()
    {
        var body = rig.Body!;
        var (mesh, material, bounds) = (body.Mesh!, body.Materials[0], body.LocalBounds);
        CatCoats.Dress(body, 5);
        var (dressed, uvs) = (body.Mesh!, body.Mesh!.Uvs);
        Assert.NotSame(mesh, dressed);
        // The same coat again must not rebuild anything, which shows in the array of coordinates
        // being the same object.
        CatCoats.Dress(body, 5);
        Assert.Same(uvs, dressed.Uvs);
        // There is no coat 40, so she gets back the mesh, material and bounds she was made with.
        CatCoats.Dress(body, 40);
        Assert.Equal((mesh, material, bounds), (body.Mesh, body.Materials[0], body.LocalBounds));
        CatCoats.Dress(body, 6);
        CatCoats.Release(body);
        Assert.Same(mesh, body.Mesh);
        // The dressed mesh is gone only after another frame, so one is run before asking.
        host.Step(0.1);
        Assert.False(dressed.Alive);
        Assert.Null(CatCoats.Face(0));
    }

    /// <summary>Where the paint of each coat lies on its palette: a dark tail with a white tip, lids that follow the coat.</summary>
    [Fact]
    public void Tuxedo_has_white_socks_and_a_white_tip()
    {
        var body = rig.Body!;
        var authored = CatCoats.Canvas!();
        CatCoats.Dress(body, 5);
        var palette = CatCoats.Palette(5);
        // The palette is 48 pixels wide and 16 high, stored row by row: U 0.5 and V 0.25 lead to
        // row 4, column 24, and so to pixel 4 * 48 + 24 = 216.
        Color32 At(int vertex) => palette.Pixels![(int)(body.Mesh!.Uvs[vertex].Y * 16) * 48 + (int)(body.Mesh.Uvs[vertex].X * 48)];
        Color32 white = new(255, 255, 255, 255), dark = CatCoats.Hex("#48445A"), lids = CatCoats.Hex("#F1E6DC");
        // Weights holds the entries of all vertices in one row, BoneCounts how many belong to
        // each. With counts 1 and 2, the third vertex begins at entry 3. Its first entry names the
        // bone used here.
        for (int i = 0, weight = 0; i < authored.Positions.Length; weight += authored.BoneCounts[i++])
        {
            // The authored U tells which part was painted, in 16 columns: 0.65 * 16 = 10.4 is
            // column 10. It has to come from the authored mesh, because dressing moves the
            // coordinates.
            int column = (int)(authored.Uvs[i].X * 16);
            var bone = (CatBone)authored.Weights[weight].Bone;
            if (column == 2) Assert.Equal(white, At(i));
            if (column == 10) Assert.Equal(bone == CatBone.Tail4 ? white : dark, At(i));
            if (column == 8 && bone is CatBone.ShutL or CatBone.ShutR) Assert.Equal(lids, At(i));
        }
    }

    [Theory]
    [InlineData("classic", false)]
    [InlineData("ginger", true)]
    [InlineData("cream", true)]
    [InlineData("black", false)]
    public void The_cat_in_the_window_is_never_taken_for_the_shops_own(string coat, bool grey)
    {
        using var live = new LiveShop(LiveShop.SaveOf(5));
        live.Play();
        live.Director.CatCare.SetLook(CatCoats.All.ToList().FindIndex(one => one.Id == coat), "Pamuk");
        live.Wait(0.1f);
        var guest = World.First<NeighboursCat>()!;
        // Exactly one of the two bodies is shown: the grey one beside a ginger or cream cat, the
        // ginger one beside the others.
        Assert.Equal((!grey, grey), (guest.Ginger.Active, guest.Grey.Active));
    }
}
