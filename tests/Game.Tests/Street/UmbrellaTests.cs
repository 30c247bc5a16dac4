/*
 * Checks that an open umbrella, carried by a dressed body from the pool, goes neither through its
 * bearer nor through the shop's wall. Both tests prepare a body in the same order, take, dress,
 * merge and activate, then open an umbrella on its node and add a Neighbour to hold it. The host
 * then steps on while the tests change animation, gaze, place or heading, and the drawn meshes are
 * measured in world space.
 */
namespace Pennyway.Tests.InStreet;

public class UmbrellaTests : InEmptyScene
{
    const float OverHand = 0.12f;                                         // metres up the stick: a fist may touch it below
    const float Canopy = 0.8f;                                            // metres up the stick, under the canopy

    sealed class Neighbour : Walker
    {
        public required Node Umbrella { get; init; }
        public required bool InLeft { get; init; }

        /// <summary>
        /// Hands over the pool body's animator, as the base class keeps it in a field of its own.
        /// </summary>
        public Neighbour(PoolBody body) => animator = body.Animator;

        /// <summary>
        /// Places the umbrella in the chosen hand through the same Umbrellas.Hold for either side.
        /// </summary>
        protected override void Carry() => Umbrellas.Hold(Umbrella, this, InLeft);
    }

    // Whatever the head does meanwhile, under a rain hat and beside long hair.
    [Theory]
    [InlineData(false, "Hair_1", "Headgear_23")]
    [InlineData(true, "Hair_1", "Headgear_23")]
    [InlineData(false, "Hair_31", "Headgear_16")]
    public void Its_stick_goes_through_no_hat_hair_or_face(bool left, string hair, string hat)
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", hair, hat, "Top_64", "Bottom_31", "Shoes_2"]);
        pool.Merge(body);
        pool.Activate(body);
        var umbrella = Umbrellas.Open(Catalog, body.Node, color: 1);
        var who = body.Node.Add(new Neighbour(body) { Umbrella = umbrella, InLeft = left });
        var drawn = new List<SkinRenderer>();
        Outfit.Drawn(body.Node, drawn);

        List<string> pierced = [];
        foreach (var state in (string[])["Idle", "Walk", "Wave", "Talk", "Laugh", "Sway", "Idle2", "Idle4", "Idle6"])
            foreach (var looks in (float[])[-1, 0, 1])
            {
                body.Animator!.Fade(state);
                // The target is one metre ahead, one up and two to the side: for looks = 1 the
                // head has to turn about 63 degrees to the right, for 0 it looks straight ahead.
                who.Bearing.LookTo(who.Node.Position + who.Node.Forward + 2 * looks * who.Node.Right + new Vector3(0, 1, 0), 5);
                // Five samples in one second catch the blend into the new state as well as its
                // movement. Nine states and three looks give 135 samples, and each adds at most
                // one entry, so the count in the message is a number of moments.
                for (var i = 0; i < 5; i++)
                {
                    host.Wait(0.2f);
                    Vector3 from = umbrella.Position + OverHand * umbrella.Up, to = umbrella.Position + Canopy * umbrella.Up;
                    if (drawn.Exists(piece => Skewer.Pierces(from, to, piece))) pierced.Add($"{state} with a look to {looks}");
                }
            }
        Assert.True(pierced.Count == 0, $"{pierced.Count}: {string.Join(", ", pierced.Distinct())}");
    }

    /// <summary>Some walk close along the shop's front: whoever stands at the till would see the canopy come through the wall.</summary>
    [Theory]
    [InlineData(0.42f)]
    [InlineData(0.7f)]
    [InlineData(1.4f)]
    public void Its_canopy_stays_outside_the_shop(float away)
    {
        BodyPool pool = new(new Node("Street"), Catalog, 0.8f);
        var body = pool.Take()!;
        pool.Dress(body, ["Body_2", "Face_A1", "Hair_1", "Headgear_23", "Top_64", "Bottom_31", "Shoes_2"]);
        pool.Merge(body);
        pool.Activate(body);
        var umbrella = Umbrellas.Open(Catalog, body.Node, color: 1);
        var who = body.Node.Add(new Neighbour(body) { Umbrella = umbrella, InLeft = false });
        for (var yaw = 0; yaw < 360; yaw += 45)
        {
            (who.Node.Position, who.Node.Rotation) = (new(-4, 0, away), Maths.Euler(0, yaw, 0));
            host.Wait(0.5f);
            List<MeshRenderer> drawn = [];
            umbrella.Gather(drawn);
            // Takes each vertex of the umbrella in world space, because a bounding box would grow
            // when turned and report a wall that isn't touched. The wall lies at Z 0 with the
            // street on the positive side, so a smallest Z of -0.05 reads as 0.05 metres inside.
            var corners = drawn.SelectMany(piece => piece.Mesh!.Positions.Select(at => Vector3.Transform(at, piece.Node.ToWorld))).ToArray();
            var (nearest, farthest) = (corners.Min(at => at.Z), corners.Max(at => at.Z));
            Assert.True(nearest > 0, $"{-nearest} metres inside, walking towards {yaw} degrees");
            // Without this an umbrella that stayed folded everywhere would pass.
            if (away > 1) Assert.True(farthest - nearest > 0.9f);         // there is room to open it
        }
    }
}
