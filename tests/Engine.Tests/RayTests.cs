/// <summary>
/// Sends rays along z through boxes and checks which are met, in what order and at what distance.
/// Between the rays boxes are moved or switched off without any step of the host, so the answers
/// must follow the tree as it stands at the call.
/// </summary>
public sealed class RayTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Rays_meet_boxes_where_they_stand_now()
    {
        var parent = new Node("P") { Scale = new(2) };
        var far = new Node("Far", parent) { LocalPosition = new(0, 0, 5) }.Add(new BoxCollider());
        var near = new Node("Near") { Position = new(0, 0, 4), Rotation = Maths.Euler(0, 45, 0) }.Add(new BoxCollider { Trigger = true });
        // Stands nearest to the start, but its layer must keep it out of the hits.
        new Node("Unseen") { Position = new(0, 0, 2), Layer = HitLayers.NoRays }.Add(new BoxCollider());
        // The direction is 7 long, yet distances are measured in world units, not in multiples of
        // it.
        var ray = new Ray(default, new(0, 0, 7));

        var hits = new List<RayHit>();
        Rays.All(ray, 100, hits);
        Assert.Equal([near, far], hits.Select(hit => hit.Box));
        // Turned by 45 degrees, the unit box points a corner at the ray, √0.5 before its middle at
        // 4, so about 3.29. That is also why a ray of length 3 misses.
        Assert.Equal(4 - MathF.Sqrt(0.5f), hits[0].Distance, 4);
        // The parent's scale puts the far box at z = 10 with side 2, so its front is at 9.
        Assert.Equal(9, hits[1].Point.Z, 4);
        Assert.False(Rays.First(ray, 3, out _));
        Assert.True(Rays.First(ray, 100, out var hit, triggers: false));
        Assert.Same(far, hit.Box);

        parent.Position = new(3, 0, 0);
        // The box now spans x from 2 to 4 and the ray runs along x = 0.
        Assert.False(Rays.First(ray, 100, out _, triggers: false));
        parent.Position = default;
        far.Enabled = false;
        Assert.False(Rays.First(ray, 100, out _, triggers: false));
        // Bounds and Closest still answer for a box that is switched off.
        Assert.Equal(new Bounds(new(0, 0, 10), new(2)), far.Bounds);
        Assert.Equal(new Vector3(1, 0.5f, 9), far.Closest(new(5, 0.5f, 0)));
    }
}
