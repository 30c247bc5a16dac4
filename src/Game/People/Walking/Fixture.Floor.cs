namespace Pennyway;

/// People walk round tills and the units in the middle of the room.
partial class Fixture
{
    partial void BlockFloor(Bounds box) => FloorBlocks.Add(this, box, wallBehind: false);
    partial void FreeFloor() => FloorBlocks.Remove(this);
}
