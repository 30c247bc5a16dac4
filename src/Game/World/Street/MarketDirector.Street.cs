/*
 * Adds the street life, which can ask whether ordered boxes are pending.
 */
namespace Pennyway;

partial class MarketDirector
{
    StreetLife? street;

    partial void InitStreetLife()
    {
        street = new Node("StreetLife", Node).Add(new StreetLife());
        street.Init(Catalog, () => Orders.PendingBoxes > 0);
    }
}
