/*
 * Keeps the pieces of one body sorted by name and by group, so that Uniforms.PutOn can switch, dye
 * and cover them and later take the dye off again. Gather fills the two tables once; after that
 * Wear chooses what shows, Recolor swaps in dyed meshes and PutOnApron lays the cloth over them.
 * Pieces the body lacks are hung beside its skin on first request and join the same tables.
 * Restore has to run before the next round of Recolor, since the meshes noted there count as the
 * undyed ones.
 */
namespace Pennyway;

/// <summary>What a body wore under its uniform: its own pieces, and how they looked before.</summary>
public sealed class Uniformed : Component
{
    internal const string ApronName = "Apron";

    readonly Dictionary<string, SkinRenderer> pieces = [];
    readonly Dictionary<string, List<SkinRenderer>> groups = [];
    /// <summary>
    /// Holds only the pieces that are dyed now, each with its undyed mesh and the dye it got;
    /// DyeOf, Original and InUse rely on that.
    /// </summary>
    readonly Dictionary<SkinRenderer, (Mesh Mesh, UniformPart Dye)> originals = [];
    SkinRenderer? apron;

    public bool Female { get; private set; }
    public string? OwnShoes { get; private set; }
    public string? SetId { get; set; }

    /// <summary>
    /// Runs once, when PutOn adds the component; a second run would put the pieces into their
    /// groups twice. The apron is left out because PutOnApron looks after it alone.
    /// </summary>
    public void Gather()
    {
        var found = new List<SkinRenderer>();
        Node.Gather(found);
        foreach (var piece in found)
        {
            string name = piece.Node.Name;
            if (name == ApronName) continue;
            Sort(piece);
            if (piece.Node.Active && name.StartsWith("Shoes_", StringComparison.Ordinal)) OwnShoes = name;
        }
        Female = PeopleNames.Female(Node);
    }

    /// <summary>
    /// The group is the name up to its first underscore, so a name beginning with "Shoes_" lands in
    /// "Shoes". Without an underscore, or with one in front, a piece can be found by name only. Of
    /// two pieces with one name the first is looked up, but both join the group.
    /// </summary>
    void Sort(SkinRenderer piece)
    {
        string name = piece.Node.Name;
        pieces.TryAdd(name, piece);
        int end = name.IndexOf('_', StringComparison.Ordinal);
        if (end <= 0) return;
        if (!groups.TryGetValue(name[..end], out var group)) groups[name[..end]] = group = [];
        group.Add(piece);
    }

    // A body brings what it wears; everything else hangs on it from the first time it is put on.
    SkinRenderer? Hung(string name)
    {
        // A known piece that was destroyed gives null and is not hung anew.
        if (pieces.TryGetValue(name, out var known)) return known.IfAlive;
        if (pieces.GetValueOrDefault(Clothes.Skin) is not { Alive: true } skin || Garment.Of(name) is not { } garment) return null;
        var piece = Beside(skin, name);
        (piece.Mesh, piece.Node.Active) = (garment.Mesh, false);
        Sort(piece);
        return piece;
    }

    // A new piece beside a skin, which moves with the same bones.
    static SkinRenderer Beside(SkinRenderer skin, string name)
    {
        var node = new Node(name, skin.Node.Parent) { Layer = skin.Node.Layer };
        return node.Add(new SkinRenderer
        {
            Bones = skin.Bones,
            Root = skin.Root,
            Materials = skin.Materials,
            LocalBounds = skin.LocalBounds,
        });
    }

    /// <summary>
    /// Gives dyed pieces their own meshes back; forgetting them afterwards lets Recolor note fresh
    /// ones.
    /// </summary>
    public void Restore()
    {
        foreach (var (piece, own) in originals) if (piece.Alive) piece.Mesh = own.Mesh;
        originals.Clear();
    }

    /// <summary>Shows one piece of a group. Null bares it; a piece the body lacks changes nothing.</summary>
    public void Wear(string group, string? piece)
    {
        if (string.IsNullOrEmpty(piece)) piece = null;
        // Hung comes first because it may add the piece, and even the group, that the lookup then
        // needs.
        if (piece != null && Hung(piece) == null || !groups.TryGetValue(group, out var all)) return;
        // With a null piece no name matches, so the whole group goes dark.
        foreach (var one in all) if (one.Alive) one.Node.Active = one.Node.Name == piece;
    }

    public SkinRenderer? Piece(string? name)
    {
        if (name == null || Hung(name) is not { } piece) return null;
        Garment.Ready(piece);
        return piece;
    }

    public void Recolor(UniformPart part)
    {
        if (!part.Main.IsSet && !part.Second.IsSet || Piece(part.Piece) is not { } piece) return;
        if (Uniforms.Recolored(piece.Mesh, part.Main, part.Second, part.Cells) is not { } dyed) return;
        // Noted before the swap, while the piece still has its undyed mesh. Where Recolored finds
        // nothing to dye, no entry is made and the piece stays as it is.
        originals[piece] = (piece.Mesh!, part);
        piece.Mesh = dyed;
    }

    /// <summary>How a finer mesh of that piece gets the uniform's colours; null: it keeps its own.</summary>
    public Func<Vector2[], Vector2[]>? DyeOf(SkinRenderer piece) =>
        originals.TryGetValue(piece, out var own) ? Uniforms.Dye(own.Mesh, own.Dye.Main, own.Dye.Second, own.Dye.Cells) : null;

    /// <summary>
    /// The apron's node is made once and then reused: a set without an apron only switches it off,
    /// and the next one gives it another mesh.
    /// </summary>
    public void PutOnApron(UniformLook look)
    {
        var skin = Piece(Clothes.Skin);
        if (skin == null || ApronFor(look, skin) is not { } cloth)
        {
            if (apron.Alive) apron.Node.Active = false;
            return;
        }
        apron = apron.IfAlive ?? Beside(skin, ApronName);
        apron.Mesh = cloth;
        apron.Node.Active = true;
        apron.Hidden = false;
    }

    /// <summary>
    /// Measures on undyed meshes, which are also part of the key in Uniforms.Apron: the same top in
    /// red or teal then shares one cut. A bottom without a known garment counts as no skirt.
    /// </summary>
    Mesh? ApronFor(UniformLook look, SkinRenderer skin)
    {
        if (look.Apron == ApronCut.None) return null;
        var skirt = look.Bottom.Piece is { } piece && Garment.Of(piece) is { Legs: false };
        var (top, bottom) = (Original(Piece(look.Top.Piece)), Original(Piece(look.Bottom.Piece)));
        return Uniforms.Apron(look.Apron, look.ApronColor, skin, top, bottom, skirt);
    }

    Mesh? Original(SkinRenderer? piece)
    {
        if (piece == null) return null;
        return originals.TryGetValue(piece, out var own) ? own.Mesh : piece.Mesh;
    }

    /// <summary>
    /// Uniforms.TrimCaches destroys cached dyed meshes and aprons that are not reported here, so a
    /// shared mesh on a living piece has to be in this set.
    /// </summary>
    public void InUse(HashSet<Mesh> into)
    {
        foreach (var piece in originals.Keys) if (piece.Alive && piece.Mesh.Alive) into.Add(piece.Mesh);
        if (apron.Alive && apron.Mesh.Alive) into.Add(apron.Mesh);
    }
}
