/// <summary>What a camera sees, and how few draws it takes.</summary>
public class StageTests
{
    /// <summary>
    /// One material for each look, shared by all tests of the class; being the same object is what
    /// lets equal things be joined into one draw.
    /// </summary>
    static readonly Material paint = new("Paint", Look.Toon), glass = new("Glass", Look.Glass), shade = new("Shade", Look.Shade),
        glow = new("Glow", Look.Glow);

    static Mesh Cube(string name = "Cube", float size = 1)
    {
        // The bits of i choose the corner: bit 0 is x, bit 1 is y, bit 2 is z. Corner 5 is (1, 0,
        // 1), which becomes (0.5, -0.5, 0.5) after centring, times size.
        Vector3 At(int i) => (new Vector3(i & 1, i >> 1 & 1, i >> 2) - new Vector3(0.5f)) * size;
        // Two triangles for each of the six sides. The cross product of a triangle's first two
        // edges points out of the cube: 0, 2, 3 gives -z. The tests that count visible faces rest
        // on this winding.
        int[] corners = [0, 2, 3, 0, 3, 1, 4, 5, 7, 4, 7, 6, 0, 4, 6, 0, 6, 2, 1, 3, 7, 1, 7, 5, 2, 6, 7, 2, 7, 3, 0, 1, 5, 0, 5, 4];
        return new(name) { Positions = [.. Enumerable.Range(0, 8).Select(At)], Triangles = [corners] };
    }

    /// <summary>
    /// The node takes the mesh's name, so tests can look for it by that name. Without a material it
    /// is painted solid.
    /// </summary>
    static MeshRenderer Put(Mesh mesh, Vector3 at, Material? material = null) =>
        new Node(mesh.Name) { Position = at }.Add(new MeshRenderer { Mesh = mesh, Materials = [material ?? paint] });

    /// <summary>
    /// Stands at the origin and looks along +z. With 60 degrees of view, half the picture's height
    /// is about 0.58 times the distance, so 5.8 at z = 10.
    /// </summary>
    static Camera Eye() => new Node("Eye").Add(new Camera { IsMain = true, Fov = 60, Far = 100 });

    // The calls as names, in their order.
    static string Drawn(Camera camera)
    {
        var list = new DrawList();
        Stage.Gather(camera, list);
        // Only the first CallCount entries belong to this gather. A call for several things gets
        // their number behind the name, so 100 cubes read "Cube100".
        return string.Join(' ', list.Calls.Take(list.CallCount).Select(call => $"{call.Mesh?.Name}{(call.Instances > 1 ? call.Instances : "")}"));
    }

    [Fact]
    public void Equal_things_are_one_draw_with_their_own_tints()
    {
        using var host = new HeadlessHost(countDraws: true);
        var camera = Eye();
        var mesh = Cube();
        // A grid of ten by ten, from -5 to 4 both ways, which at distance 20 lies wholly in the
        // view. Every other cube has a tint of its own, and that must not split the draw.
        for (int i = 0; i < 100; i++) Put(mesh, new(i % 10 - 5, i / 10 - 5, 20)).Tint = i % 2 == 0 ? null : new(1, 0, 0);
        host.Step(0.1);
        Assert.Equal(1, host.Counts.Draws);
        Assert.Equal("Cube100", Drawn(camera));
    }

