/*
 * Scope.OnCreated calls it once the trees are injected and the entries resolved.
 */
namespace Tarn;

public interface IInitialize
{
    void Initialize();
}
