/*
 * Fills in the partial method AddConsent by registering ConsentService with the container.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddConsent(ContainerBuilder builder) => builder.Single<ConsentService>();
}
