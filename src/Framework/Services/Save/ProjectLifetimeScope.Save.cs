/*
 * Hands JsonSaveService to the container builder as the scope's save registration.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddSave(ContainerBuilder builder) => builder.Entry<JsonSaveService>();
}
