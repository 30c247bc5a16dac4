/*
 * Adds the store review service to the container through the scope's partial hook.
 */
using Autofac;

namespace Tarn;

partial class ProjectLifetimeScope
{
    static partial void AddStoreReview(ContainerBuilder builder) => builder.Single<StoreReviewService>();
}
