namespace Tarn;

/// <summary>The visual effects of a game, by id.</summary>
public sealed class FxCatalog
{
    public IReadOnlyList<Entry> Effects { get; init; } = [];

    public sealed class Entry
    {
        public string Id { get; init; } = "";
        public Template? Template { get; init; }
        public float Scale { get; init; } = 1;
        /// <summary>How many are made when the scene starts.</summary>
        public int Prewarm { get; init; }
    }
}
