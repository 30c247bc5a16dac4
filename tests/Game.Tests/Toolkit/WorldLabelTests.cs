/*
 * Checks three helpers for small flat pictures in the world: the stretched plate of WorldPill, the
 * Billboard that turns with the camera, and SpriteBatch, which draws many sprites through one
 * renderer. Changes to a batch reach its renderer with Apply.
 */
namespace Pennyway.Tests.InToolkit;

/// <summary>Plates, billboards and flocks of small sprites.</summary>
public class WorldLabelTests
{
    static Sprite Rounded(float border) => new(new Texture(64, 64), new(0, 0, 64, 64), new(0.5f), 100, new(border));

    [Fact]
    public void A_plate_is_never_smaller_than_its_corners_and_shares_its_sprite()
    {
        using var host = new HeadlessHost();
        var rounded = Rounded(24);
        var back = WorldPill.AddBack(new Node("Tag"), rounded, Palette.Cream, new(0.1f, 0.5f), 0.08f, 3);
        // Two corners of 0.08 need a width of 0.16, so 0.1 is raised to that; the height of 0.5
        // has room and stays.
        Assert.Equal(new Vector2(0.16f, 0.5f), back.Size);
        // The 24 pixel border must cover 0.08 units, which takes 300 pixels per unit.
        Assert.Equal(0.08f, 24 / back.Sprite!.PixelsPerUnit, 5);
        // Nearly equal corner sizes share one sprite, so rounding noise does not make new ones;
        // 0.00002 more is already another size.
        Assert.Same(back.Sprite, WorldPill.Sliced(rounded, 0.0800001f));
        Assert.NotSame(back.Sprite, WorldPill.Sliced(rounded, 0.08002f));
        Assert.Null(WorldPill.Sliced(null, 1));
    }

    [Fact]
    public void A_billboard_stays_parallel_to_the_picture_under_a_turned_parent()
    {
        using var host = new HeadlessHost();
        var camera = new Node("Camera") { Rotation = Maths.Euler(12, 30, 0) };
        camera.Add(new Camera { IsMain = true });
        var tag = new Node("Tag", new Node("Shelf") { Rotation = Maths.Euler(0, 120, 40) });
        tag.Add(new Billboard());
        host.Step(0.1);
        // A rotation and its negated quaternion are the same turn, hence the absolute value.
        Assert.True(MathF.Abs(Quaternion.Dot(camera.Rotation, tag.Rotation)) > 0.9999f);
    }

    [Fact]
    public void A_flock_of_sprites_shows_only_what_is_placed()
    {
        using var host = new HeadlessHost();
        var flock = SpriteBatch.Create("Stars", new Node("Sky"), Rounded(0), 60, 2)!;
        var view = flock.Node.Get<MeshRenderer>()!;
        flock.Apply();
        Assert.False(view.Enabled);

        flock.SetSprite(7, new(5, 1, 0), Vector3.UnitX, Vector3.UnitY, Color.White);
        flock.SetSprite(8, new(90, 1, 0), Vector3.UnitX, Vector3.UnitY, Color.White);
        flock.Hide(8);
        flock.Apply();
        Assert.True(view.Enabled);
        // 64 pixels at 100 per unit are 0.64 wide. Were the hidden sprite at 90 counted, the
        // center would move far from 5.
        Assert.Equal((5f, 0.64f), (view.Bounds.Center.X, MathF.Round(view.Bounds.Size.X, 3)));

        flock.Hide(7);
        flock.Apply();
        Assert.False(view.Enabled);
        Assert.Null(SpriteBatch.Create("Stars", flock.Node, null, 60, 2));
    }
}
