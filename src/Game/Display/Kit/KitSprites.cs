namespace Pennyway;

/// <summary>The sheet of hand-made interface pieces. Where it lacks one, widgets keep their flat look.</summary>
public sealed class KitSprites
{
    public const string ResourcePath = "UIKitSprites";

    Dictionary<string, KitPiece>? byName;
    Dictionary<Sprite, KitPiece>? bySprite;

    public KitSprites(IReadOnlyList<KitPiece> entries) => Entries = entries;

    /// <summary>The game's own sheet, loaded on first use.</summary>
    public static KitSprites? Shared => Assets.Get<KitSprites>(ResourcePath);

    public IReadOnlyList<KitPiece> Entries { get; }

    public Sprite? this[string name] => Get(name)?.Sprite;

    public KitPiece? Get(string? name)
    {
        Index();
        return name != null && byName!.TryGetValue(name, out var piece) && piece.Sprite.Alive ? piece : null;
    }

    public KitPiece? Of(Sprite? sprite)
    {
        Index();
        return sprite.Alive ? bySprite!.GetValueOrDefault(sprite) : null;
    }

    void Index()
    {
        if (byName != null) return;
        byName = new(StringComparer.Ordinal);
        bySprite = [];
        foreach (var piece in Entries)
        {
            if (string.IsNullOrEmpty(piece.Name)) continue;
            byName[piece.Name] = piece;
            if (piece.Sprite.Alive) bySprite[piece.Sprite] = piece;
        }
    }
}

/// <summary>One piece of the interface kit. `Pad`: the soft margin around the drawn shape, in sprite pixels: left, bottom, right, top.
/// `Corner`: how large its rounded corner is, 0 for none. `Round`: a pill or a disc.</summary>
public sealed record KitPiece(string Name, Sprite? Sprite, Vector4 Pad = default, float Corner = 0, bool Round = false);
