namespace Pennyway;

/// <summary>One neighbour who comes back: looks, favourites, what they say and write.</summary>
public sealed class RegularDefinition
{
    public string Id { get; init; } = "";
    public string NameKey { get; set; } = "";
    public string AboutKey { get; set; } = "";
    public string HelloKey { get; set; } = "";
    /// <summary>The line with which the regular asks to have so many of a product put aside for tomorrow.</summary>
    public string KeepKey { get; set; } = "";
    /// <summary>The line that the regular says when the shop has kept the goods.</summary>
    public string GotKey { get; set; } = "";
    /// <summary>The line with which the regular thanks for a favour.</summary>
    public string ThanksKey { get; set; } = "";
    public RegularLook Look { get; init; }
    /// <summary>The regular's favourite goods; the first one is always bought.</summary>
    public List<ProductDefinition> Favourites { get; init; } = [];
    public int UnlockLevel { get; init; } = 1;
    public List<string> ChatKeys { get; init; } = [];
    /// <summary>What came of each chat, to be told at the next visit.</summary>
    public Dictionary<string, string> SequelKeys { get; } = new(StringComparer.Ordinal);
    /// <summary>What the regular says when ordering by phone.</summary>
    public List<string> CallKeys { get; init; } = [];
    public List<string> TeaKeys { get; init; } = [];
    public List<string> LetterKeys { get; init; } = [];
    /// <summary>The keepsakes that come with the letters, one for each.</summary>
    public List<Keepsake> Keepsakes { get; } = [];
    public Func<Node?>? ModelSource { get; set; }
    public Func<Sprite?>? PortraitSource { get; set; }
    /// <summary>Makes their picture in a mood; null while the face for it is being made: ask again.</summary>
    public Func<Mood, Sprite?>? MoodSource { get; set; }

    Node? model;
    Sprite? portrait;
    readonly Sprite?[] moods = new Sprite?[4];
    int cards;

    public string Name => Tr.Get(NameKey);
    public string About => Tr.Get(AboutKey);
    public IReadOnlyList<string> Letters => Tr.All(LetterKeys)!;
    public Node? Model => model = model.IfAlive ?? ModelSource?.Invoke();
    /// <summary>Whether there is a model of them; asking doesn't make it.</summary>
    public bool HasModel => model.Alive || ModelSource != null;
    public Sprite? Portrait => portrait = portrait.IfAlive ?? PortraitSource?.Invoke();

    /// <summary>The portrait, if somebody has asked for it before.</summary>
    public Sprite? Taken => portrait.IfAlive;

    /// <summary>Their picture with the face they pull at something; null until `Pose` has taken it.</summary>
    public Sprite? InMood(Mood mood) => moods[(int)mood].IfAlive;
    public bool Poses => MoodSource != null && Screen.Live;
    public void Pose(Mood mood) => moods[(int)mood] = InMood(mood) ?? MoodSource?.Invoke(mood);

    /// <summary>Notes that a card begins to show them; each that does lets go once.
    /// A card may open while the last one still fades.</summary>
    public void Sit() => cards++;

    /// <summary>Notes that a card shows them no more. Pictures of moods are large: only a regular who is on a card keeps them.</summary>
    public void Leave()
    {
        if (--cards > 0) return;
        foreach (var picture in moods) picture.IfAlive?.Texture.Destroy();
        Array.Clear(moods);
    }

    public bool Likes(ProductDefinition? product) => product != null && Favourites.Contains(product);
}

/// <summary>The pieces a regular is dressed from, by number;
/// the extra is a hat, a bag or glasses with its letter in front (H25, G4, E1).</summary>
public readonly record struct RegularLook(string Face, int Hair, int Top, int Bottom, string Extra)
{
    public bool InHat => Extra.StartsWith('H');
}
