namespace Pennyway;

/// <summary>Which cashier belongs to which till. Post 0 is the main till, others carry their unit's number.</summary>
public sealed class TillPosts(Tills tills)
{
    ShopDirector Shop => tills.Shop;
    List<StaffSave> Staff => Shop.Staff.Members;

    public int Of(Checkout? till) => tills.UnitOf(till)?.Counter?.Number ?? 0;

    bool Exists(int post) => post < 1 || Shop.Grid.Tills.Any(unit => unit.Counter?.Number == post);

    public Checkout Till(int post)
    {
        if (post < 1) return Shop.MainTill;
        foreach (var unit in Shop.Grid.Tills)
            if (unit.Counter?.Number == post && unit.Till.Alive) return unit.Till;
        return Shop.MainTill;
    }

    public StaffSave? Cashier(Checkout? till)
    {
        if (!till.Alive) return null;
        foreach (var member in Staff)
            if (member.role == StaffRole.Cashier && Till(member.till) == till) return member;
        return null;
    }

    /// <summary>Who works at a till now: not one on a break.</summary>
    public StaffSave? Working(Checkout? till) => Cashier(till) is { } member && !Shop.Staff.IsPaused(member) ? member : null;

    /// <summary>The first post that has no cashier, or only `except`; 0: there is none.</summary>
    public int FreePost(StaffSave? except)
    {
        foreach (var till in tills.All)
            if (Cashier(till) is not { } member || member == except) return Of(till);
        return 0;
    }

    /// <summary>Moves a cashier on to the next till; whoever was there takes the old place.</summary>
    public void MoveOn(StaffSave? member)
    {
        if (member is not { role: StaffRole.Cashier } || tills.All.Count < 2) return;
        var next = tills.All[(tills.IndexOf(Till(member.till)) + 1) % tills.All.Count];
        var (other, old) = (Cashier(next), member.till);
        member.till = Of(next);
        if (other != null && other != member) other.till = old;
        Shop.State.MarkDirty();
        tills.RefreshSigns();
        Shop.Sounds.Click();
    }

    /// <summary>Posts whoever worked at a till that is gone to a free one.</summary>
    public void Repost()
    {
        foreach (var member in Staff)
        {
            if (member.role != StaffRole.Cashier || Exists(member.till)) continue;
            member.till = FreePost(member);
            Shop.State.MarkDirty();
        }
    }

    /// <summary>Moves a cashier away from a counter that is about to be sold.
    /// False when there is no other, else perhaps a word about it.</summary>
    public (bool Free, string? Word) Leave(Unit unit)
    {
        if (Cashier(unit.Till) is not { } member) return (true, null);
        if (tills.All.FirstOrDefault(other => other != unit.Till && other.Alive && Cashier(other) == null) is not { } to)
        {
            SayStaffed(member);
            return (false, null);
        }
        member.till = Of(to);
        Shop.State.MarkDirty();
        tills.RefreshSigns();
        return (true, Tr.F("{0} yeni yerinde: {1}", member.Shown, Shop.TillNames.NameOf(to)));
    }

    void SayStaffed(StaffSave member)
    {
        if (Shop.UI == null) return;
        Shop.Sounds.Error();
        Shop.UI.OpenPopup<ConfirmPopup>(popup => popup.Setup(Tr.F("Bu kasada {0} çalışıyor", member.Shown),
            Tr.Get("Boşta başka kasa yok. Önce yeni bir kasa koy, sonra bunu sat; ya da Ekip'ten onunla vedalaş."),
            () => Shop.Hiring.Open(), null, Tr.Get("Ekip"), Tr.Get("Tamam")));
    }
}
