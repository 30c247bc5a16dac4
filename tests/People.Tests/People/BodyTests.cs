/*
 * Checks the bodies that BodyPool hands out, the outfits merged on them, the way they walk and
 * stand, and the clothes chosen for them. Many tests get a dressed body from Shopper, read its
 * merged mesh through Outfit.Drawn and follow FarMesh from one level of detail to the next; others
 * look at a single Garment or only at lists of piece names. Geometry is judged by small helpers:
 * Whole looks outwards from inside a head, Met looks at a mesh from outside, Soles gives the
 * points a body stands on. xUnit builds the class anew for each test, so the pool is fresh, while
 * the static lists of pieces are shared and have to be copied before a change.
 */
using Pennyway.Content.People;

namespace Pennyway.Tests.InPeople;

/// <summary>The neighbours' bodies: what the pool hands out, what an outfit is made of, and how people walk.</summary>
public class BodyTests : InEmptyScene
{
    readonly BodyPool pool;

    public BodyTests()
    {
        pool = new(new Node("Street"), Catalog, 0.8f);
    }

    /// <summary>
    /// The order matters: tests put another piece in by index (1 face, 2 hair, 4 bottom, 5 shoes)
    /// and take top, bottom and shoes as tee[3..].
    /// </summary>
    static readonly List<string> tee = ["Body_2", "Face_A1", "Hair_1", "Top_7", "Bottom_31", "Shoes_2"];
    static readonly List<string> jumper = ["Body_2", "Face_A1", "Hair_1", "Top_20", "Bottom_31", "Shoes_2", "Headgear_7"];

    /// <summary>
    /// Single throws when the slot is empty or filled twice, so every use also checks that there is
    /// just one such piece.
    /// </summary>
    static string Worn(string[] look, string slot) => look.Single(piece => piece.StartsWith(slot, StringComparison.Ordinal));

    sealed class Errand : Component;

    /// <summary>
    /// Takes a body through the whole way into the scene: dressed first, since Merge joins what is
    /// worn, and shown last. Nothing gives it back, so each call in a test leaves one more body in
    /// use.
    /// </summary>
    PoolBody Shopper(List<string> look)
    {
        var body = pool.Take()!;
        pool.Dress(body, look);
        pool.Merge(body);
        pool.Activate(body);
        return body;
    }

    [Fact]
    public void A_body_comes_back_clean_and_rests_for_a_frame()
    {
        var body = Shopper(tee);
        // The body is spoilt in three ways before it goes back: something in its hand, a hand of
        // double size and a foreign component. All of that has to be gone when it is taken again.
        var hand = body.Node.Get<Animator>()!.Find(Bone.HandR)!;
        var basket = new Node("Basket", hand);
        hand.Scale = new(2);
        body.Node.Add(new Errand());
        pool.Return(body.Node);
        // The second call is on purpose: giving a body back twice must do no more than giving it
        // back once.
        pool.Return(body.Node);
        // Until the next frame the returned body is not handed out, so a second one has to be
        // built here.
        Assert.NotSame(body, pool.Take());

        host.Step(0.1);
        Assert.False(basket.Alive);
        Assert.Null(body.Node.Get<Errand>());
        Assert.False(body.Node.Active);
        pool.Return(pool.Lend()!.Node);
        // Two are the body and the one taken while it rested; lending must find one of the pool's
        // own instead of building a third.
        Assert.Equal(2, pool.Count);
        var again = pool.Take()!;
        Assert.Same(body, again);
        Assert.Equal(Vector3.One, hand.Scale);
        var face = again.Node.Named("Face_A1");
        pool.Dress(again, jumper);
        // A piece that stays on from one outfit to the next keeps its very node. The outfits are
        // compared sorted, as the order of Wearing does not count.
        Assert.Same(face, again.Node.Named("Face_A1"));
        Assert.Equal(jumper.Order(), again.Wearing.Order());
    }

    /// <summary>Whoever walks away shows them from below: near by, across the room and far away.</summary>
    [Fact]
    public void All_shoes_have_soles()
    {
        var shoes = Assets.Get<Dictionary<string, Color>>("People/Colors")!.Keys
            .Where(static name => name.StartsWith("Shoes_", StringComparison.Ordinal)).ToArray();
        Assert.NotEmpty(shoes);
        foreach (var name in shoes)
            for (var mesh = Garment.Of(name)!.Mesh; mesh.Alive; mesh = mesh.FarMesh) Assert.Empty(OpenEdges(mesh));

        // on the ground, with a face on one side only
        static IEnumerable<(Vector3, Vector3)> OpenEdges(Mesh mesh)
        {
            // Edges count only when both ends lie lower than this, so the open top of a shoe is no
            // hole.
            const float ground = 0.001f;
            var (at, corners, edges) = (mesh.Positions, mesh.Triangles[0], new HashSet<(Vector3, Vector3)>());
            for (var i = 0; i < corners.Length; i++)
            {
                // The next corner of the same triangle: for corners 3, 4 and 5 the edges run 3 to
                // 4, 4 to 5 and 5 back to 3.
                var (a, b) = (at[corners[i]], at[corners[i % 3 == 2 ? i - 2 : i + 1]]);
                // Two faces that share an edge run along it in opposite directions, so the second
                // one takes out what the first put in. What is left has one face only. Edges are
                // known by place and not by index, so corners doubled at a seam still match.
                if (a.Y < ground && b.Y < ground && !edges.Remove((b, a))) edges.Add((a, b));
            }
            return edges;
        }
    }

