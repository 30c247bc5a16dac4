namespace Pennyway;

/// <summary>What the player does with the furniture:
/// choose a piece, carry it, turn and paint it, put it away, and take that back.</summary>
public sealed class HomeHands
{
    const float LiftHeight = 0.34f;                                       // metres; lower it would hide its cells
    const float LiftOverFinger = 0.05f;                                   // of the picture's height, for a piece out of the tray
    const float FollowSpeed = 24;                                         // a second

    static readonly Color cheer = new(0.22f, 0.56f, 0.38f);

    readonly HomeStage stage;
    readonly Flat flat;
    readonly ShopCatalog catalog;
    readonly CellTiles tiles;
    readonly HomeAim aim;
    readonly ShopSounds? sounds;

    HomePlaced? chosen, inHand;
    HomePlaced at = new();                                                // where the piece in hand would go
    Vector3 fromFinger;                                                   // from the finger's spot on the floor to the piece
    bool isNew, may, found;
    (HomePlaced Piece, HomePlaced As)[]? before;                          // all that stood before the last change

    internal HomeHands(HomeStage stage, Flat flat, ShopCatalog catalog, CellTiles tiles, ShopSounds? sounds) =>
        (this.stage, this.flat, this.catalog, this.tiles, this.sounds, aim) = (stage, flat, catalog, tiles, sounds, new(stage, flat));

    /// <summary>Raised when something in the flat is other than before.</summary>
    public event Action? Changed;
    /// <summary>Raised when another piece is chosen, or none.</summary>
    public event Action? Chosen;
    /// <summary>Raised with a short word to the player.</summary>
    public event Action<string>? Says;

    /// <summary>Where on the screen the tray lies; what is dropped there is put away.</summary>
    public Area Tray { get; set; }

    public HomePlaced? Piece => chosen;
    public HomeItem? Item => flat.Item(chosen);

    /// <summary>Where the piece in hand would go.</summary>
    internal HomePlaced? Held => inHand != null && found ? at : null;

    public bool Busy => inHand != null;
    /// <summary>Whether the piece in hand comes from the tray, whose card leads it.</summary>
    internal bool HoldsNew => isNew && Busy;
    public bool CanUndo => before != null && inHand == null;

    internal void Step(float seconds)
    {
        if (inHand != null) Follow(seconds);
        tiles.Show(inHand != null ? at : chosen, inHand != null, may);
    }

    /// <summary>Forgets what was chosen and what could be taken back.</summary>
    internal void LetGo()
    {
        PutBackInHand();
        Choose(null);
        before = null;
    }

    /// <summary>Chooses a piece, or none. `tapped`: the piece answers, for nothing else tells that it was meant.</summary>
    public void Choose(HomePlaced? piece, bool tapped = true)
    {
        if (piece == chosen) return;
        chosen = piece;
        if (piece != null && tapped)
        {
            Punch(piece, 0.08f);
            sounds.IfAlive?.Click();
        }
        Chosen?.Invoke();
    }

    /// <summary>Takes a new piece in hand that a finger pulls out of the tray.</summary>
    public bool TakeFromTray(HomeItem item, Vector2 screen)
    {
        if (inHand != null || !stage.Showing || !MayEnter(item)) return false;
        Choose(null);
        var room = flat.RoomAt(stage.Room);
        var side = Flat.Hangable(room, HomeWall.Back) ? HomeWall.Back : HomeWall.Left;
        at = new()
        {
            id = item.Id, room = room.Id, onWall = item.OnWall,
            x = (room.Columns - item.Columns) / 2, z = (room.Rows - item.Rows) / 2,
        };
        if (item.OnWall)
        {
            (at.wallSide, at.z) = ((int)side, Flat.HangAt(room, item, side));
            at.offset = Math.Max(0, (room.WallCells(side) - item.Columns) / 2);
        }
        (inHand, isNew, may, found, fromFinger) = (at.Copy(), true, false, false, default);
        stage.Pieces.Add(inHand);
        sounds.IfAlive?.Pickup();
        Drag(screen);
        return true;
    }

    /// <summary>Whether a new piece of that kind is in hand.</summary>
    public bool Carries(HomeItem item) => isNew && inHand?.id == item.Id;

    /// <summary>Moves a new piece along with the finger.</summary>
    public void Lead(Vector2 screen)
    {
        if (isNew) Drag(screen);
    }

