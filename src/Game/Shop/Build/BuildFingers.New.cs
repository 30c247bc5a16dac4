/*
 * Starts, moves and ends the carrying of units that have no place in the layout yet. BeginNew and
 * BeginStored check whether the unit may be had, then Ghost builds a trial unit and hands it to
 * Pick as the shared load. MoveNew passes the finger on to Follow, and EndNew to Drop, which
 * destroys the ghost and only then buys or restores the real unit.
 */
namespace Pennyway;

// Units that come out of the trays: new ones are paid for when they land, stored ones are free.
partial class BuildFingers
{
    public void BeginNew(UnitKind kind, Vector2 at)
    {
        if (!Carrying && !Refused(kind)) Ghost(kind, null, 0, 0, at);
    }

    // Says why a new one can't be had.
    bool Refused(UnitKind kind)
    {
        // The first check that fails gives the only message; TooManyTables speaks for itself.
        if (Shop.Progress.Level < kind.UnlockLevel)
            Refuse(Tr.F("Ustalık {0} ister", kind.UnlockLevel));
        else if (Shop.Progress.MissingLicense(kind) is { } license)
            Refuse(Tr.F("{0} ruhsatı ister", license.Name));
        else if (!Shop.Purse.CanAfford(kind.Price))
            Refuse(Shop.Purse.Lacks(kind.Price));
        else if (kind.IsTill && Grid.Tills.Count >= UnitKind.MaxTills)
            Refuse(Tr.F("En çok {0} ek kasa sığar", UnitKind.MaxTills));
        else
            return TooManyTables(kind);
        return true;
    }

    public void BeginStored(UnitSave? row, Vector2 at)
    {
        if (Carrying || Grid.KindOf(row) is not { } kind) return;
        // The wrong floor is refused before the table count, so the player hears where to go
        // first.
        if (!ShopGrid.AllowedOn(kind, Grid.Floor)) SendHome(ShopFloors.Of(kind.Storage));
        else if (!TooManyTables(kind))
            Ghost(kind, row, Math.Clamp(row!.paint, 0, Unit.SwatchCount), Math.Clamp(row.tier, 0, Unit.TopTier), at);
    }

    void SendHome(int floor)
    {
        var (storey, name) = (ShopFloors.Number(floor), ShopFloors.Name(floor));
        Refuse(storey > 0 ? Tr.F("Bu raf {0}. kata kurulur: {1}", storey, name) : Tr.F("Bu raf zemin kata kurulur: {0}", name));
    }

    bool TooManyTables(UnitKind kind)
    {
        if (!kind.IsSeating || Grid.Units.Count(static unit => unit.Kind.IsSeating) < UnitKind.MaxSeatUnits) return false;
        Refuse(Tr.F("En çok {0} masa sığar", UnitKind.MaxSeatUnits));
        return true;
    }

    void Ghost(UnitKind kind, UnitSave? row, int paint, int tier, Vector2 at, int from = OutOfTray)
    {
        // Looked up before anything is built, so a full floor leaves no ghost behind.
        var free = Grid.FirstFree(kind, Grid.Floor);
        if (free < 0)
        {
            Refuse(Tr.Get("Bu katta yer kalmadı"));
            return;
        }
        TellReach(kind);
        // A unit that already stands on trial starts from its cell and stays anchored there, so a
        // tap without movement buys it in place.
        var stands = from != OutOfTray;
        var ghost = Grid.OnTrial("Ghost", kind, Grid.PositionOf(kind, stands ? from : free), paint, tier);
        // Being armed from the start keeps LetLoose from opening the places to sell and store at.
        var taken = new Load(ghost, at) { New = true, Stored = row, From = from, Anchored = stands, DropArmed = true };
        Pick(taken, stands ? Grid.PositionOf(kind, from).X : LaneX(at, kind));
        ghost.Body.LocalRotation = HeldTilt;
    }

    // Nobody goes upstairs to pay.
    void TellReach(UnitKind kind)
    {
        if (kind.IsTill && Grid.Floor > 0) Hud.Toast(Tr.Get("Buradaki kasaya yalnız bu kattakiler gelir"));
    }

    public void MoveNew(Vector2 at)
    {
        if (load is { New: true }) Follow(at);
    }

    public void EndNew(Vector2 at)
    {
        // Letting go over the tray cancels: the ghost goes and nothing is paid.
        if (load is { New: true }) Drop(place: !OverTray(at));
    }
}
