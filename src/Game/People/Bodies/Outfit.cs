namespace Pennyway;

/// <summary>Draws a dressed character as one mesh instead of nine, and takes it apart again when the clothes change.</summary>
public sealed class Outfit : Component
{
    // Slots in the order of merging: what comes first lies innermost.
    static readonly string[] layers = ["Body_", "Shoes_", "Bottom_", "Glove_", "Top_", "Face_", "Hair_", "Eyewear_", "Headgear_", "Bag_"];

    static readonly List<SkinRenderer> found = [];
    static readonly List<Candidate> candidates = [];
    static Task? sewing;                                                  // one at a time: the game needs the other cores

    readonly record struct Candidate(SkinRenderer Skin, int Rank, int Streams);

    SkinRenderer? carrier;
    Mesh? carrierMesh, merged;
    Node?[] carrierBones = [];
    Node? carrierRoot;
    Bounds carrierBounds;
    Material[] carrierMaterials = [];
    Task<Mesh?[]>? close;                                                 // the same pieces, finer
    bool fine;
    Lap? lap;
    readonly List<SkinRenderer> folded = [], apart = [];

    internal HeadOutline? Head { get; private set; }

    // Whole characters, by their root ------------------------------------------------------------------------------

    public static Outfit? Merge(Node? body)
    {
        if (!body.Alive) return null;
        var outfit = body.Get<Outfit>() ?? body.Add(new Outfit());
        outfit.Build();
        return outfit;
    }

    /// <summary>Dresses somebody more finely whose face fills the picture, until the next change of clothes.
    /// The finer pieces are sewn beside the game: ask again until it answers true, or wait for them.</summary>
    public static bool Refine(Node? body, bool waits = false)
    {
        if (!body.Alive || body.Get<Outfit>() is not { carrier.Alive: true, fine: false } outfit) return false;
        if (!waits && !Screen.Live) return false;                         // nobody looks
        if (outfit.close == null)
        {
            if (!waits && sewing is { IsCompleted: false }) return false;
            var uniform = body.Get<Uniformed>();
            var patterns = outfit.Pieces().Select(piece => (Garment.Of(piece.Node.Name)?.Close, uniform?.DyeOf(piece))).ToArray();
            sewing = outfit.close = Task.Run(() => Array.ConvertAll(patterns, Sewn));
        }
        if (!waits && !outfit.close.IsCompleted) return false;
        outfit.Build(outfit.close.Result);
        return true;
    }

    static Mesh? Sewn((Func<Mesh>? Sew, Func<Vector2[], Vector2[]>? Dye) piece)
    {
        var mesh = piece.Sew?.Invoke();
        for (var one = mesh; one != null && piece.Dye != null; one = one.FarMesh) one.Uvs = piece.Dye(one.Uvs);
        return mesh;
    }

    /// <summary>Lays the clothes of somebody who sits:
    /// a skirt in the lap and a bag over the chair's back, not through it. Null: they stand.</summary>
    internal static void Seat(Node? body, Lap? lap)
    {
        if (!body.Alive || body.Get<Outfit>() is not { carrier.Alive: true } outfit || outfit.lap == lap) return;
        outfit.lap = lap;
        if (Wardrobe.InSkirt(body) || Wardrobe.WithBag(body)) outfit.Build();
    }

    // What is drawn as one, in the order of merging.
    IEnumerable<SkinRenderer> Pieces() => folded.Prepend(carrier!);

    /// <summary>Parts the outfit into its pieces again, before any of them changes.</summary>
    public static void Split(Node? body)
    {
        if (body.Alive && body.Get<Outfit>() is { } outfit) outfit.Undo();
    }

    /// <summary>Parts the outfit and empties its merged mesh, which stays for the next visit.</summary>
    public static void Release(Node? body)
    {
        if (!body.Alive || body.Get<Outfit>() is not { } outfit) return;
        outfit.Undo();
        outfit.lap = null;
        if (outfit.merged.Alive) OutfitMerge.Empty(outfit.merged);
    }

    public static void Dress(Node? body, IReadOnlyList<(string Group, string? Piece)>? parts)
    {
        if (!body.Alive || parts == null) return;
        Split(body);
        for (int i = 0; i < parts.Count; i++) Wear(body, parts[i].Group, parts[i].Piece);
        Merge(body);
    }