    /// <summary>Begins to carry a piece that a finger lies on.</summary>
    internal void PickUp(HomePlaced piece, Vector2 finger)
    {
        Choose(piece, tapped: false);
        at = piece.Copy();
        (inHand, isNew, may, found, fromFinger) = (piece, false, true, true, default);
        if (!piece.onWall && piece.on == null && HomeAim.Floor(stage.Eye.At(finger)) is { } spot)
        {
            fromFinger = flat.Pose(piece).Center - spot;
            var reach = Math.Max(Item!.Columns, Item.Rows) * HomeRoom.CellSize;
            if (fromFinger.Length() > reach) fromFinger *= reach / fromFinger.Length();
        }
        sounds.IfAlive?.Pickup();
    }

    internal void Drag(Vector2 screen)
    {
        if (flat.Item(inHand) is not { } item) return;
        if (isNew && !Pointer.IsMouse) screen.Y += Screen.Height * LiftOverFinger;
        var was = at.Copy();
        if (!aim.Move(at, item, stage.Eye.At(screen), inHand!, fromFinger)) return;
        if (found && SamePlace(was, at)) return;
        if (found) sounds.IfAlive?.Tap();
        found = true;
        may = flat.MayStay(at, inHand);
    }

    public void Drop(Vector2 screen)
    {
        if (inHand is not { } piece || flat.Item(piece) is not { } item) return;
        inHand = null;
        if (Tray.Contains(screen))
        {
            if (isNew) stage.Pieces.Drop(piece);
            else
            {
                Choose(piece);
                PutAway();
            }
            return;
        }
        if (!may)
        {
            Refuse(Reason(item, screen));
            if (isNew) stage.Pieces.Drop(piece);
            else
            {
                stage.Pieces.Pose(piece, piece);
                stage.Pieces.Of(piece)!.Shake(new(0.05f, 0, 0.05f), 0.25f, 18).Real();
            }
            return;
        }
        if (isNew) Settle(piece, item);
        else
        {
            Remember();
            flat.Move(piece, at);
            Done(piece);
        }
    }

    string Reason(HomeItem item, Vector2 screen)
    {
        bool floorLamp = item.Kind == HomeKind.Lamp && !item.StandsOnTops;
        if (floorLamp && aim.OverTop(stage.Eye.At(screen), inHand) != null) return "Lambaderin yeri zemin: masanın üstüne masa lambası koy";
        return "Buraya sığmıyor";
    }

    /// <summary>Puts a piece from the tray where there is room.</summary>
    public bool PlaceFromTray(HomeItem item)
    {
        if (inHand != null || flat.Spare(item) == 0 || !MayEnter(item)) return false;
        if (flat.FindSpot(stage.Room, item) is not { } spot)
        {
            Refuse("Bu odada yer kalmadı");
            return false;
        }
        at = spot;
        Settle(spot.Copy(), item);
        var (center, half) = stage.Pieces.Box(spot, item);
        stage.Eye.Reveal(center, half.X);
        return true;
    }

    public bool Turn()
    {
        if (chosen is not { onWall: false } piece || inHand != null || Item is not { } item) return false;
        for (int more = 1; more < 4; more++)
        {
            var to = Turned(piece, item, piece.turn + more & 3);
            if (!flat.MayStay(to, piece)) continue;

            Remember();
            var node = stage.Pieces.Of(piece)!;
            var old = node.LocalRotation;
            node.StopTweens(finish: true);
            flat.Move(piece, to);
            stage.Pieces.Sync();
            var goal = node.LocalRotation;
            node.LocalRotation = old;
            node.TurnTo(goal, 0.2f).Ease(Ease.OutBack).Real();
            sounds.IfAlive?.Click();
            Changed?.Invoke();
            return true;
        }
        Refuse("Burada dönmüyor, sıkıştı");
        return false;
    }

    // Turns the piece on its own middle, within the room or the top that it stands on.
    HomePlaced Turned(HomePlaced piece, HomeItem item, int turn)
    {
        var (cells, size, room) = (flat.Cells(piece), Flat.Cells(item, 0, 0, turn), flat.RoomAt(stage.Room));
        var within = piece.on != null ? flat.Cells(piece.on) : new(0, 0, room.Columns, room.Rows);
        var to = piece.Copy();
        to.turn = turn;
        to.x = First(cells.X, cells.Wide, size.Wide, within.X, within.Wide);
        to.z = First(cells.Z, cells.Deep, size.Deep, within.Z, within.Deep);
        return to;

        static int First(int cell, int was, int width, int from, int count) =>
            Math.Clamp((int)MathF.Floor(cell + (was - width) / 2f + 0.01f), from, Math.Max(from, from + count - width));
    }

