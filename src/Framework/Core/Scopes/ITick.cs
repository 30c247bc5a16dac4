/*
 * Scope.Step calls it in order of registration; one failure doesn't stop the rest.
 */
namespace Tarn;

public interface ITick
{
    void Tick();
}