    /// <summary>Puts on this piece of a slot and no other; null bares the slot, an unknown piece changes nothing.</summary>
    public static void Wear(Node? body, string? group, string? piece)
    {
        if (!body.Alive || string.IsNullOrEmpty(group)) return;
        if (piece != null && Piece(body, piece) == null) return;

        body.Gather(found);
        foreach (var skin in found)
            if (InGroup(skin.Node.Name, group)) skin.Node.Active = skin.Node.Name == piece;
        found.Clear();
    }

    public static SkinRenderer? Piece(Node? body, string name)
    {
        if (!body.Alive) return null;
        body.Gather(found);
        var piece = found.Find(skin => skin.Node.Name == name);
        found.Clear();
        return piece;
    }

    /// <summary>Lists what actually draws the character: to fade, tint or ghost it.</summary>
    public static void Drawn(Node? body, List<SkinRenderer> into)
    {
        if (!body.Alive) return;
        if (body.Get<Outfit>() is { carrier: { Alive: true } carrier } outfit)
        {
            into.Add(carrier);
            foreach (var piece in outfit.apart) if (piece.Alive) into.Add(piece);
            return;
        }
        body.Gather(found);
        foreach (var piece in found) if (Worn(piece.Node, body)) into.Add(piece);
        found.Clear();
    }

    // One character ----------------------------------------------------------------------------------------------

    void Build(Mesh?[]? finer = null)
    {
        Undo();
        ChoosePieces();
        if (candidates.Count < 2)
        {
            foreach (var lonely in candidates) apart.Add(lonely.Skin);
            candidates.Clear();
            return;
        }
        GiveStature(Sew(finer).Build);
        WearAsOne();
        candidates.Clear();
        OutfitMerge.Forget();
    }

    // Those with the same lists as the innermost; the others are drawn apart.
    void ChoosePieces()
    {
        Node.Gather(found);
        foreach (var piece in found)
        {
            if (!Worn(piece.Node, Node)) continue;                        // also while its wearer is hidden
            Garment.Ready(piece);
            if (Mergeable(piece, out int streams)) Insert(new(piece, Rank(piece.Node.Name), streams));
            else apart.Add(piece);
        }
        found.Clear();

        for (int i = 1; i < candidates.Count; i++)
        {
            if (candidates[i].Streams == candidates[0].Streams) continue;
            apart.Add(candidates[i].Skin);
            candidates.RemoveAt(i--);
        }
    }

    Agreement Sew(Mesh?[]? finer)
    {
        merged = merged.IfAlive ?? new Mesh("Outfit") { Passing = true };
        var fingers = finer == null ? null : GrowFingers();
        for (int i = 0; i < candidates.Count; i++) OutfitMerge.Add(candidates[i].Skin, finer?[i], fingers);
        var agreed = OutfitMerge.Fill(merged, finer, lap);
        (fine, Head) = (finer != null, OutfitMerge.Head);
        if (Node.Get<Animator>() is not { } animator) return agreed;
        animator.Narrow = agreed.LongSkirt;
        if (lap == null) animator.ArmsOut = OutfitMerge.ArmsOut;
        return agreed;
    }

    // The head of a short wide body stays round, that of a tall one doesn't grow with it.
    void GiveStature(Vector2 build)
    {
        if (Node.Child(Garment.Stature) is not { } stature) return;
        float depthScale = MathF.Sqrt(build.X * build.Y);                 // between both, so that short legs needn't take long steps
        stature.Scale = new(build.X, build.Y, depthScale);
        float slim = MathF.Pow(build.X, -0.5f), wideScale = MathF.Pow(build.X, 0.5f);
        if (stature.At("Hips/Spine/Chest/Head") is { } head) head.Scale = new(slim, wideScale / build.Y, wideScale / depthScale);
    }

    // The innermost piece carries the mesh of all.
    void WearAsOne()
    {
        var (first, root) = (candidates[0].Skin, TopBone());
        var bounds = Reach(root, first);
        carrier = first;
        (carrierMesh, carrierBones, carrierRoot) = (first.Mesh, first.Bones, first.Root);
        (carrierBounds, carrierMaterials) = (first.LocalBounds, first.Materials);
        first.Bones = OutfitMerge.Bones();
        first.Root = root;
        first.LocalBounds = bounds;
        first.Materials = OutfitMerge.Materials();
        first.Mesh = merged;
        if (Screen.Live) merged!.Drop();
        for (int i = 1; i < candidates.Count; i++)
        {
            candidates[i].Skin.Hidden = true;
            folded.Add(candidates[i].Skin);
        }
    }

