namespace Pennyway;

/// <summary>Cuts aprons to fit: thin slabs of cloth laid over whatever the body wears, moving with the clothes below.</summary>
public static class ApronMaker
{
    const float KneeHeight = 0.28f;                                       // metres: how low the body is measured
    const float ShinHeight = 0.12f;                                       // metres: how low the body is measured for a long apron
    const float ClearOfClothes = 0.007f;                                  // metres further out, over the coarser clothes seen from afar

    const float RowGather = 0.7f;                                         // how much closer rows lie at the round corners above and below

    const float HipsY = 0.46f;                                            // metres: where the next part of the body takes hold
    const float SpineY = 0.58f;                                           // metres
    const float ChestY = 0.72f;                                           // metres
    const float SoftOver = 0.04f;                                         // metres over which one hold passes into the next
    const float LegsOver = 0.12f;                                         // metres over which the hips pass into the legs
    const float BetweenLegs = 0.14f;                                      // metres over which one leg passes into the other
    const float TiesShare = 0.62f;                                        // share of a thigh's movement that its ties make

    static readonly List<Vector3> positions = [];
    static readonly List<Vector2> uvs = [];
    static readonly List<int> triangles = [];
    static readonly List<float> shades = [];

    /// <summary>Cuts an apron to fit a body. `along`: the shade of each vertex, plus 2 where it is ivory.</summary>
    public static Mesh? Make(ApronCut cut, Swatch color, SkinRenderer skin, Mesh? top, Mesh? bottom, bool overSkirt, out float[] along)
    {
        bool isLong = cut == ApronCut.Long;
        var key = (skin.Mesh!, top, bottom, isLong);
        var bodies = SewingBox.Here.Bodies;
        if (!bodies.TryGetValue(key, out var body))
        {
            var front = new ApronField(skin.Mesh, top, bottom, isLong ? ShinHeight : KneeHeight);
            bodies[key] = body = (front, new(skin.Mesh, top, bottom, ApronTies.Lowest, behind: true));
        }

        foreach (var panel in ApronPanel.Of(cut)) Slab(panel, body.Front, color);
        if (cut != ApronCut.Vest)
        {
            Band(body.Back, color);
            foreach (var panel in ApronTies.Of(cut)) Slab(panel, body.Back, color, behind: true);
        }
        along = [.. shades];
        shades.Clear();
        if (positions.Count == 0) return null;

        var mesh = new Mesh("Apron_" + cut)
        {
            Positions = [.. positions],
            Uvs = [.. uvs],
            Triangles = [[.. triangles]],
            BindPoses = skin.Mesh!.BindPoses,
        };
        mesh.Normals = Normals(mesh.Positions, mesh.Triangles[0]);
        // the same streams as all clothes, so that it joins them
        mesh.Tangents = new Vector4[positions.Count];
        var cloth = new Color[positions.Count];
        Array.Fill(cloth, new(1, 1, 1, 0));
        mesh.Colors = cloth;
        Skin(mesh, skin, overSkirt);
        mesh.FarMesh = Repainted.Copy(mesh, mesh.Name, mesh.Uvs);
        mesh.FarMesh.Positions = [.. positions.Select(static at => at.Z > 0 ? at with { Z = at.Z + ClearOfClothes } : at)];
        positions.Clear();
        uvs.Clear();
        triangles.Clear();
        return mesh;
    }

    // `behind`: lies on the back, and nobody sees its own back.
    static void Slab(ApronPanel panel, ApronField field, Swatch color, bool behind = false)
    {
        var side = behind ? -1 : 1;
        int start = positions.Count, rows = panel.Rows, columns = panel.Columns;
        for (int layer = 0; layer < 2; layer++)
            for (int row = 0; row < rows; row++)
            {
                float even = row / (rows - 1f), down = even - RowGather * MathF.Sin(even * MathF.Tau) / MathF.Tau;
                float y = float.Lerp(panel.Top, panel.Bottom, down), shade = float.Lerp(panel.Light, panel.Dark, down);
                var (left, right) = panel.Span(y);
                float edge = MathF.Min(y - panel.Bottom, panel.Top - y);
                if (edge < panel.Round)
                {
                    float inner = panel.Round - edge;
                    float cut = panel.Round - MathF.Sqrt(MathF.Max(0, panel.Round * panel.Round - inner * inner));
                    cut = MathF.Min(cut, 0.45f * (right - left));
                    (left, right) = (left + cut, right - cut);
                }
                for (int column = 0; column < columns; column++)
                {
                    float across = column / (columns - 1f), x = float.Lerp(left, right, across), arch = 2 * across - 1;
                    float off = layer == 0 ? panel.Front + (1 - arch * arch) * panel.Bulge : panel.Back;
                    positions.Add(new(side * x, y, side * (field.Sample(x, y) + off)));
                    uvs.Add((panel.Ivory ? Swatch.Ivory : color).At(shade));
                    shades.Add(shade + (panel.Ivory ? 2 : 0));
                }
            }
        int Front(int row, int column) => start + row * columns + column;
        int Back(int row, int column) => start + (rows + row) * columns + column;
        for (int row = 0; row < rows - 1; row++)
            for (int column = 0; column < columns - 1; column++)
            {
                Quad(Front(row, column), Front(row + 1, column), Front(row + 1, column + 1), Front(row, column + 1));
                if (!behind) Quad(Back(row, column), Back(row, column + 1), Back(row + 1, column + 1), Back(row + 1, column));
            }
        int around = 2 * (rows + columns) - 4;
        for (int i = 0; i < around; i++)
        {
            var (row, column) = Edge(i, rows, columns);
            var (nextRow, nextColumn) = Edge((i + 1) % around, rows, columns);
            Quad(Front(row, column), Front(nextRow, nextColumn), Back(nextRow, nextColumn), Back(row, column));
        }
    }

