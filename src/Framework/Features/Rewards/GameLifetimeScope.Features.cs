/*
 * Registers FeaturePresenter as an entry in this scope's container.
 */
using Autofac;

namespace Tarn;

partial class GameLifetimeScope
{
    static partial void AddFeatures(ContainerBuilder builder) => builder.Entry<FeaturePresenter>();
}
