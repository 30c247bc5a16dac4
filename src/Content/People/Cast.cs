namespace Pennyway.Content.People;

/// Character models: a skeleton, and the pieces somebody wears. All neighbours are made of the one pack.
static class Cast
{
    const string Holder = "Clothes";

    static Material? paint;

    static Material Paint => paint = paint.IfAlive ?? new Material("People", Look.Toon) { Map = PeoplePalette.Paint() };

    /// Wears these pieces, with others switched off beside them. `patterns`: nothing is sewn before somebody wears it.
    public static Node Make(string name, IReadOnlyList<string> worn, IEnumerable<string>? others = null, bool patterns = false)
    {
        var root = new Node(name);
        var stature = new Node(Garment.Stature, root);
        var bones = new Node[Figure.Joints.Length];
        for (int i = 0; i < bones.Length; i++)
        {
            int parent = Figure.Parents[i];
            bones[i] = new((Bone)i switch { Figure.EyeBone => "Eyes", Figure.LidBone => Blink.Lids, Figure.HairBone => "Hair", var bone => bone.ToString() }, parent < 0 ? stature : bones[parent]) { LocalPosition = Figure.Joints[i] - (parent < 0 ? default : Figure.Joints[parent]) };
        }
        bones[(int)Figure.EyeBone].Add(new Blink());
        bones[(int)Figure.LidBone].Scale = new(Blink.Hidden);
        bones[(int)Figure.HairBone].Add(new Tresses());
        stature.Add(new Footing());
        var holder = new Node(Holder, root);
        foreach (string piece in worn) Hang(piece, holder, bones, patterns ? null : Garment.Of(piece)?.Mesh);
        if (others != null) foreach (string piece in others) if (!worn.Contains(piece)) Hang(piece, holder, bones, null).Active = false;
        root.Add(new Animator());
        return root;
    }

    static Node Hang(string piece, Node holder, Node[] bones, Mesh? mesh)
    {
        var node = new Node(piece, holder);
        node.Add(new SkinRenderer { Mesh = mesh, Bones = [.. bones], Root = bones[0], LocalBounds = new(new(0, 0.25f, 0), new(1.1f, 1.7f, 0.9f)), Materials = [Paint] });
        return node;
    }
}
