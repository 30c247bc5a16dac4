namespace Pennyway;

/// The stock clerk looks at column after column further along the rack, and writes down what is there.
sealed class Stocktaker : CellarHand
{
    const float Before = -1.12f, FromWall = 1.9f, Strides = 0.8f;         // metres along z, and from what stands at the end; metres a second
    const float Aside = 0.5f;                                             // metres from a column's middle: its goods stay in sight
    const int Columns = 2;                                                // to and fro between them
    const float WriteBeat = 7, TakeUp = 3;                                // radians a second; of the gesture a second

    Node? board;
    bool writes;
    float pen;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        pace = Strides;
        board ??= StaffKit.Clipboard(Node, Catalog);
        Begin(At(0), new(-0.7f, 0, -1), Count());
    }

    Vector3 At(int column) => new(MathF.Min(Room.ColumnX(CellarStore.NearColumns + column) - Aside, Room.RightWall - FromWall), 0, Before);

    IEnumerator Count()
    {
        for (var column = 0; ; column = (column + 1) % Columns)
        {
            yield return Go(At(column));
            for (var looks = Dice.Free.Range(2, 4); looks > 0; looks--)
            {
                yield return Face(new(-0.7f, 0, -1));                     // so that the player sees the face and the list
                writes = true;
                yield return Wait.Seconds(Dice.Free.Range(5f, 8));
                writes = false;
                yield return Face(Vector3.UnitZ);
                yield return Wait.Seconds(Dice.Free.Range(1.2f, 2));
            }
        }
    }

    protected override void Carry()
    {
        HoldPose(true);
        if (!FindRig() || !board.Alive) return;
        pen = Maths.Towards(pen, writes ? 1 : 0, TakeUp * Time.Delta);
        (board.Position, board.Rotation) = (FromBody(new(-0.03f, 0.66f, 0.31f)), Node.Rotation * Maths.Euler(28, 0, 0));
        Arms.Left.Put(Node, board.Position - 0.09f * Node.Right - 0.06f * Node.Up, 1);
        var beat = Time.Now * WriteBeat;
        if (pen > 0) Arms.Right.Put(Node, board.Position + Vector3.Transform(new(0.03f + 0.04f * MathF.Sin(beat), 0.03f + 0.012f * MathF.Sin(2.6f * beat), -0.05f), board.Rotation), Maths.Smooth(pen));
    }
}
