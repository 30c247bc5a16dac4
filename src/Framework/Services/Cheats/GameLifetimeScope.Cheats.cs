using Autofac;

namespace Tarn;

partial class GameLifetimeScope
{
#if DEBUG || TARN_LOGS
    static partial void AddDefaultCheats(ContainerBuilder builder) => builder.Entry<DefaultCheats>();
#endif
}
