/*
 * Adds the notification service to the container through the scope's partial hook.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddNotifications(ContainerBuilder builder) => builder.Single<NotificationService>();
}
