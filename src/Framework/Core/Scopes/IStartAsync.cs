/*
 * Scope.OnStart starts it without awaiting; Scope.End cancels the token.
 */
namespace Tarn;

public interface IStartAsync
{
    Task StartAsync(CancellationToken cancel);
}