    [Fact]
    public void A_mesh_that_nobody_reads_is_kept_small_and_is_the_same_when_read_again()
    {
        using var host = new HeadlessHost();
        Mesh read = Cube(), written = new("Flock") { Written = true, Positions = [.. Cube().Positions] };
        // Positions and corners are copied for comparing later, but flock is the very array the
        // written mesh holds.
        var (positions, corners, flock) = (read.Positions.ToArray(), read.Triangles[0].ToArray(), written.Positions);
        // Red is the corner's x, so -0.5 for corner 0: a value below zero has to survive being
        // kept small.
        read.Colors = [.. positions.Select(at => new Color(at.X, 1, 1))];
        (read.BoneCounts, read.Weights) = ([.. positions.Select(_ => (byte)1)], [.. positions.Select((_, i) => (i, 1f))]);
        // The second list starts with the last vertex, so the highest index is used as well.
        read.Triangles = [corners, [positions.Length - 1, 0, 1]];
        // 200 seconds in which nobody touches the mesh.
        for (int i = 0; i < 2000; i++) host.Step(0.1);
        Device.GiveBack();
        Assert.Equal(0, read.Spread);
        Assert.Equal(positions, read.Read().Positions);
        Assert.Equal(corners, read.Read().Corners(0));
        // Read() looks into the small form, whereas the properties asked for below hand out whole
        // arrays again.
        Assert.Equal(0, read.Spread);                                     // a look in passing leaves it small
        Assert.Equal(positions, read.Positions);
        Assert.Equal(corners, read.Triangles[0]);
        Assert.Equal([positions.Length - 1, 0, 1], read.Triangles[1]);
        Assert.Equal((positions.Length - 1, 1f), read.Weights[^1]);
        Assert.Equal(positions.Length, read.BoneCounts.Length);
        Assert.Equal(-0.5f, read.Colors[0].R);
        // A mesh marked Written keeps its array, so whoever holds a reference still writes into
        // the mesh.
        Assert.Same(flock, written.Positions);
    }