    // Whoever waves beside a child has the hand as high as that.
    [Theory]
    [InlineData("Hair_62", true)]
    [InlineData("Hair_5", false)]                                         // over any other there is room
    public void A_hand_goes_round_a_childs_bun(string hair, bool bun)
    {
        var child = Shopper(["Body_2", "Face_B1", hair, "Top_7", "Bottom_31", "Shoes_2"]).Node;
        child.Scale = new(Grown.Scale * Tagalong.Size);
        // The parent stands five metres off and matters only as the one whose Companion the child
        // is.
        new Node("Parent") { Position = new(5, 0, 0) }.Add(new Shopper()).Companion = child;
        var head = child.Get<Animator>()!.Find(Bone.Head)!;
        head.Scale = new(Tagalong.HeadSize);
        child.Add(new Tagalong()).Head.Note(child, head);
        var who = new Node("Who") { Position = new(0.5f, 0, 0) }.Add(new Walker());
        // The place is given in the head's own space, so it moves along with the child's size and
        // its larger head.
        var hand = Vector3.Transform(new(0.02f, 0.67f, -0.02f), head.ToWorld);
        // Past answers with the place where the hand may be. More than 5 cm from the wished one
        // means that it went round something; over other hair it has to stay about where it was.
        Assert.Equal(bun, Crowd.Apart(HandsOff.Past(who, hand), hand) > 0.05f);
    }

    [Fact]
    public void A_child_goes_round_what_stands_between_it_and_its_grown_up()
    {
        var (parent, child, shelf) = (new Node("Parent") { Position = new(4, 0, -2) }, new Node("Child"), new Node("Shelf"));
        child.Add(new Tagalong()).Follow(parent);
        // The shelf's middle is at z = -3, between the parent's first place at -2 and its next at
        // -4, so the straight way there leads through it.
        FloorBlocks.Add(shelf, new(new(4, 0.5f, -3), new(2, 1, 0.5f)), wallBehind: false);
        parent.Position = new(4, 0, -4);
        // Five seconds of frames, with the child checked in each, as a look at the end alone would
        // miss a short cut through the shelf.
        for (var i = 0; i < 300; i++)
        {
            host.Step(1 / 60.0);
            Assert.False(FloorBlocks.Blocked(child.Position, 0.02f), $"in the shelf after {i} frames");
        }
        Assert.InRange(Crowd.Apart(child.Position, parent.Position), 0, 0.6f);
        // The blocks are kept statically and outlive this scene, so a shelf left behind would
        // stand in the way of other tests.
        FloorBlocks.Remove(shelf);
    }

    [Fact]
    public void The_pool_builds_a_body_every_other_frame_up_to_its_limit()
    {
        for (int i = 0; i < 100; i++)
        {
            host.Step(0.02);
            pool.Grow(100);
            // In whole numbers: 1 after the first and second frame, 2 after the third and fourth,
            // and so on. Growing in every frame, or past MaxBodies, fails at once.
            Assert.Equal(Math.Min((i + 2) / 2, BodyPool.MaxBodies), pool.Count);
        }
        Assert.Equal(0, pool.OnDemand);
    }

    [Fact]
    public void An_outfit_is_drawn_as_one_mesh_and_comes_apart_unchanged()
    {
        var body = Shopper(jumper).Node;
        List<SkinRenderer> drawn = [], pieces = [];
        // Gathered while the outfit is merged, to see later that the same renderers have their own
        // meshes back.
        body.Gather(pieces);
        Outfit.Drawn(body, drawn);
        var one = Assert.Single(drawn);
        Assert.Equal(19, one.Bones.Length);                              // sixteen joints, the eyes, their lids and long hair
        Assert.InRange(Faces(one.Mesh!), 1500, 3300);
        Assert.InRange(Faces(one.Mesh!.FarMesh!), 1000, 1700);     // across the room
        Assert.InRange(Faces(one.Mesh!.FarMesh!.FarMesh!), 400, 900);

        Outfit.Split(body);
        // Compared by reference: after Split a piece has to show the very mesh its Garment holds,
        // not an equal copy.
        Assert.All(pieces, piece => Assert.Same(Garment.Of(piece.Node.Name)!.Mesh, piece.Mesh));
        // Asking for Top_99 must leave the worn top on, whereas null takes the headgear off. Its
        // node stays below the body and is only switched off.
        Outfit.Wear(body, "Top", "Top_99");
        Assert.True(body.Named("Top_20")!.Active);
        Outfit.Wear(body, "Headgear", null);
        Assert.False(body.Named("Headgear_7")!.Active);
    }

    // An array that has served before may be longer than needed.
    static int Faces(Mesh mesh) => mesh.Triangles[0].Chunk(3).Count(static corners => corners[0] != corners[1]);

