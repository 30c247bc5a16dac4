namespace Pennyway;

/// <summary>Makes what the catalogue only names. This one makes nothing, for a shop without pictures; the content brings its own.</summary>
public class Studio
{
    /// <summary>A named picture.</summary>
    public virtual Sprite? Icon(string name) => null;
    /// <summary>A portrait of whoever wears these pieces; a new picture each time.</summary>
    public virtual Sprite? Portrait(IReadOnlyList<string> worn) => null;

    public virtual Node? Model(ProductDefinition product) => null;
    /// <summary>What is left of a product after so many bites, or what the last bite took.</summary>
    public virtual Mesh? Part(ProductDefinition product, int taken, bool morsel) => null;
    public virtual Sprite? Photograph(ProductDefinition product) => null;
    /// <summary>Puts the player's language onto the packs, before a shop is built.</summary>
    public virtual void PrintLabels() { }

    /// <summary>The cellar's room: where its lift is and how far it runs.</summary>
    public virtual Node? Cellar(Node parent, float lift, float end) => null;
    public virtual Node? Rack(Node parent, int bays) => null;
}
