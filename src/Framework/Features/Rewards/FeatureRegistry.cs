/*
 * Indexes the given features by id once, at construction; Get answers null for a null or unknown
 * id.
 */
namespace Tarn;

/// <summary>Finds a feature by its id.</summary>
public interface IFeatureRegistry
{
    IReadOnlyList<IFeature> All { get; }
    IFeature? Get(string? id);
}

public sealed class FeatureRegistry : IFeatureRegistry
{
    readonly Dictionary<string, IFeature> byId = [];

    public FeatureRegistry(IEnumerable<IFeature> features)
    {
        All = [.. features];
        // If two features share an id, the later one is found, while All still lists both.
        foreach (var feature in All) byId[feature.Id] = feature;
    }

    public IReadOnlyList<IFeature> All { get; }

    public IFeature? Get(string? id) => id == null ? null : byId.GetValueOrDefault(id);
}