    /// <summary>Whoever pays by card fills the picture: more corners, where the roundness between the old ones lies.</summary>
    [Fact]
    public void A_head_seen_closely_is_rounder()
    {
        var body = Shopper(jumper).Node;
        List<SkinRenderer> drawn = [];
        Outfit.Drawn(body, drawn);
        var (coarse, faces) = (drawn[0].Mesh!.Positions, Faces(drawn[0].Mesh!));
        // Refine gives the same renderer another mesh, so the old corners have to be kept
        // beforehand to tell the new ones from them.
        var known = coarse.ToHashSet();

        Outfit.Refine(body, waits: true);
        var fine = drawn[0].Mesh!;
        Assert.True(Faces(fine) > 2 * faces);
        var skull = new Vector3(0, 1.235f, 0.025f);
        // Mean distance of the face's front from the middle of the skull. Corners put halfway
        // along flat edges would come out too low: between two that lie 0.3 m out and 0.2 m apart,
        // the middle of the chord is only 0.283 m out.
        float Out(IEnumerable<Vector3> points) => points.Where(at => at.Y > 1 && at.Z > 0.2f).Average(at => Vector3.Distance(at, skull));
        // on the face, not in the chords below it
        Assert.Equal(Out(known), Out(fine.Positions.Where(at => !known.Contains(at))), 0.01f);
        Assert.InRange(Faces(fine.FarMesh!), faces, 0.8f * Faces(fine));  // in a group

        var hand = body.Named("HandR")!;
        var fingers = hand.Child("Knuckles")!;
        // The fingertips in the hand's own space, like the bar in Held, so that a swinging arm
        // does not count as fingers that move.
        Vector3 Tip() => Vector3.Transform(Vector3.Transform(new(0.02f, 0, 0), fingers.Child("Tips")!.ToWorld), hand.ToLocal);
        var open = Tip();
        Vector3 Held() => Vector3.Transform(fingers.Get<Fingers>()!.Hold(Fingers.Grip.Bar, body.Forward, -body.Right), hand.ToLocal);
        var bar = Held();
        // Two thirds of a second for closing. Hold is asked again after each frame, so the fingers
        // are measured against where the bar is now.
        for (var i = 0; i < 40; i++)
        {
            host.Step(1 / 60.0);
            bar = Held();
        }
        Assert.True(Vector3.Distance(Tip(), bar) < 0.035f && Vector3.Distance(open, bar) > 0.05f);      // they close round it

        // Merging again has to bring back the coarse mesh, with as many faces as before and three
        // levels in all: nothing of the fine one may stay in the chain.
        Outfit.Merge(body);
        Assert.Equal(faces, Faces(drawn[0].Mesh!));
        Assert.Null(drawn[0].Mesh!.FarMesh!.FarMesh!.FarMesh);
    }

    /// <summary>The skin under sleeves and trousers, and hair over a hat's rim, must not show through.</summary>
    [Fact]
    public void Nothing_sticks_out_of_clothes_and_hats()
    {
        float Widest(List<string> look, Func<Vector3, bool> where)
        {
            List<SkinRenderer> drawn = [];
            Outfit.Drawn(Shopper(look).Node, drawn);
            // The corner farthest from the middle of the skull, among those that the filter lets
            // through.
            return drawn[0].Mesh!.Positions.Where(where).Max(at => Vector3.Distance(at, new(0, 1.235f, 0.025f)));
        }
        static bool Crown(Vector3 at) => at.Y > 1.5f;
        // The copy is made first and changed then, so the shared tee keeps its own hair.
        var bun = new List<string>(tee) { [2] = "Hair_7" };
        Assert.True(Widest(bun, Crown) > 0.4f);
        // The same bun that reaches over 0.4 m without a hat has to stay within 0.35 m under one,
        // so merging must press it down or leave it out.
        Assert.True(Widest([.. bun, "Headgear_1"], Crown) < 0.35f);
    }

    // Nothing past the head is higher than what the hat itself has there.
    [Theory]
    [InlineData("Hair_6")]
    [InlineData("Hair_61")]
    [InlineData("Hair_22")]
    public void Tails_and_bunches_hang_below_a_brim(string hair)
    {
        const float pastHead = 0.32f;                                     // metres
        float Highest(string cut, string hat)
        {
            List<SkinRenderer> drawn = [];
            Outfit.Drawn(Shopper([.. new List<string>(tee) { [1] = "Face_B1", [2] = cut }, hat]).Node, drawn);
            // The highest corner among those farther than pastHead from the body's axis. Max
            // throws if there is none, so the hat itself has to reach out that far.
            return drawn[0].Mesh!.Positions.Where(static at => Crowd.Apart(at, default) > pastHead).Max(static at => at.Y);
        }
        var hats = Rack.Names.Where(static name => name.StartsWith("Headgear_", StringComparison.Ordinal) && Garment.Of(name)!.Brim > 0);
        // One hat for each kind of rim is enough here. Hair_1 under the same hat gives the height
        // to compare with, and longer hair may not raise it by more than a millimetre.
        foreach (var hat in hats.DistinctBy(static name => Garment.Of(name)!.Rim))
            Assert.Equal(Highest("Hair_1", hat), Highest(hair, hat), 0.001f);
    }

    /// <summary>Wide ones reach past the body's middle.</summary>
    [Fact]
    public void Trousers_go_into_the_boot_of_their_own_leg()
    {
        List<SkinRenderer> drawn = [];
        Outfit.Drawn(Shopper(new(tee) { [4] = "Bottom_38", [5] = "Shoes_30" }).Node, drawn);
        for (var mesh = drawn[0].Mesh; mesh.Alive; mesh = mesh.FarMesh)
        {
            var at = mesh.Positions;
            foreach (var corners in mesh.Triangles[0].Chunk(3))
            {
                // Only corners at boot height count. A face with low corners at x = 0.03 and x =
                // -0.02 joins the two legs and fails; one whose second corner is higher than 0.2 m
                // is trousers and passes.
                var low = corners.Select(corner => at[corner]).Where(static corner => corner.Y < 0.2f).ToArray();
                Assert.False(low.Any(static corner => corner.X > 0) && low.Any(static corner => corner.X < 0),
                    $"across at {low.FirstOrDefault()}");
            }
        }
    }

