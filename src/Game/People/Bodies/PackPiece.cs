namespace Pennyway;

/// <summary>One skinned piece of the character pack, and where it hangs.</summary>
sealed class PackPiece(SkinRenderer source, int holder, int sibling)
{
    public readonly SkinRenderer Source = source;
    public readonly int Holder = holder, Sibling = sibling;
    public string?[]? Bones { get; private set; }
    public string? Root { get; private set; }

    /// <summary>Reads the names of its bones, on first use.</summary>
    public void ReadBones()
    {
        if (Bones != null) return;
        Garment.Ready(Source);
        Bones = new string?[Source.Bones.Length];
        for (int i = 0; i < Bones.Length; i++) Bones[i] = Source.Bones[i].IfAlive?.Name;
        Root = Source.Root.IfAlive?.Name;
    }
}
