/*
 * Keeps a name plate on the tills and writes on it the player's own name or else a number. Refresh
 * runs at the start and on each Followed: it forgets tills that are gone, makes missing plates and
 * rewrites the names. Step hides the plate of the till where the player works. Open passes Rename
 * to the card as its callback; Rename stores the name where OwnName reads it, then calls Refresh.
 */
namespace Pennyway;

/// <summary>Every till has a name on its plate: the player's own, else its number.</summary>
public sealed class TillNames(ShopDirector shop) : Feature(shop)
{
    static readonly Vector3 sparkleBefore = new(0, 0, -0.05f);

    readonly Dictionary<Checkout, TillPlate> plates = [];
    Checkout? away;                                                       // whose plate is put away, as the player works there

    public override void Start()
    {
        Shop.Tills.Followed += Refresh;
        Refresh();
    }

    public override void Step()
    {
        var working = Shop.Mode == ShopMode.Till ? Shop.Till : null;
        if (working == away) return;
        // The old plate comes back before `away` moves on; a till that is gone by then has no
        // plate to show.
        PlateOf(away)?.Show(true);
        PlateOf(away = working)?.Show(false);
    }

    public TillPlate? PlateOf(Checkout? till) => till.Alive ? plates.GetValueOrDefault(till) : null;

    public string NameOf(Checkout? till) => OwnName(till) is { Length: > 0 } own ? own : AutoName(till);

    string OwnName(Checkout? till) => ShelfSigns.CleanName(Shop.Tills.UnitOf(till)?.Sign.Name ?? State.Cozy.mainTillName);

    string AutoName(Checkout? till)
    {
        // The main till is 1. Others count the living tills up to themselves: with the main till,
        // A and B in the list, A is 2 and B is 3.
        var number = 1;
        if (till.Alive && till != Shop.MainTill)
            foreach (var other in Shop.Tills.All)
            {
                if (other.Alive && other != Shop.MainTill) number++;
                if (other == till) break;
            }
        return Tr.F("Kasa {0}", number);
    }

    // New counters get their plate; numbers move up when one is sold.
    void Refresh()
    {
        foreach (var gone in plates.Keys.Where(till => !till.Alive || !Shop.Tills.All.Contains(till)).ToArray()) plates.Remove(gone);
        foreach (var till in Shop.Tills.All)
        {
            if (!till.Alive) continue;
            // A till without a PlateAt goes without a plate until a later Refresh finds one.
            if (!plates.ContainsKey(till) && till.Screens.PlateAt is { } at) plates[till] = new(till.Node, Catalog, at);
            PlateOf(till)?.Write(NameOf(till), Catalog);
        }
    }

    public void Open(Checkout? till)
    {
        if (!till.Alive || !Shop.Signs.NamesOpen) return;
        Sounds.Click();
        PlateOf(till)?.Pop();
        Shop.Signs.Card.ShowTillName(OwnName(till), AutoName(till), typed => Rename(till, typed));
    }

    public void Rename(Checkout? till, string? typed)
    {
        if (!till.Alive) return;
        var name = ShelfSigns.Drawable(ShelfSigns.CleanName(typed), Catalog.Font, out var dropped);
        // An unchanged name is neither stored nor cheered, but dropped letters are still reported
        // below.
        if (name != OwnName(till))
        {
            if (till == Shop.MainTill)
            {
                State.Cozy.mainTillName = name;
                State.MarkCozyDirty();
            }
            else if (Shop.Tills.UnitOf(till) is { } unit)
            {
                unit.Sign.SetName(name, pop: false);
                Grid.Commit();
            }
            // Comes before the cheer, so that the plate pops with its new text.
            Refresh();
            Cheer(PlateOf(till));
            if (!dropped) Hud.Toast(Tr.F("Kasa: {0}", NameOf(till)));
        }
        if (!dropped) return;
        Refuse(Tr.Get("Tabelacı bu harfleri bilmiyor"));
    }

    void Cheer(TillPlate? plate)
    {
        Sounds.Place(PlaceSound.Box, 0);
        Haptics?.Play(HapticType.Selection);
        if (plate is not { Visible: true }) return;
        plate.Pop();
        Shop.Fx?.Play("sparkle", plate.Point + sparkleBefore, scale: 0.5f);
    }
}