    /// <summary>Skin and hair that a hat covers are left out.
    /// Nobody may look into a head for it: not far away, not closely,
    /// and not after somebody was dressed finer while out of sight.</summary>
    [Fact]
    public void Every_head_is_whole_under_every_hat()
    {
        string[] hair = [.. Rack.Names.Where(name => name.StartsWith("Hair_", StringComparison.Ordinal))];
        var allHats = Rack.Names.Where(name => name.StartsWith("Headgear_", StringComparison.Ordinal));
        // The null in front stands for a bare head.
        string?[] hats = [null, .. allHats.DistinctBy(name => Garment.Of(name)!.Rim)];
        // One body wears all the outfits in turn, so whatever an earlier hat left out has to be
        // back for the next one.
        var body = Shopper(tee);
        var drawn = new List<SkinRenderer>();
        for (int i = 0; i < hair.Length; i++)
            for (int j = 0; j < hats.Length; j++)
            {
                List<string> look = ["Body_2", "Face_A4", hair[i], .. tee[3..]];
                if (hats[j] is { } hat) look.Add(hat);
                pool.Dress(body, look);
                pool.Merge(body);
                // Refining is kept to one hat for each cut of hair, moving on by one each time:
                // with five hats, hair 7 is refined under hat 2.
                var closely = i % hats.Length == j;
                var veil = new Veiling();
                if (closely)
                {
                    // The change to the finer mesh happens while the body is hidden, and what Show
                    // brings back has to be that mesh, not the one from before.
                    veil.Hide(body.Node);
                    Outfit.Refine(body.Node, waits: true);
                    veil.Show();
                }
                drawn.Clear();
                Outfit.Drawn(body.Node, drawn);
                // A refined head is judged by its nearest mesh only; the others are followed down
                // to the last level.
                for (var mesh = Assert.Single(drawn).Mesh; mesh != null; mesh = closely ? null : mesh.FarMesh)
                    Assert.True(Whole(mesh), $"{hair[i]} under {hats[j]}");
            }
    }

    // Whoever looks at the upper half of the head, from any side, sees something.
    static bool Whole(Mesh mesh)
    {
        var skull = new Vector3(0, 1.235f, 0.025f);
        var (at, corners) = (mesh.Positions, mesh.Triangles[0]);
        // Five rings of directions, from almost straight up to just short of level. Dividing by
        // the sine keeps them about evenly spread: the topmost ring has 2 directions, the lowest
        // 20.
        for (float down = 0.05f; down < 1.5f; down += 0.3f)
            for (float round = 0; round < MathF.Tau; round += 0.3f / MathF.Sin(down))
            {
                var way = new Vector3(MathF.Sin(down) * MathF.Sin(round), MathF.Cos(down), MathF.Sin(down) * MathF.Cos(round));
                var seen = false;
                for (int i = 0; i + 2 < corners.Length && !seen; i += 3)
                {
                    Vector3 a = at[corners[i]] - skull, b = at[corners[i + 1]] - skull, c = at[corners[i + 2]] - skull;
                    // A direction goes through a triangle when it lies on the inner side of the
                    // three planes through the skull's middle and an edge. Only faces turned
                    // outwards pass this on the near side; the last term drops those on the
                    // opposite side of the head, whose signs would agree as well.
                    seen = Past(a, b, way) && Past(b, c, way) && Past(c, a, way) && Vector3.Dot(a + b + c, way) > 0;
                }
                if (!seen) return false;
            }
        return true;

        static bool Past(Vector3 from, Vector3 to, Vector3 way) => Vector3.Dot(Vector3.Cross(from, to), way) >= 0;
    }

    /// <summary>From the side one sees a mouth's far corner, and what lies before it, never the room behind the head.</summary>
    [Fact]
    public void Nobody_looks_in_behind_a_beard()
    {
        var near = Garment.Of("Face_A4")!.Mesh;
        foreach (var mesh in new[] { near, near.FarMesh! })
            foreach (var turn in new[] { -75f, -60, -45, 45, 60, 75 })
            {
                // A face looks along positive z, so half a turn makes the look run towards it, and
                // `turn` then moves it to the side.
                var look = Maths.Euler(12, 180 + turn, 0);
                for (var x = -0.06f; x < 0.06f; x += 0.004f)
                    for (var y = 1.03f; y < 1.11f; y += 0.004f)
                        Assert.False(Met(mesh, new(0, y, 0.27f), x, look) is { Inside: true }, $"from {turn}° at {x:0.000}, {y:0.000}");
            }
    }

    /// <summary>Of somebody who bows one sees the hat's brim from below, and hair.</summary>
    [Fact]
    public void No_hats_ribbon_hangs_out_under_its_brim()
    {
        const float hair = 0.012f;                                        // metres off the skin: it hides what lies closer
        const float step = 0.002f;                                        // metres
        var look = Maths.Euler(-35, 0, 0);
        var hats = Rack.Names.Where(static name => name.StartsWith("Headgear_", StringComparison.Ordinal) && Garment.Of(name)!.Brim > 0);
        foreach (var name in hats.DistinctBy(static name => Garment.Of(name)!.Rim))
            foreach (var mesh in new[] { Garment.Of(name)!.Mesh, Garment.Of(name)!.Mesh.FarMesh! })
            {
                // The highest corner is taken to be of the hat's own cloth; its colour is what a
                // ribbon is told apart by.
                var crown = Array.IndexOf(mesh.Positions, mesh.Positions.MaxBy(static at => at.Y));
                for (var x = -0.12f; x < 0.12f; x += 0.02f)
                {
                    // Height of ribbon in sight along one upright line, added up in steps of 2 mm:
                    // two steps still pass, three are too many.
                    var shows = 0f;
                    for (var y = 1.3f; y < 1.37f; y += step)              // past the edge of any brim
                        if (Met(mesh, new(0, y, -0.25f), x, look) is { Inside: false } met && IsRibbon(met.Corner)
                            && Figure.OffHead(met.At).Length() > hair) shows += step;
                    Assert.True(shows < 0.005f, $"{100 * shows:0.0} cm of {name} at {x:0.00}");
                }

                // from another stripe of the palette
                bool IsRibbon(int corner) => mesh.Uvs[corner].X != mesh.Uvs[crown].X;
            }
    }

