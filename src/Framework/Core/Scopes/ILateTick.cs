/*
 * Scope.LateStep calls it for its entries and catches what it throws.
 */
namespace Tarn;

public interface ILateTick
{
    void LateTick();
}