    [Fact]
    public void The_game_halts_to_give_memory_back_only_where_nobody_sees_it()
    {
        using var host = new HeadlessHost();
        var camera = Eye();
        var halts = 0;
        Device.Halts = () => halts++;
        // Asks for memory back while the camera is uncovered. For the next 60 seconds the request
        // only waits, and it is met once when the camera is covered.
        Device.GiveBack();
        for (int i = 0; i < 600; i++) host.Step(0.1);
        Assert.Equal(0, halts);
        camera.Covered = true;
        for (int i = 0; i < 3; i++) host.Step(0.1);
        Assert.Equal(1, halts);
        camera.Covered = false;
        Device.GiveBack();
        // Pausing is the other moment at which a waiting request is met, here without a further
        // step.
        host.Pause(true);
        Assert.Equal(2, halts);
        // The callback is static and would otherwise outlive this test.
        Device.Halts = null;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_gone_can_be_forgotten_drawn_or_not(bool countDraws)
    {
        using var host = new HeadlessHost(countDraws: countDraws);
        Eye();
        var gone = PutAndTake();
        // Steps on, so that whatever the last frames still held of the node has been replaced
        // before the collection.
        for (int i = 0; i < 3; i++) host.Step(0.1);
        GC.Collect();
        Assert.False(gone.TryGetTarget(out _));

        // Kept out of line so that renderer lives in a frame of its own. Inlined, it could stay in
        // a slot of the test's frame and keep the node alive through the collection.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        WeakReference<Node> PutAndTake()
        {
            var renderer = Put(Cube(), new(0, 0, 20));
            renderer.SeenChanged = _ => { };
            host.Step(0.1);
            renderer.Node.Destroy();
            host.Step(0.1);
            // Only the weak reference leaves the method, so the test itself keeps nothing alive.
            return new(renderer.Node);
        }
    }

    [Fact]
    public void Only_what_stands_in_the_view_is_drawn_and_knows_it()
    {
        using var host = new HeadlessHost(countDraws: true);
        var camera = Eye();
        // Behind lies at the camera's back. Beside is 30 to the side at distance 10, far outside
        // the picture's edge.
        MeshRenderer before = Put(Cube("Before"), new(0, 0, 10)), behind = Put(Cube("Behind"), new(0, 0, -10)),
            beside = Put(Cube("Beside"), new(30, 0, 10));
        var told = new List<bool>();
        before.SeenChanged = told.Add;
        host.Step(0.1);
        Assert.Equal("Before", Drawn(camera));
        Assert.Equal((true, false, false), (before.Seen, behind.Seen, beside.Seen));

        camera.Node.Rotation = Maths.Euler(0, 180, 0);
        host.Step(0.1);
        host.Step(0.1);
        Assert.Equal((false, true), (before.Seen, behind.Seen));
        // Told once for each change and not once for each frame: seen at first, unseen after the
        // turn, and nothing for the second step after it.
        Assert.Equal([true, false], told);

        // From here on nothing is stepped: a move, a hiding, a switch, a new mesh and a removal
        // must each show in the very next gather.
        before.Node.Position = new(0, 0, -5);
        behind.Hidden = true;
        Assert.Equal("Before", Drawn(camera));
        before.Node.Active = false;
        Assert.Equal("", Drawn(camera));
        before.Node.Active = true;
        // The name drawn comes from the mesh, so the same node now reads as "Beside".
        before.Mesh = beside.Mesh;
        Assert.Equal("Beside", Drawn(camera));
        before.Node.DestroyNow();
        Assert.Equal("", Drawn(camera));
    }

    [Fact]
    public void Solid_comes_near_first_then_shade_then_panes_from_far_then_added_light()
    {
        using var host = new HeadlessHost(countDraws: true);
        var camera = Eye();
        Put(Cube("Far"), new(0, 0, 30));
        Put(Cube("Near"), new(0, 0, 5));
        Put(Cube("Lamp"), new(0, 0, 9), glow);
        Put(Cube("NearPane"), new(0, 0, 8), glass);
        Put(Cube("FarPane"), new(0, 0, 20), glass);
        Put(Cube("Shadow"), new(0, 0, 10), shade);
        Put(Cube("Feet"), new(0, 0, 10), shade).Order = 1;
        Put(Cube("Mark"), new(0, 0, 40), new Material("Mark", Look.Sprite) { OnTop = true });
        // Order outranks the look: Feet is shade like Shadow but, with Order 1, comes after the
        // light of Lamp. Within Order 0, solid things go from 5 to 30 and panes from 20 to 8. Mark
        // is last for being OnTop, though it is the farthest.
        Assert.Equal("Near Far Shadow FarPane NearPane Lamp Feet Mark", Drawn(camera));
    }

    [Fact]
    public void A_nearer_sign_covers_all_of_one_behind_it_whatever_the_order_of_their_parts()
    {
        using var host = new HeadlessHost(countDraws: true);
        var camera = Eye();
        foreach (var (name, away, order) in new[] { ("Stars", 5, 2), ("Thought", 9, 8) })
        {
            var sign = new Node(name) { Position = new(0, 0, away) };
            // The picture is made before its back, so the order of making can't be what sorts
            // them.
            foreach (var (part, above) in new[] { ("Picture", 1), ("Back", 0) })
            {
                var made = Put(Cube(name + part), new(0, 0, away), glass);
                (made.Order, made.Sign) = (order + above, sign);
            }
        }
        Put(Cube("Pane"), new(0, 0, 3), glass).Order = 7;
        // Thought has the higher orders, 8 and 9 against 2 and 3, yet it comes first because it
        // stands farther away. Order sorts only the parts within one sign. The pane has no sign
        // and goes before both, in spite of its Order 7 and being nearest.
        Assert.Equal("Pane ThoughtBack ThoughtPicture StarsBack StarsPicture", Drawn(camera));
    }

    [Fact]
    public void The_coarse_twin_stands_in_while_the_thing_is_low_on_screen()
    {
        using var host = new HeadlessHost(height: 720, countDraws: true);
        var camera = Eye();
        var mesh = Cube("Fine");
        mesh.FarMesh = Cube("Coarse");
        Put(mesh, new(0, 0, 5));        // 125 pixels
        Put(mesh, new(0, 0, 40));       // 16 pixels
        Assert.Equal("Fine Coarse", Drawn(camera));

        var shelf = new Mesh("Shelf");
        // The pieces carry their distance of 40 in their own vertices, so the shelf's node can
        // stand at the origin. Board has no coarse twin, but one piece with a twin is enough for
        // the joined mesh to get a "far" one.
        Mesh.Combine(shelf, [[new(mesh, 0, Matrix4x4.CreateTranslation(0, 0, 40)), new(Cube("Board"), 0, Matrix4x4.CreateTranslation(9, 0, 40))]]);
        // Put named both nodes after their mesh; switched off, they leave the shelf alone in the
        // list.
        foreach (var node in World.Scene.Children.Where(node => node.Name == "Fine")) node.Active = false;
        Put(shelf, default);
        Assert.Equal("Shelf far", Drawn(camera));
    }

    [Fact]
    public void A_mesh_that_only_the_device_still_has_reads_as_empty()
    {
        var mesh = Cube();
        mesh.Drop();
        var open = mesh.Read();
        // After Drop the section can still be asked for; it comes back empty and doesn't throw.
        Assert.True(open.Positions.IsEmpty && open.Corners(0).IsEmpty);
    }

    [Fact]
    public void What_is_joined_late_is_the_same_up_close_whatever_was_taken_from_it_before()
    {
        using var host = new HeadlessHost(height: 720, countDraws: true);
        var camera = Eye();
        var pack = Cube("Pack");
        pack.FarMesh = Cube("Block");
        Mesh early = new("Early"), late = new("Late") { Late = true };
        foreach (var mesh in (Mesh[])[early, late])
        {
            Mesh.Combine(mesh, [[.. Enumerable.Range(0, 3).Select(x => new MeshPiece(pack, 0, Matrix4x4.CreateTranslation(x, 0, 0)))]]);
            // Cuts by 36 corners, the length of one whole pack; three of them were joined.
            mesh.CutOff(0, pack.Triangles[0].Length);
            mesh.Changed();
        }
        // Seen from afar first, so the cut is already made when the full mesh of the late one is
        // wanted up close.
        var shelf = Put(late, new(0, 0, 40));
        Assert.Equal("Late far", Drawn(camera));
        shelf.Node.Position = new(0, 0, 5);
        Assert.Equal("Late", Drawn(camera));
        Assert.Equal(Shown(early), Shown(late));

        // Triangles whose first two corners are the same cover nothing and are skipped. The rest
        // are compared by position, so the two meshes may number their vertices differently.
        static Vector3[] Shown(Mesh mesh) => [.. mesh.Triangles[0].Chunk(3).Where(corners => corners[0] != corners[1]).SelectMany(corners => corners.Select(corner => mesh.Positions[corner]))];
    }

    [Fact]
    public void What_stands_wholly_behind_a_wall_is_left_out()
    {
        using var host = new HeadlessHost(countDraws: true);
        var camera = Eye();
        // The wall covers x from -10 to 0 and y from -2 to 2. Seen from the origin it hides, at
        // distance 14, all between x -14 and 0. Peeps reaches to 0.1 and so shows, and Over, at
        // distance 16, stands above the 3.2 that is hidden there.
        new Node("Wall") { Position = new(-5, 0, 10) }.Add(new Blind { Size = new(10, 4) });     // its right edge stands at 0
        Put(Cube("Hidden"), new(-3, 0, 12));
        Put(Cube("Peeps"), new(-0.4f, 0, 14));
        Put(Cube("Over"), new(-3, 5, 16));
        Put(Cube("Before"), new(-3, 0, 8));
        Assert.Equal("Before Peeps Over", Drawn(camera));

        (camera.Node.Position, camera.Node.Rotation) = (new(0, 0, 25), Maths.Euler(0, 180, 0));
        // A wall hides from both sides: from z = 25 it is Before that disappears, and Hidden that
        // comes into view. Near still goes first, at distances of about 9, 11 and 13 in depth.
        Assert.Equal("Over Peeps Hidden", Drawn(camera));
    }

    /// <summary>Wherever the room stands: what is seen past its walls comes after what is in it, however near.</summary>
    [Fact]
    public void A_room_is_drawn_before_what_stands_outside()
    {
        using var host = new HeadlessHost(countDraws: true);
        var camera = Eye();
        camera.Node.Rotation = Maths.Euler(0, 50, 0);
        Put(Cube("Street"), new(4, 0, 12));
        Put(Cube("Room"), new(18, 0, 8));
        // Street is about 12.6 away and Room 19.7, so without a wall the nearer one comes first.
        Assert.Equal("Street Room", Drawn(camera));
        new Node("Wall") { Position = new(-5, 0, 10) }.Add(new Blind { Size = new(10, 4) });
        // The wall ends at x = 0 and hides neither of them. Its plane at z = 10 still parts them:
        // Room, at z = 8, is on the camera's side and goes first although it is farther away.
        Assert.Equal("Room Street", Drawn(camera));
    }

    // A street is one thing that reaches past the wall: without a GPU only the part beside it is drawn.
    [Theory]
    [InlineData(-3, 0, 12, false)]
    [InlineData(-0.4f, 0, 14, true)]        // peeps out
    [InlineData(-3, 0, 8, true)]            // before it
    public void Triangles_behind_a_wall_are_not_picked(float x, float y, float z, bool seen)
    {
        using var host = new HeadlessHost(countDraws: true);
        var camera = Eye();
        new Node("Wall") { Position = new(-5, 0, 10) }.Add(new Blind { Size = new(10, 4) });
        // The result isn't needed. The gather has to run after the wall is put up and before Pick,
        // whose arguments say nothing of the wall.
        Drawn(camera);
        var cube = Cube("Street");
        // A plane that cuts nothing off: with any point (x, y, z, 1) it gives 1, which is never
        // negative.
        Vector4 everywhere = new(0, 0, 0, 1);
        // The first three rows of the cube's placement, with the shift in the last number of each
        // row.
        ReadOnlySpan<Vector4> rows = [new(1, 0, 0, x), new(0, 1, 0, y), new(0, 0, 1, z)];
        int corners = cube.Sections[0].Count;
        var into = new ushort[corners + 1];
        // Of counts in corners, Pick in triangles: 36 corners are 12 triangles.
        int picked = MeshFaces.Of(cube, 0, corners)!.Pick(0, corners / 3,
            new(new(camera.Node.Position, 1), everywhere, everywhere, everywhere, everywhere), rows, into);
        Assert.Equal(seen, picked > 0);
    }

    [Fact]
    public void Behind_a_wall_with_an_opening_only_what_it_shows_is_drawn()
    {
        using var host = new HeadlessHost(countDraws: true);
        var camera = Eye();
        // A corner and two edges: the opening covers x from 1 to 3 and y from -1 to 1 at z = 10.
        // At z = 20 it shows twice that, x from 2 to 6 and y up to 2, so Shown is in it, Beside
        // and Over aren't. Within stands in the wall's plane and isn't cut away.
        camera.Opening = new(new(1, -1, 10), new(2, 0, 0), new(0, 2, 0));
        Put(Cube("Before"), new(-3, 0, 8));
        Put(Cube("Within"), new(-6, 0, 10));
        Put(Cube("Shown"), new(4, 0, 20));
        Put(Cube("Beside"), new(-4, 0, 20));
        Put(Cube("Over"), new(4, 6, 20));
        Put(Cube("Row"), new(0, 0, 40)).Node.Scale = new(80, 1, 1);
        Assert.Equal("Before Within Shown Row", Drawn(camera));

        camera.Node.Rotation = Maths.Euler(0, -60, 0);                     // the opening is out of sight, the row's end isn't
        Assert.Equal("Before Within", Drawn(camera));
        camera.Opening = null;
        Assert.Contains("Row", Drawn(camera));
    }

    /// <summary>
    /// The eye sees two triangles for each side it stands outside of: one side from straight ahead,
    /// three from (5, 5, -9). At x = 0.4 it is still within the cube's half width of 0.5, so the
    /// right side is turned away.
    /// </summary>
    [Theory]
    [InlineData(0, 0, -9, 1, 2)]            // straight before a face
    [InlineData(5, 0, -9, 1, 4)]
    [InlineData(5, 5, -9, 1, 6)]
    [InlineData(5, 5, -9, -2, 6)]           // mirrored and stretched
    [InlineData(0.4f, 0, -9, 1, 2)]         // beside its middle, but before the face
    public void A_view_picks_the_faces_that_look_at_it(float x, float y, float z, float scale, int seen)
    {
        var cube = Cube();
        Vector4[] rows = [new(scale, 0, 0, 0), new(0, 1, 0, 0), new(0, 0, 1, 0)];
        var into = new ushort[40];
        var everywhere = new Vector4(0, 0, 0, 1);
        var eye = new Vector4(x, y, z, 1);
        // Pick returns corners and not triangles, hence the factor 3.
        Assert.Equal(seen * 3, MeshFaces.Of(cube, 0, 36)!.Pick(0, 12, new(eye, everywhere, everywhere, everywhere, everywhere), rows, into));
        // This plane keeps only x of 5 and more. The cube reaches to 1 at most, even when
        // stretched by 2, so nothing is left.
        Assert.Equal(0, MeshFaces.Of(cube, 0, 36)!.Pick(0, 12, new(eye, new(1, 0, 0, -5), everywhere, everywhere, everywhere), rows, into));
    }

    [Fact]
    public void Joined_pieces_keep_their_place_and_their_faces()
    {
        using var host = new HeadlessHost();
        // No triangle uses the vertex at (9, 9, 9), so it must not get into the joined mesh: three
        // and three make six. This piece has normals but no colours, the next one colours but no
        // normals.
        var corner = new Mesh("Corner") { Positions = [new(9, 9, 9), default, Vector3.UnitY, Vector3.UnitX], Normals = [default, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ], Triangles = [[1, 2, 3]] };
        var plain = new Mesh("Plain") { Positions = [default, Vector3.UnitY, Vector3.UnitX], Colors = [new(0.5f, 0, 0, 2), default, default], Triangles = [[0, 1, 2]] };
        var joined = new Mesh("Joined");
        Mesh.Combine(joined, [[new(corner, 0, Matrix4x4.CreateScale(-2, 1, 1)), new(plain, 0, Matrix4x4.CreateTranslation(0, 5, 0))]]);

        Assert.Equal(6, joined.Positions.Length);
        Assert.Equal([0, 2, 1, 3, 4, 5], joined.Triangles[0]);      // the mirrored piece winds the other way round
        // UnitX scaled by -2. The vertices keep their order, and only the indices are swapped for
        // the mirrored piece.
        Assert.Equal(new(-2, 0, 0), joined.Positions[2]);
        Assert.Equal(new(0, 5, 0), joined.Positions[3]);
        // The piece without normals gets ones that point up.
        Assert.Equal([-Vector3.UnitZ, Vector3.UnitY], [joined.Normals[0], joined.Normals[3]]);
        // The piece without colours gets white with an alpha of 0, and the alpha of 2 isn't
        // clipped.
        Assert.Equal([new Color(1, 1, 1, 0), new Color(0.5f, 0, 0, 2)], [joined.Colors[0], joined.Colors[3]]);
    }

    [Fact]
    public void Points_go_to_the_screen_and_back()
    {
        using var host = new HeadlessHost(width: 1600, height: 900);
        // A camera that is switched off still converts points, so nothing needs to be drawn here.
        var camera = new Node("Eye") { Position = new(1, 2, 3), Rotation = Maths.Euler(20, 130, 0) }.Add(new Camera { Enabled = false });
        foreach (var screen in new Vector2[] { new(0, 0), new(800, 450), new(1500, 100) })
        {
            var ray = camera.RayAt(screen);
            var back = camera.ToScreen(ray.From + ray.Along * 7);
            Assert.True(Vector2.Distance(screen, new(back.X, back.Y)) < 0.1f, $"{screen} came back as {back}");
        }
        // Z is the depth before the camera and turns negative behind it.
        Assert.True(camera.ToScreen(camera.Node.Position - camera.Node.Forward * 4).Z is > -4.01f and < -3.99f);
        // 450 is the middle of the height, so a point above the line of sight shows that Y grows
        // upwards.
        Assert.True(camera.ToScreen(camera.Node.Position + camera.Node.Forward + camera.Node.Up * 0.1f).Y > 450);
    }
}