    // Whoever takes a basket twists the trunk just there.
    [Theory]
    [InlineData("Top_1", 40)]                                             // degrees
    [InlineData("Top_1", -40)]
    [InlineData("Top_8", 40)]
    [InlineData("Top_59", -40)]
    public void A_print_on_the_chest_keeps_its_shape(string top, float turned)
    {
        var body = Shopper([.. tee.Except(["Top_7"]), top]);
        var animator = body.Animator!;
        // One frame brings the body into a pose; then the animator is stopped, or it would
        // overwrite the twist given by hand.
        host.Step(1 / 60f);
        animator.Enabled = false;
        // Half of the turn goes to each of the two joints, and the chest hangs on the spine: 20
        // and 20 degrees make 40 at the print.
        foreach (var joint in new[] { Bone.Spine, Bone.Chest }) animator.Find(joint)!.LocalRotation *= Maths.Euler(0, turned / 2, 0);
        for (var mesh = Garment.Of(top)!.Mesh; mesh.FarMesh.Alive; mesh = mesh.FarMesh)      // from afar it is a speck
        {
            var (was, now) = (mesh.Positions, SkirtTests.Shown(mesh, animator));
            // Corners in a small field on the front of the chest that share the colour of the
            // mesh's last corner.
            var print = Enumerable.Range(0, was.Length).Where(i => was[i] is { Y: > 0.69f and < 0.78f, X: > -0.05f and < 0.05f, Z: > 0 }
                && mesh.Uvs[i].X == mesh.Uvs[^1].X).ToArray();            // it is sewn on last
            Assert.True(print.Length > 5);
            var posed = new Mesh("Posed") { Positions = now, Triangles = [mesh.Triangles[0]] };
            var middle = print.Aggregate(Vector3.Zero, (sum, corner) => sum + now[corner]) / print.Length;
            foreach (var corner in print)
            {
                // Every pair keeps its distance, apart from the body's scale and 3 mm: the print
                // may turn as a whole but not stretch.
                foreach (var other in print)
                    Assert.Equal(Vector3.Distance(was[corner], was[other]) * body.Node.Scale.X, Vector3.Distance(now[corner], now[other]), 0.003f);
                // The look comes from straight before the turned chest. It aims a tenth short of
                // the corner, inside the print, where a look at its very edge could slip past.
                // Meeting the shirt first means that the print has sunk into it.
                var met = Met(posed, Vector3.Lerp(middle, now[corner], 0.9f), 0, body.Node.Rotation * Maths.Euler(0, 180 + turned, 0));
                Assert.True(met is { } first && print.Contains(first.Corner), $"{top} hides it at {was[corner]}");
            }
        }
    }

    // Also where it swings out towards its hem.
    [Theory]
    [InlineData(0, 0.55f)]                                                // the lowest button
    [InlineData(0.105f, 0.56f)]                                           // the flap of a pocket
    public void Buttons_and_flaps_lie_on_a_raincoat(float x, float y)
    {
        const float beside = 0.03f;                                       // metres up: there is plain cloth
        for (var mesh = Garment.Of("Top_64")!.Mesh; mesh.FarMesh.Alive; mesh = mesh.FarMesh) Assert.NotEqual(ColorAt(mesh, y + beside), ColorAt(mesh, y));

        // Colour of the first face met from the front. If the look goes past the coat altogether,
        // Value throws and the test fails.
        float ColorAt(Mesh mesh, float high) => mesh.Uvs[Met(mesh, new(x, high, 0), 0, Maths.Euler(0, 180, 0))!.Value.Corner].X;
    }

    // The first face that a look meets on its way through a place, `aside` to the right of it; `Inside`: it meets its back.
    static (int Corner, Vector3 At, bool Inside)? Met(Mesh mesh, Vector3 place, float aside, Quaternion look)
    {
        var (at, corners, ahead) = (mesh.Positions, mesh.Triangles[0], Vector3.Transform(Vector3.UnitZ, look));
        // Two metres back along the look. The distance is not checked for its sign below, so the
        // whole mesh has to lie ahead of this start.
        var from = place + aside * Vector3.Transform(Vector3.UnitX, look) - 2 * ahead;
        var (first, met) = (float.MaxValue, ((int, Vector3, bool)?)null);
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            Vector3 a = at[corners[i]] - from, b = at[corners[i + 1]] - from, c = at[corners[i + 2]] - from;
            // Seen along the look, these are twice the areas between the line and each edge, with
            // a sign. If all have the sign of their sum, the line goes through the triangle; a sum
            // near zero is a face seen edge on, or an empty one.
            float ab = Past(a, b), bc = Past(b, c), ca = Past(c, a), all = ab + bc + ca;
            if (MathF.Abs(all) < 1e-9f || ab * all < 0 || bc * all < 0 || ca * all < 0) continue;
            // Each corner weighs as much as the area opposite to it: with ab = 0.25, bc = 0.5 and
            // ca = 0.25 the depth is half that of a and a quarter each of b and c. A positive sum
            // means that the face is turned away, so its back is met.
            var far = Vector3.Dot((a * bc + b * ca + c * ab) / all, ahead);
            if (far < first) (first, met) = (far, (corners[i], from + far * ahead, all > 0));
        }
        return met;

