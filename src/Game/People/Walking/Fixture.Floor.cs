namespace Pennyway;

/// People walk round tills and the units in the middle of the room, and keep off those along the wall.
partial class Fixture
{
    void BlockFloor(Bounds box) => FloorBlocks.Add(this, box, wallBehind: false, inRow: !InMiddle && !IsTill);
    void FreeFloor() => FloorBlocks.Remove(this);
}
