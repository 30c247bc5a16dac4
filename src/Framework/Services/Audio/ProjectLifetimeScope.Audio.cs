/*
 * Registers AudioService with the container through OnNode, under the name "[Audio]".
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddAudio(ContainerBuilder builder) => builder.OnNode<AudioService>("[Audio]");
}
