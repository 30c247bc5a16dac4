namespace Pennyway;

/// The scene follows the layout: its tills, its walls and doors, and the view.
partial class MarketDirector
{
    partial void BindGrid() => Grid.Changed += OnGridChanged;

    void OnGridChanged()
    {
        SyncTills();
        Building.Follow();
        Range.Refresh();
    }

    partial void InitFloors() => Camera.FloorChanged += OnFloorChanged;

    void OnFloorChanged(int floor)
    {
        Grid.Floor = floor;
        Sounds.Swipe();
        Range.Refresh();
    }
}
