namespace Pennyway;

/// On a body that wore a uniform: its own pieces, and how they looked before.
public sealed class Uniformed : Component
{
    const string ApronName = "Apron";

    readonly Dictionary<string, SkinRenderer> pieces = [];
    readonly Dictionary<string, List<SkinRenderer>> groups = [];
    readonly Dictionary<SkinRenderer, Mesh> originals = [];
    SkinRenderer? apron;

    public bool Female { get; private set; }
    public string? OwnShoes { get; private set; }
    public string? SetId { get; set; }

    public void Gather()
    {
        var found = new List<SkinRenderer>();
        Node.Gather(found);
        foreach (var piece in found)
        {
            string name = piece.Node.Name;
            if (name == ApronName) continue;
            pieces.TryAdd(name, piece);
            int end = name.IndexOf('_', StringComparison.Ordinal);
            if (end > 0)
            {
                if (!groups.TryGetValue(name[..end], out var group)) groups[name[..end]] = group = [];
                group.Add(piece);
            }
            if (!piece.Node.Active) continue;
            if (name.StartsWith("Shoes_", StringComparison.Ordinal)) OwnShoes = name;
        }
        Female = PeopleNames.Female(Node);
    }

    public void Restore()
    {
        foreach (var (piece, mesh) in originals) if (piece.Alive) piece.Mesh = mesh;
        originals.Clear();
    }

    /// Null bares the group; a piece the body lacks changes nothing.
    public void Wear(string group, string? piece)
    {
        if (string.IsNullOrEmpty(piece)) piece = null;
        if (!groups.TryGetValue(group, out var all) || piece != null && !pieces.ContainsKey(piece)) return;
        foreach (var one in all) if (one.Alive) one.Node.Active = one.Node.Name == piece;
    }

    public SkinRenderer? Piece(string? name)
    {
        if (name == null || pieces.GetValueOrDefault(name) is not { Alive: true } piece) return null;
        Garment.Ready(piece);
        return piece;
    }

    public void Recolour(UniformPart part)
    {
        if (!part.Main.IsSet && !part.Second.IsSet || Piece(part.Piece) is not { } piece) return;
        if (Uniforms.Recoloured(piece.Mesh, part.Main, part.Second, part.Cells) is not { } dyed) return;
        originals[piece] = piece.Mesh!;
        piece.Mesh = dyed;
    }

    public void PutOnApron(UniformLook look)
    {
        var skin = Piece("Body_2");
        var cloth = look.Apron == ApronCut.None || skin == null ? null
            : Uniforms.Apron(look.Apron, look.ApronColour, skin, Original(Piece(look.Top.Piece)), Original(Piece(look.Bottom.Piece)), Piece("Top_56"), Piece("Bottom_44"));
        if (cloth == null)
        {
            if (apron.Alive) apron.Node.Active = false;
            return;
        }
        apron = apron.IfAlive ?? new Node(ApronName, skin!.Node.Parent) { Layer = skin.Node.Layer }.Add(new SkinRenderer());
        (apron.Mesh, apron.Bones, apron.Root, apron.Materials, apron.LocalBounds) = (cloth, skin!.Bones, skin.Root, skin.Materials, skin.LocalBounds);
        apron.Node.Active = true;
        apron.Hidden = false;
    }

    Mesh? Original(SkinRenderer? piece) => piece == null ? null : originals.GetValueOrDefault(piece) ?? piece.Mesh;

    public void InUse(HashSet<Mesh> into)
    {
        foreach (var piece in originals.Keys) if (piece.Alive && piece.Mesh.Alive) into.Add(piece.Mesh);
        if (apron.Alive && apron.Mesh.Alive) into.Add(apron.Mesh);
    }
}
