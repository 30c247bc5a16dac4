/*
 * Fills in the partial method AddProgressChest by registering ProgressChestService with the
 * container.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddProgressChest(ContainerBuilder builder) => builder.Single<ProgressChestService>();
}
