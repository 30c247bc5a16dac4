/*
 * Scope.OnStart calls it before any StartAsync; an exception is logged.
 */
namespace Tarn;

public interface IStart
{
    void Start();
}