    /// <summary>Gives the piece its next colour; answers the colour's name.</summary>
    public string? Tint()
    {
        if (chosen is not { } piece || inHand != null || Item is not { Tints.Length: > 1 } item) return null;
        Remember();
        piece.tint = (piece.tint + 1) % item.Tints.Length;
        stage.Pieces.Sync();
        Punch(piece, 0.06f);
        sounds.IfAlive?.Click();
        Changed?.Invoke();
        return item.Tints[piece.tint].Name;
    }

    /// <summary>Puts the chosen piece into the tray, and what stands on it.</summary>
    public void PutAway()
    {
        if (chosen is not { } piece || inHand != null) return;
        Remember();
        if (flat.Remove(piece) > 0) Says?.Invoke(Tr.Get("Üstündekiler de tepsiye kondu"));
        sounds.IfAlive?.TakeBack();
        Done(null);
    }

    /// <summary>Takes the chosen piece out for good, as it is sold.</summary>
    public HomeItem? Sell()
    {
        if (chosen is not { } piece || inHand != null || Item is not { } item) return null;
        flat.Remove(piece);
        before = null;
        Done(null);
        return item;
    }

    public void Undo()
    {
        if (!CanUndo) return;
        flat.Placed.Clear();
        foreach (var (piece, was) in before!)
        {
            piece.CopyFrom(was);
            flat.Placed.Add(piece);
        }
        before = null;
        sounds.IfAlive?.TakeBack();
        Done(chosen != null && flat.Placed.Contains(chosen) ? chosen : null);
    }

    /// <summary>Forgets what could be taken back, since the flat was changed by others.</summary>
    public void Forget() => before = null;

    // The piece in hand glides after its cells.
    void Follow(float seconds)
    {
        if (stage.Pieces.Of(inHand) is not { } node) return;
        var (was, parent) = (node.LocalPosition, node.Parent);
        stage.Pieces.Pose(inHand!, at, LiftHeight);
        if (node.Parent == parent) node.LocalPosition = Vector3.Lerp(was, node.LocalPosition, 1 - MathF.Exp(-FollowSpeed * seconds));
    }

    bool MayEnter(HomeItem item)
    {
        if (Flat.Takes(stage.Room, item)) return true;
        sounds.IfAlive?.Error();
        Says?.Invoke(Tr.F("Bunun yeri belli: {0}", flat.OwnRoom(item)));
        return false;
    }

    // A new piece has found its place.
    void Settle(HomePlaced piece, HomeItem item)
    {
        Remember();
        var before = flat.Comfort(stage.Room).Points;
        piece.CopyFrom(at);
        flat.Placed.Add(piece);
        Done(piece);
        Cheer(piece, item, flat.Comfort(stage.Room).Points - before);
    }

    void Remember() => before = [.. flat.Placed.Select(piece => (piece, piece.Copy()))];

    void Done(HomePlaced? piece)
    {
        stage.Pieces.Sync();
        stage.Settle();
        if (piece != null)
        {
            Punch(piece, 0.1f);
            sounds.IfAlive?.Shelf();
        }
        if (chosen != piece)
        {
            chosen = piece;
            Chosen?.Invoke();
        }
        Changed?.Invoke();
    }

    internal void PutBackInHand()
    {
        if (inHand is not { } piece) return;
        inHand = null;
        if (isNew) stage.Pieces.Drop(piece);
        else stage.Pieces.Pose(piece, piece);
    }

    void Refuse(string why)
    {
        sounds.IfAlive?.Error();
        Says?.Invoke(Tr.Get(why));
    }

    void Punch(HomePlaced piece, float amount)
    {
        if (stage.Pieces.Of(piece) is not { } node) return;
        node.StopTweens(finish: true);
        node.PunchScale(new(amount, -amount, amount), 0.28f).Real();
    }

    void Cheer(HomePlaced piece, HomeItem item, int gained)
    {
        var (center, half) = stage.Pieces.Box(piece, item);
        var over = stage.Origin + center + new Vector3(0, half.Y + 0.2f, 0);
        if (gained > 0) WorldFx.Float(Tr.F("Keyif +{0}", gained), over, cheer, catalog.Font, 2.6f);
        WorldFx.Ribbons(over, 12, 2.8f, unscaled: true);
    }

    static bool SamePlace(HomePlaced a, HomePlaced b) =>
        (a.x, a.z, a.turn, a.wallSide, a.offset, a.on) == (b.x, b.z, b.turn, b.wallSide, b.offset, b.on);
}