    // From one edge of the apron behind the waist to the other.
    static void Band(ApronField back, Swatch color)
    {
        const float halfWidth = 0.016f;                                   // metres
        const float thickness = 0.011f;                                   // metres
        ReadOnlySpan<(float Up, float Out, float Shade)> outline =
            [(halfWidth, 0, 0.7f), (halfWidth, thickness, 0.95f), (-halfWidth, thickness, 0.75f), (-halfWidth, 0, 0.5f)];
        const int columns = ApronTies.Columns + 1;
        int start = positions.Count;
        foreach (var (up, off, shade) in outline)
            for (int column = 0; column < columns; column++)
            {
                var at = ApronTies.Towards(column) * (back.Waist(column) + off);
                positions.Add(new(at.X, ApronTies.Waist + up, at.Y));
                uvs.Add(color.At(shade));
                shades.Add(shade);
            }
        for (int row = 0; row + 1 < outline.Length; row++)
            for (int column = 0; column + 1 < columns; column++)
            {
                int at = start + row * columns + column;
                Quad(at, at + columns, at + columns + 1, at + 1);
            }
    }

    // Walks round the border of a grid, from its first corner along the first row.
    static (int Row, int Column) Edge(int i, int rows, int columns)
    {
        if (i < columns - 1) return (0, i);
        int down = i - (columns - 1);
        if (down < rows - 1) return (down, columns - 1);
        int back = down - (rows - 1);
        return back < columns - 1 ? (rows - 1, columns - 1 - back) : (2 * columns + 2 * rows - 4 - i, 0);
    }

    static void Quad(int a, int b, int c, int d) => triangles.AddRange([a, b, c, a, c, d]);

    static Vector3[] Normals(Vector3[] at, int[] corners)
    {
        var sums = new Vector3[at.Length];
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            int a = corners[i], b = corners[i + 1], c = corners[i + 2];
            var normal = Vector3.Cross(at[b] - at[a], at[c] - at[a]);
            sums[a] += normal;
            sums[b] += normal;
            sums[c] += normal;
        }
        for (int i = 0; i < sums.Length; i++) sums[i] = sums[i].LengthSquared() > 1e-14f ? Vector3.Normalize(sums[i]) : Vector3.UnitZ;
        return sums;
    }

    // It goes with the trunk down to the hips, and from there with the thighs: over trousers all the way,
    // so that no knee comes through, over a skirt as the skirt does.
    static void Skin(Mesh mesh, SkinRenderer skin, bool overSkirt)
    {
        int At(Bone bone) => Math.Max(0, Array.FindIndex(skin.Bones, one => one.Alive && one.Name == bone.ToString()));
        var (hips, spine, chest, right, left) = (At(Bone.Hips), At(Bone.Spine), At(Bone.Chest), At(Bone.UpperLegR), At(Bone.UpperLegL));
        var counts = new byte[mesh.Positions.Length];
        var weights = new List<(int Bone, float Share)>(counts.Length * 3);
        for (int i = 0; i < counts.Length; i++)
        {
            var at = mesh.Positions[i];
            var (x, y, z) = (at.X, at.Y, at.Z);
            int from = weights.Count;
            if (y > (SpineY + ChestY) / 2) Share(spine, chest, Maths.Smooth((y - ChestY) / (2 * SoftOver) + 0.5f));
            else if (y > HipsY) Share(hips, spine, Maths.Smooth((y - SpineY) / (2 * SoftOver) + 0.5f));
            else if (overSkirt)
            {
                var holds = Drape.Holds(at);
                Legs(holds.Back, holds.Right, holds.Left);
            }
            else
            {
                float thighs = Maths.Smooth((HipsY - y) / LegsOver) * (z < 0 ? TiesShare : 1);
                float aside = Maths.Smooth(x / (2 * BetweenLegs) + 0.5f);
                Legs(0, thighs * aside, thighs * (1 - aside));
            }
            counts[i] = (byte)(weights.Count - from);
        }
        (mesh.BoneCounts, mesh.Weights) = (counts, [.. weights]);

        void Share(int one, int other, float share)
        {
            Add(one, 1 - share);
            Add(other, share);
        }

        void Legs(float back, float rightLeg, float leftLeg)
        {
            Add(hips, 1 - back - rightLeg - leftLeg);
            Add(spine, back);
            Add(right, rightLeg);
            Add(left, leftLeg);
        }

        void Add(int bone, float share)
        {
            if (share > 0.001f) weights.Add((bone, share));
        }
    }
}
