/*
 * Looks from the roaming player's eye to each open pot and reports what stands between. `Check`
 * gathers the scene's meshes, keeps those that `InWay` lets through, and tests each line of sight
 * first against their boxes with `Between`, then against their triangles with `Covers`. The
 * findings come one by one, as the caller asks for them.
 */
namespace Pennyway;

// For developers: tells when the pots can't be seen by a player who looks along the shop.
partial class Garden
{
    const float Widest = 6;                                               // metres: what is larger is the room itself
    const float Tallest = 3.2f;                                           // metres
    const float Gap = 0.03f;                                              // metres
    const float PotHeight = 0.12f;                                        // metres

    static readonly float[] views = [0, 2.8f];                            // metres to the right of the pots

    public override IEnumerable<Finding> Check()
    {
        if (OpenPots == 0 || Shop.Joy.Pennants) yield break;              // what hangs there to celebrate goes again
        List<MeshRenderer> all = [];
        World.Gather(all);
        // Sifted once, since this doesn't depend on the eye or the pot.
        var near = all.FindAll(part => InWay(part, window.Node.Position.Z));
        foreach (var view in views)
        {
            var eye = Camera.RoamPose(window.Node.Position.X + view, 0).Eye;
            for (var pot = 0; pot < OpenPots; pot++)
            {
                var at = window.PotTop(pot) - new Vector3(0, PotHeight, 0);
                // The box test comes first because it is cheap and spares most triangle walks.
                // `Find` stops at the first hit, so a pot gives at most one finding for each view.
                if (near.Find(part => Between(eye, at, part.Bounds) && Covers(part, eye, at)) is { } before)
                    yield return new($"{before.Node.Name} hides pot {pot + 1} of the garden", before.Bounds.Center);
            }
        }
    }

    bool InWay(MeshRenderer part, float wall)
    {
        if (part is not { Hidden: false, Enabled: true, Node.ActiveInTree: true, Mesh: not null }) return false;
        // One transparent material is enough to let the whole part pass.
        if (part.Materials.Any(paint => paint is { Transparent: true })) return false;
        var (middle, size) = part.Bounds;
        // The room lies towards smaller z, so a part counts only if its near face is more than 3
        // cm on the room's side of the wall. The window garden's own parts and people are left
        // out.
        return size.X < Widest && size.Y < Tallest && size.Z < Widest && middle.Z - size.Z / 2 < wall - Gap && middle.Y is > 0 and < Tallest
            && part.Node.Above<WindowGarden>() == null && part.Node.Above<Walker>() == null;
    }

    static bool Between(Vector3 from, Vector3 to, Bounds box)
    {
        // For each axis, the shares of the way at which the line meets the box's two planes: on a
        // way from 0 to 4, a box from 1 to 2 gives 0.25 and 0.5. The line is inside from the last
        // entry to the first exit.
        Vector3 along = to - from, low = (box.Center - box.Size / 2 - from) / along, high = (box.Center + box.Size / 2 - from) / along;
        Vector3 enters = Vector3.Min(low, high), leaves = Vector3.Max(low, high);
        float first = MathF.Max(enters.X, MathF.Max(enters.Y, enters.Z)), last = MathF.Min(leaves.X, MathF.Min(leaves.Y, leaves.Z));
        // An eye inside the box doesn't count, nor does a box met only in the last 3 cm before the
        // pot.
        return first <= last && first > 0 && first < 1 - Gap / along.Length();
    }

    // Whether one of its faces lies on the way.
    static bool Covers(MeshRenderer part, Vector3 from, Vector3 to)
    {
        // Moves the two ends into the mesh's own space, which is cheaper than moving each corner
        // out of it.
        from = Vector3.Transform(from, part.Node.ToLocal);
        to = Vector3.Transform(to, part.Node.ToLocal);
        var (along, points) = (to - from, part.Mesh!.Positions);
        foreach (var corners in part.Mesh.Triangles)
            for (int i = 0; i + 2 < corners.Length; i += 3)
            {
                Vector3 corner = points[corners[i]], one = points[corners[i + 1]] - corner, other = points[corners[i + 2]] - corner;
                var across = Vector3.Cross(along, other);
                var size = Vector3.Dot(one, across);
                // The line runs along the triangle's plane, or the triangle has no area; dividing
                // would give nonsense.
                if (MathF.Abs(size) < 1e-9f) continue;
                var (start, aside) = (from - corner, Vector3.Cross(from - corner, one));
                float u = Vector3.Dot(start, across) / size, v = Vector3.Dot(along, aside) / size, way = Vector3.Dot(other, aside) / size;
                // `u` and `v` place the hit within the triangle and `way` along the line. The sign
                // of `size` isn't asked, so faces count from behind too.
                if (u >= 0 && v >= 0 && u + v <= 1 && way > 0 && way < 1 - Gap / along.Length()) return true;
            }
        return false;
    }
}