        float Past(Vector3 one, Vector3 other) => Vector3.Dot(Vector3.Cross(one, other), ahead);
    }

    /// <summary>A corner without a place tears a hole, and what it belongs to is never out of view.</summary>
    [Fact]
    public void Every_corner_of_every_piece_has_its_place()
    {
        foreach (var name in Rack.Names.Concat(Rack.Moods))
        {
            var garment = Garment.Of(name)!;
            foreach (var mesh in new[] { garment.Mesh, garment.Mesh.FarMesh, garment.Close?.Invoke() })
                Assert.True(mesh == null || mesh.Positions.All(at => float.IsFinite(at.X + at.Y + at.Z)), name);
        }
    }

    // Thighs that lie in the lap are as long as from the hip to the hem: what ends under the shirt leaves them bare.
    [Theory]
    [InlineData("Top_7")]
    [InlineData("Top_34")]                                                // full of down
    public void Shorts_reach_out_from_under_the_shirt_of_who_sits(string top)
    {
        const float hip = 0.45f;                                          // metres over the floor
        var shirt = Garment.Of(top)!;
        // How far the shirt's hem reaches forward over the thighs; the strip down the middle of
        // the body is left out.
        var before = shirt.Mesh.Positions.Where(at => at.Y < shirt.Hem + 0.01f && MathF.Abs(at.X) > 0.05f).Max(static at => at.Z);
        // For who sits, the height between hip and hem becomes length to the front: a hem at 0.2 m
        // gives 0.25 m, and that has to be more than the shirt has. Numbers without a garment, and
        // bottoms without legs, drop out in the pattern.
        Assert.All(Enumerable.Range(2, 60).Select(static i => (Name: "Bottom_" + i, Cut: Garment.Of("Bottom_" + i)))
            .Where(static bottom => bottom.Cut is { Legs: true }), bottom => Assert.True(hip - bottom.Cut!.Trouser > before, bottom.Name));
    }

    // However few corners a sleeve has, some lie where the joint is; without them legs stay stiff.
    [Theory]
    [InlineData("Bottom_31", Bone.UpperLegR, Bone.LowerLegR)]
    [InlineData("Bottom_40", Bone.UpperLegL, Bone.LowerLegL)]
    [InlineData("Top_20", Bone.UpperArmR, Bone.LowerArmR)]
    public void Cloth_bends_at_knees_and_elbows(string piece, Bone upper, Bone lower)
    {
        for (var mesh = Garment.Of(piece)!.Mesh; mesh != null; mesh = mesh.FarMesh)
        {
            int from = 0, shared = 0;
            foreach (byte count in mesh.BoneCounts)
            {
                // The weights of all corners lie in one row, and BoneCounts says how many belong
                // to each. The start is read before it moves on: counts of 2 and 1 give 0..2 and
                // then 2..3.
                var bones = mesh.Weights[from..(from += count)].Select(weight => (Bone)weight.Bone).ToArray();
                if (bones.Contains(upper) && bones.Contains(lower)) shared++;
            }
            // Fewer than three shared corners would leave the joint stiff; the upper bound keeps
            // the bend from spreading over the whole limb.
            Assert.InRange(shared, 3, 100);
        }
    }

    [Theory]
    [InlineData("Hair_1", "Bottom_31")]
    [InlineData("Hair_4", "Bottom_31")]                                   // the old shuffle
    [InlineData("Hair_1", "Bottom_45")]                                   // short steps in a long skirt
    public void Feet_do_not_slide_at_the_pace_of_a_walk(string hair, string bottom)
    {
        const float pace = 1.05f, step = 0.01f;
        var body = Shopper(new(tee) { [2] = hair, [4] = bottom });
        var animator = body.Node.Get<Animator>()!;
        Node[] feet = [animator.Find(Bone.FootL)!, animator.Find(Bone.FootR)!];
        animator.Play("Walk");
        // Puts the body into the first pose of the clip, so that the first soles are not read from
        // the pose before it.
        animator.Advance(0);
        var speeds = new List<float>();
        for (int i = 0; i < 72; i++)
        {
            var before = Soles(feet);
            int standing = Array.IndexOf(before, before.MinBy(at => at.Y));
            animator.Advance(step);
            // The body itself stays in place here, so a standing foot has to run backwards, and
            // just as fast as the body would go forwards.
            speeds.Add((before[standing].Z - Soles(feet)[standing].Z) / step);
        }
        Assert.InRange(speeds.Count(speed => MathF.Abs(speed - pace) < 0.03f), 66, 72);    // the rest: weight passes from foot to foot
    }

    // Heels and toes.
    static Vector3[] Soles(Node[] feet) =>
        [.. from foot in feet from z in new[] { -0.05f, 0.12f } select Vector3.Transform(new(0, -0.055f, z), foot.ToWorld)];

    // The body is moved by others: slower and wider than the clip knows, and round corners.
    [Theory]
    [InlineData("Face_A1", 1.05f, 0)]
    [InlineData("Face_A1", 0.8f, 0)]
    [InlineData("Face_A1", 0.6f, 90)]
    [InlineData("Face_A3", 0.8f, 0)]                                      // the stoutest
    [InlineData("Face_A2", 0.8f, 0)]                                      // the tallest
    [InlineData("Face_A3", 0, 170)]                                       // on the spot
    public void A_standing_foot_stays_where_it_is(string face, float pace, float turn)
    {
        const float frame = 1 / 60f;
        var body = Shopper(["Body_2", face, "Hair_7", .. tee[3..]]).Node;
        var animator = body.Get<Animator>()!;
        Node[] feet = [animator.Find(Bone.FootL)!, animator.Find(Bone.FootR)!];
        animator.Play("Walk");
        (animator.OnSpot, animator.Speed) = (pace == 0, 0.9f);
        int standing = 0;
        var speeds = new List<float>();
        for (int i = 0; i < 200; i++)
        {
            var before = Soles(feet);
            // The turn is in degrees for each second, so 90 makes a quarter circle in sixty
            // frames.
            body.Rotation = Maths.Euler(0, turn * i * frame, 0);
            body.Position += body.Forward * pace * frame;
            host.Step(frame);
            var now = Soles(feet);
            int lowest = Array.IndexOf(now, now.MinBy(at => at.Y));
            // Measured only while the same foot stays lowest. Rolling from heel to toe (2 to 3)
            // still counts; a change of feet (1 to 2) would measure the way between them.
            if (lowest / 2 == standing / 2) speeds.Add(Crowd.Flat(now[lowest] - before[lowest]).Length() / frame);
            standing = lowest;
        }
        speeds.Sort();
        // Four fifths of the frames have to stay below 5 cm a second; the fastest fifth is left to
        // the moments when weight passes over.
        Assert.InRange(speeds[speeds.Count * 8 / 10], 0, 0.05f);
    }

    [Fact]
    public void Whatever_the_wardrobe_chooses_hangs_in_the_pack()
    {
        var dice = new Dice(7);
        var choice = new List<(string Group, string? Piece)>();
        var census = new RainCensus();
        var pack = Rack.Names.ToHashSet();
        int dresses = 0;
        for (int i = 0; i < 4000; i++)
        {
            choice.Clear();
            // Five kinds in turn, then nobody in particular. As six is a multiple of three,
            // RainGear below meets only kinds 1 and 4, and RainKid kind 2 and null.
            ArchetypeKind? kind = i % 6 == 5 ? null : (ArchetypeKind)(i % 6);
            Wardrobe.Choose(dice, kind, choice);
            if (i % 3 == 1) Wardrobe.RainGear(dice, choice, census);
            if (i % 3 == 2 && Wardrobe.RainKid(dice, choice) > 0)
                Assert.Contains(choice, pair => Wardrobe.RainSlot(pair.Piece, out _, out _));
            string top = Wardrobe.PieceOf(choice, "Top")!;
            // The sixth letter of a face's name tells: Face_A1 is a man's here, Face_B1 is not.
            bool dress = top is "Top_50" or "Top_51", man = Wardrobe.PieceOf(choice, "Face")![5] == 'A';
            if (dress) dresses++;
            Assert.False(dress && (man || kind == ArchetypeKind.Athlete));
            foreach (var (_, piece) in choice) if (piece != null) Assert.Contains(piece, pack);
        }
        // Without enough dresses the rule above would have held for lack of cases.
        Assert.True(dresses > 50);
    }

    [Fact]
    public void Whoever_comes_in_is_told_apart_from_those_who_are_here()
    {
        var looks = new List<string[]>();
        for (int i = 0; i < 10; i++)
        {
            var look = new List<string>();
            pool.Everyday(Catalog.Shoppers[i % 8], (ArchetypeKind)(i % 5), look);
            looks.Add([.. look]);
            // The body stays out with this look on, so the next choice is made with everybody
            // before it still there.
            pool.Dress(pool.Take(), look);
            host.Step(0.1);
        }
        var tops = looks.ConvertAll(look => Worn(look, "Top_"));
        var heads = looks.ConvertAll(
            look => Array.Find(look, piece => piece.StartsWith("Headgear_", StringComparison.Ordinal)) ?? Worn(look, "Hair_"));
        Assert.Equal(10, tops.Distinct().Count());
        Assert.InRange(heads.Distinct().Count(), 8, 10);
        // Face and colour of hair together make a person; the same face may come twice with other
        // hair.
        var persons = looks.ConvertAll(look => Worn(look, "Face_") + Lookalikes.HairColor(Worn(look, "Hair_")));
        Assert.Equal(10, persons.Distinct().Count());
    }

    /// <summary>Ayşe is known by her silver bun, Mert by his face and tousled hair.</summary>
    [Fact]
    public void No_stranger_is_taken_for_a_regular()
    {
        List<string> look = [];
        HashSet<string> cuts = [];
        for (int i = 0; i < 120; i++)
        {
            pool.Everyday(Catalog.Shoppers[i % 8], i % 2 == 0 ? ArchetypeKind.Retiree : ArchetypeKind.Student, look);
            // Only bare heads are judged: under a hat neither the cut nor the bun tells a regular.
            // The list is used again for each draw, and Worn would throw if an old cut stayed in
            // it.
            if (look.Exists(static piece => piece.StartsWith("Headgear_", StringComparison.Ordinal))) continue;
            cuts.Add(Worn([.. look], "Hair_"));
            Assert.DoesNotContain("Hair_7", look);
            Assert.False(look.Contains("Face_A1") && look.Contains("Hair_11"));
        }
        Assert.True(cuts.Count > 12, string.Join(' ', cuts));             // the others still come in all their ways
    }

    sealed class Neighbour : Walker
    {
        /// <summary>
        /// Gives the Walker the animator of a pooled body.
        /// </summary>
        public Neighbour(PoolBody body) => animator = body.Animator;
    }

    // With short hair, and with curls under a wide straw hat.
    [Theory]
    [InlineData("Hair_1")]
    [InlineData("Hair_2", "Headgear_27")]
    public void Two_who_stand_close_keep_their_heads_apart(params string[] onHead)
    {
        PoolBody[] two = [Shopper([.. tee.Except(["Hair_1"]), .. onHead]), Shopper([.. tee.Except(["Hair_1"]), .. onHead])];
        two[1].Node.Position = new(0.42f, 0, 0);
        foreach (var body in two) body.Node.Add(new Neighbour(body));
        host.Wait(1.5f);
        // The first term is where the right head begins, the second where the left one ends: 0.25
        // and 0.20 leave a gap of 0.05. Below zero they overlap; above 0.12 they lean away too
        // far.
        Assert.InRange(-Edge(two[1], -1) - Edge(two[0], 1), 0, 0.12f);

        static float Edge(PoolBody body, int side)
        {
            List<SkinRenderer> drawn = [];
            Outfit.Drawn(body.Node, drawn);
            var (mesh, head) = (drawn[0].Mesh!, body.Animator!.Find(Bone.Head)!);
            // Carries a corner from the resting mesh to where the head is now, as if it hung on
            // the head alone. The filter by height keeps to corners for which that will do.
            var place = mesh.BindPoses[Array.IndexOf(drawn[0].Bones, head)] * head.ToWorld;
            var points = mesh.Read().Positions.ToArray().Where(static point => point.Y is > 1.03f and < 1.45f);
            return points.Max(point => side * Vector3.Transform(point, place).X);
        }
    }

    [Fact]
    public void Nobody_goes_out_looking_odd()
    {
        Assert.Equal(0, Taste.Faults(["Face_A4", "Hair_4", "Top_38", "Bottom_31"], child: false));
        Assert.Equal(0, Taste.Faults(["Face_A5", "Hair_1", "Top_32", "Bottom_15"], child: true));
        // Each look has a fault of its own; the first differs from the good one above only in its
        // trousers.
        List<string>[] odd =
        [
            ["Face_A4", "Hair_4", "Top_38", "Bottom_15"],
            ["Face_A1", "Hair_42", "Top_32", "Bottom_31"],
            ["Face_A3", "Hair_31", "Top_7", "Bottom_31"],
            ["Face_A1", "Hair_1", "Top_1", "Bottom_48"],
        ];
        Assert.All(odd, look => Assert.True(Taste.Faults(look, child: false) > 0));
        // The same rules judge a child differently, so both kinds are tried.
        Assert.True(Taste.Faults(["Face_A3", "Hair_1", "Top_7", "Bottom_31"], child: true) > 0);

        // a dress in the snow, a woollen hat on the beach
        Assert.Equal(0, Taste.Faults(["Face_B1", "Hair_5", "Top_50", "Bottom_14"], child: false, TimeOfYear.Summer));
        Assert.True(Taste.Faults(["Face_B1", "Hair_5", "Top_50", "Bottom_14"], child: false, TimeOfYear.Winter) > 0);
        Assert.True(Taste.Faults(["Face_A1", "Hair_1", "Top_1", "Bottom_15", "Headgear_11"], child: false, TimeOfYear.Summer) > 0);

        var (look, dice) = (new List<string>(), new Dice(5));
        for (int i = 0; i < 80; i++)
        {
            host.Step(0.1);
            // Twenty draws for each of the four seasons; every fourth one is for a child, who is
            // not dressed up afterwards.
            pool.Season = (TimeOfYear)(i / 20);
            pool.Everyday(Catalog.Shoppers[i % 8], i % 2 == 0 ? ArchetypeKind.Retiree : null, look, null, i % 4 == 1);
            Assert.Equal(0, Taste.Faults(look, i % 4 == 1, pool.Season));
            if (i % 4 == 1) continue;
            pool.DressUp(look, dice);
            Assert.Equal(0, Taste.Faults(look, child: false, pool.Season));
        }
    }

    [Fact]
    public void A_piece_that_many_wear_is_drawn_less_often()
    {
        var census = new RainCensus();
        // After three of the same pair, the top at index 4 has to become rare in the draws below.
        for (int i = 0; i < 3; i++) census.Count(["Top_64", "Headgear_23"]);
        Assert.True(census.Paired(4, 0));
        var dice = new Dice(3);
        int raincoats = 0;
        for (int i = 0; i < 7000; i++) if (Wardrobe.Draw(dice, Wardrobe.RainTops, census.Tops, -1, null) == 4) raincoats++;
        // The expected share is about 2 percent, or 143 of 7000 draws; with 30 percent to either
        // side, some 100 to 185 pass.
        Assert.InRange(raincoats / 7000f, 0.13f / 6.38f * 0.7f, 0.13f / 6.38f * 1.3f);
    }

    // It goes out of sight between arm and trunk, instead of ending before the sleeve.
    [Theory]
    [InlineData("Bag_4")]
    [InlineData("Bag_2")]
    public void A_bag_s_strap_closes_under_the_arm(string bag)
    {
        const float sleeve = 0.07f;                                       // metres before the shoulder's middle
        const float arm = 0.16f;                                          // metres from the middle to the middle of an arm that hangs
        var strap = Garment.Of(bag)!.Mesh.Positions.Where(at => at.Z > sleeve).ToArray();
        // Also makes sure that there is a strap at all, since the check of all its corners would
        // pass on an empty list.
        Assert.Contains(strap, at => at.Y > 0.9f);                        // over the shoulder
        Assert.All(strap, at => Assert.InRange(MathF.Abs(at.X), 0, arm));
    }
}
