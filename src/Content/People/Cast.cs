/*
 * Builds the node tree of a person: a root, a stature node that carries the bones, and a holder
 * with one skinned node per piece of clothing. Make lays the bones first, because blinking, hair
 * and clothes all attach to them. Skeleton takes its joints as arguments, so CatModel builds the
 * cat's bones with it too.
 */
namespace Pennyway.Content.People;

/// <summary>Character models: a skeleton, and the pieces somebody wears. All neighbours are made of the one pack.</summary>
static class Cast
{
    const string HolderName = "Clothes";

    static Material? paint;

    static Material Paint => paint = paint.IfAlive ?? new Material("People", Look.Toon) { Map = PeoplePalette.Paint() };

    /// <summary>Wears these pieces, with others switched off beside them. `patterns`: nothing is sewn before somebody wears it.</summary>
    public static Node Make(string name, IReadOnlyList<string> worn, IEnumerable<string>? others = null, bool patterns = false)
    {
        var root = new Node(name);
        var stature = new Node(Garment.Stature, root);
        var bones = Skeleton(stature, Figure.Joints, Figure.Parents, NameOf);
        bones[(int)Figure.EyeBone].Add(new Blink());
        bones[(int)Figure.LidBone].Scale = new(Blink.HiddenScale);
        bones[(int)Figure.HairBone].Add(new Tresses());
        stature.Add(new Footing());
        var holder = new Node(HolderName, root);
        // With `patterns` on, the mesh stays null and Garment.Of is not asked, but the node and
        // its bones are there all the same.
        foreach (string piece in worn) Hang(piece, holder, bones, patterns ? null : Garment.Of(piece)?.Mesh);
        // A piece in both lists is hung once, as worn.
        if (others != null) foreach (string piece in others) if (!worn.Contains(piece)) Hang(piece, holder, bones, null).Active = false;
        root.Add(new Animator());
        return root;
    }

    /// <summary>A node at each joint, hung on its parent's.</summary>
    public static Node[] Skeleton(Node root, Vector3[] joints, int[] parents, Func<int, string> name)
    {
        var bones = new Node[joints.Length];
        for (int i = 0; i < bones.Length; i++)
        {
            int parent = parents[i];
            // Joints are given in the root's space, so the parent's joint is taken off. The cat's
            // joint 2 at height 0.18 under joint 1 at 0.17 gets 0.01. Parents must stand before
            // their children, or bones[parent] is still null here.
            var (holder, at) = parent < 0 ? (root, default) : (bones[parent], joints[parent]);
            bones[i] = new(name(i), holder) { LocalPosition = joints[i] - at };
        }
        return bones;
    }

    static string NameOf(int bone) => (Bone)bone switch
    {
        Figure.EyeBone => "Eyes",
        Figure.LidBone => Blink.Lids,
        Figure.HairBone => "Hair",
        var own => own.ToString(),
    };

    static Node Hang(string piece, Node holder, Node[] bones, Mesh? mesh)
    {
        var node = new Node(piece, holder);
        var room = new Bounds(new(0, 0.25f, 0), new(1.1f, 1.7f, 0.9f));
        node.Add(new SkinRenderer { Mesh = mesh, Bones = [.. bones], Root = bones[0], LocalBounds = room, Materials = [Paint] });
        return node;
    }
}
