namespace Pennyway;

/// Makes what the catalogue only names. This one makes nothing, for a shop without pictures; the content brings its own.
public class Studio
{
    /// A named picture.
    public virtual Sprite? Icon(string name) => null;
    /// Of whoever wears these pieces; a new picture each time.
    public virtual Sprite? Portrait(IReadOnlyList<string> worn) => null;

    public virtual Node? Model(ProductDefinition product) => null;
    /// What is left of it after so many bites, or what the last one took.
    public virtual Mesh? Part(ProductDefinition product, int taken, bool morsel) => null;
    public virtual Sprite? Photograph(ProductDefinition product) => null;
    /// Puts the player's language onto the packs, before a shop is built.
    public virtual void PrintLabels() { }

    /// Where its lift is and how far it runs.
    public virtual Node? Cellar(Node parent, float lift, float end) => null;
    public virtual Node? Rack(Node parent, int bays) => null;
}
