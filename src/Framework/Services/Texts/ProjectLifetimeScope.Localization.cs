/*
 * Registers LocalizationService with the container when the project scope is built.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddLocalization(ContainerBuilder builder) => builder.Single<LocalizationService>();
}
