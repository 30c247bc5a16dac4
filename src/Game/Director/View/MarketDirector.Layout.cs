namespace Pennyway;

/// The scene follows the layout: its tills, its walls and doors, and the view.
partial class MarketDirector
{
    void OnGridChanged()
    {
        Tills.Follow();
        Building.Follow();
        Range.Refresh();
    }

    void OnFloorChanged(int floor)
    {
        Grid.Floor = floor;
        Sounds.Swipe();
        Range.Refresh();
    }
}
