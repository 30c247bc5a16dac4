namespace Pennyway;

/// <summary>The clothes the shop owns, and the uniforms put together from them.</summary>
public sealed class WardrobeSave
{
    public int version = 1;
    /// <summary>Whether the older uniform sets were taken over.</summary>
    public bool migrated;
    public List<string> owned = [];
    public List<OutfitSave> outfits = [];

    /// <summary>The outfit of a wearer, made when missing.</summary>
    public OutfitSave Of(string who)
    {
        if ((outfits ??= []).Find(outfit => outfit != null && outfit.who == who) is { } known) return known;
        var outfit = new OutfitSave { who = who };
        outfits.Add(outfit);
        return outfit;
    }
}