    // The bones of the fingers: those of the right hand, then those of the left.
    Node[] GrowFingers()
    {
        var bones = candidates[0].Skin.Bones;
        return [.. Fingers.Grow(bones[(int)Bone.HandR]!, 1), .. Fingers.Grow(bones[(int)Bone.HandL]!, -1)];
    }

    void Undo()
    {
        if (fine && merged.Alive) OutfitMerge.Coarsen(merged);
        if (carrier.Alive)
        {
            (carrier.Mesh, carrier.Bones, carrier.Root) = (carrierMesh, carrierBones, carrierRoot);
            (carrier.LocalBounds, carrier.Materials) = (carrierBounds, carrierMaterials);
        }
        (carrier, carrierMesh, carrierRoot, close, fine) = (null, null, null, null, false);
        foreach (var piece in folded) if (piece.Alive) piece.Hidden = false;
        folded.Clear();
        apart.Clear();
    }

    protected override void OnDestroyed()
    {
        if (merged.Alive) merged.Destroy();
    }

    static void Insert(Candidate piece)
    {
        int at = candidates.Count;
        while (at > 0 && candidates[at - 1].Rank > piece.Rank) at--;
        candidates.Insert(at, piece);
    }

    // The root bone nearest to the character's root.
    Node TopBone()
    {
        Node? best = null;
        int least = int.MaxValue;
        foreach (var (skin, _, _) in candidates)
        {
            var bone = skin.Root.IfAlive ?? skin.Node;
            int steps = 0;
            for (var at = bone; at != null && at != Node; at = at.Parent) steps++;
            if (steps < least) (best, least) = (bone, steps);
        }
        return best!;
    }

    // A cube around the root bone that holds everybody's reach, with room for raised arms.
    Bounds Reach(Node root, SkinRenderer host)
    {
        var own = merged!.Bounds;
        var toRoot = root.ToLocal;
        var from = host.Node.ToWorld * toRoot;
        var low = Vector3.Transform(own.Center, from);
        var high = low;
        Encapsulate(own, from, ref low, ref high);
        foreach (var (skin, _, _) in candidates)
            Encapsulate(skin.LocalBounds, (skin.Root.IfAlive ?? skin.Node).ToWorld * toRoot, ref low, ref high);
        var half = (high - low) / 2;
        return new((low + high) / 2, new(3 * MathF.Max(half.X, MathF.Max(half.Y, half.Z))));
    }

    static void Encapsulate(Bounds bounds, Matrix4x4 to, ref Vector3 low, ref Vector3 high)
    {
        for (int i = 0; i < 8; i++)
        {
            var side = new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1);
            var corner = Vector3.Transform(bounds.Center + bounds.Size / 2 * side, to);
            (low, high) = (Vector3.Min(low, corner), Vector3.Max(high, corner));
        }
    }

    // `streams`: which lists its mesh has. Only equal ones merge.
    static bool Mergeable(SkinRenderer piece, out int streams)
    {
        streams = 0;
        if (piece.Mesh is not { Alive: true, Submeshes: > 0 } mesh) return false;
        var open = mesh.Read();
        if (open.Positions.IsEmpty || open.BoneCounts.Length != open.Positions.Length) return false;
        if (!open.Normals.IsEmpty) streams |= 1;
        if (!open.Tangents.IsEmpty) streams |= 2;
        if (!open.Colors.IsEmpty) streams |= 4;
        if (!open.Uvs.IsEmpty) streams |= 8;
        if (piece.Materials.Length == 0 || piece.Bones.Length == 0 || mesh.BindPoses.Length != piece.Bones.Length) return false;
        foreach (var material in piece.Materials) if (!material.Alive) return false;
        foreach (var bone in piece.Bones) if (!bone.Alive) return false;
        return true;
    }

    /// <summary>Whether a piece is switched on up to the character, which itself may be off.</summary>
    internal static bool Worn(Node piece, Node body)
    {
        for (var at = piece; at != null && at != body; at = at.Parent) if (!at.Active) return false;
        return true;
    }

    static int Rank(string name)
    {
        int rank = 0;
        while (rank < layers.Length && !name.StartsWith(layers[rank], StringComparison.Ordinal)) rank++;
        return rank;
    }

    internal static bool InGroup(string name, string group) =>
        name.Length > group.Length && name[group.Length] == '_' && name.StartsWith(group, StringComparison.Ordinal);
}
