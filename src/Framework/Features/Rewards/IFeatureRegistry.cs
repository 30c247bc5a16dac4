namespace Tarn;

/// Finds a feature by its id.
public interface IFeatureRegistry
{
    IReadOnlyList<IFeature> All { get; }
    IFeature? Get(string? id);
}
