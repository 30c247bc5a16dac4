/*
 * Carries out the player's choices about staff. `Staff` keeps the roster and its rules; the
 * methods here ask it for a change, then bring the till signs, the crew on the floor, the sounds
 * and the panels in line with it. Where `Staff` would refuse without a word, the reason is found
 * here first and told. `ApplyStaff` comes after changes to skills or breaks, because it passes on
 * what follows from the roster as it then is.
 */
namespace Pennyway;

/// What the player decides about the staff: who comes and goes, who rests, and what they learn.
partial class MarketDirector
{
    /// <summary>
    /// Made by the first read of `Staff`, so State and Catalog must be ready by then; read the
    /// property, not this.
    /// </summary>
    Staff? staff;

    /// The shop's roster.
    public Staff Staff => staff ??= new(State, Catalog);

    /// The till for which the next cashier is hired; −1: not chosen yet.
    public int HirePost { get; set; } = -1;

    /// <summary>
    /// Somebody on a break counts too.
    /// </summary>
    public bool Employs(StaffRole role) => Staff.Count(role) > 0;

    public void OpenStaff()
    {
        if (Hud.ModalOpen) return;
        Sounds.Click();
        Hud.ShowStaff();
    }

    /// <summary>
    /// Points that no skill has room for don't count: with 3 points and room for 1, a member adds
    /// 1.
    /// </summary>
    public void RefreshStaffBadge() => Hud.SetStaffBadge(Staff.Members.Sum(Staff.Spendable));

    /// <summary>
    /// Whoever is already employed keeps the button there, even if no job is unlocked at this
    /// level.
    /// </summary>
    void ShowStaffButton() => Hud.SetStaffOpen(Staff.Members.Count > 0 || StaffRoles.Offered.Any(role => StaffRoles.Unlocked(role, Progress.Level)));

    // Hiring -------------------------------------------------------------------------------------------------------------

    public void Hire(StaffSave candidate)
    {
        // `Staff.Hire` doesn't look at the level and returns silently when there is no room, so
        // both are checked before it.
        var role = candidate.role;
        if (!StaffRoles.Unlocked(role, Progress.Level))
        {
            Refuse(Tr.F("Seviye {0} gerekir", StaffRoles.UnlockLevel(role)));
            return;
        }
        if (!Staff.HasRoomFor(role))
        {
            Refuse(NoRoomText(role));
            return;
        }
        if (role == StaffRole.Cashier)
        {
            List<int> free = [.. tills.Where(till => till.Alive && Posted(till) == null).Select(PostOf)];
            // With several tills free and none chosen, nobody is hired yet: the picker opens, and
            // a later call with `HirePost` set gets past this.
            if (HirePost < 0 && free.Count > 1)
            {
                Sounds.Click();
                Hud.ShowPostPicker(candidate, free);
                return;
            }
            // With tills 0 and 2 free, a `HirePost` of 2 is taken as it is; 1, occupied by now,
            // gives way to `FreePost`. It is set before `Staff.Hire`, whose Hired event goes out
            // during the call.
            candidate.till = free.Contains(HirePost) ? HirePost : FreePost(null);
        }
        // Otherwise the next cashier would be sent to this till without the player being asked.
        HirePost = -1;
        Staff.Hire(candidate);
        RefreshTillSigns();
        Hud.CloseModal();

        void Refuse(string why)
        {
            Hud.Toast(why);
            Sounds.Error();
        }
    }

    /// <summary>
    /// Makes sense only after `HasRoomFor` said no. With two stockers it names the level for the
    /// third, or the highest number if that level is already reached.
    /// </summary>
    public string NoRoomText(StaffRole role)
    {
        if (role == StaffRole.Cashier) return Tr.Get("Her kasada bir kasiyer var: önce yeni bir kasa koy");
        if (role != StaffRole.Stocker) return Tr.Get("Bu işte zaten biri var");
        var have = Staff.Count(role);
        var level = StaffRoles.SlotLevel(role, have);
        return level > Progress.Level ? Tr.F("{0}. raf görevlisi için seviye {1} gerekir", have + 1, level) : Tr.F("En çok {0} raf görevlisi olabilir", StaffRoles.MaxSlots(role));
    }

    public void Fire(StaffSave member)
    {
        Staff.Fire(member);
        Sounds.Click();
        Hud.ShowStaff();
    }

    public void RenewBoard(StaffRole role)
    {
        // Paid first: if `Spend` fails, the old board stays. `Renew` then replaces the candidates
        // for every offered job; `role` only decides which are shown.
        if (!Spend(Staff.RefreshCost, "job_board")) return;
        Staff.Renew();
        Sounds.Coin(3);
        Hud.ShowCandidates(role);
    }

    /// Another till makes room for another cashier.
    public void OpenTillShop()
    {
        Hud.CloseModal();
        if (mode is MarketMode.Shelf or MarketMode.Till or MarketMode.Stockroom) LeaveMode();
        if (mode != MarketMode.Build) EnterBuild();
        // The mode is read again, so the hint appears only if building really began.
        if (mode == MarketMode.Build) Hud.Toast(Tr.Get("Listeden bir ek kasa seç ve yerine koy"));
    }

    // Their days ---------------------------------------------------------------------------------------------------------

    public void Raise(StaffSave member, int trait)
    {
        if (!Staff.Raise(member, trait)) return;
        Sounds.Purchase();
        // Somebody may have no worker on the floor just now; the roster has the new skill all the
        // same.
        Crew?.WorkerOf(member)?.Refresh();
        ApplyStaff();
        Hud.ShowStaff(keepScroll: true);
    }

    /// A break lasts until the player ends it. Only one that began before opening time saves the day's wage.
    public void SetStaffPaused(StaffSave member, bool on)
    {
        if (Guided || on == Staff.IsPaused(member)) return;
        // Decides whether coming back costs the saved wage. Called back at noon, the mark for the
        // day is wiped and the wage is due; called back after hours it stays, and `WagesDue`
        // leaves them out.
        var keepDay = afterHours || dayOver;
        if (!Staff.SetPaused(member, on, keepDay))
        {
            Sounds.Error();
            return;
        }
        // Must follow `SetPaused`, since only somebody already on a break gets the mark; whoever
        // has worked today gets none.
        if (on && prepping) Staff.MarkPausedFullDay(member, State.Day);
        ApplyStaff();
        RefreshTillSigns();
        Hud.Toast(Tr.F(on ? "{0} molada" : "{0} işe döndü", member.Shown));
        Sounds.Click();
        Hud.ShowStaff(keepScroll: true);
    }

    /// The player's own name for somebody; empty, or the given one, brings that back.
    public void RenameStaff(StaffSave member, string typed)
    {
        // Spaces pass even if the font has no picture for them; without a font everything passes.
        var drawn = Catalog.Font is { Alive: true } font ? string.Concat(typed.Where(letter => letter == ' ' || font.Draws(letter))) : typed;
        // Only a warning: the letters that are left still become the name.
        if (drawn != typed)
        {
            Hud.Toast(Tr.Get("Bu harfler gösterilemiyor"));
            Sounds.Error();
        }
        var nick = drawn.Trim();
        if (nick == PeopleNames.Shown(member.name)) nick = "";
        // A missing nick equals an empty one, so an unchanged name neither dirties the save nor
        // reaches the crew.
        if (nick != (member.nick ?? ""))
        {
            member.nick = nick;
            State.MarkDirty();
            Crew?.Rename(member);
        }
        Sounds.Click();
        Hud.ShowStaff(keepScroll: true);
    }

    partial void StaffBreakMorning()
    {
        Staff.ClearPastDayMarks(State.Day);
        // The loop may run over everybody, because the mark skips whoever isn't resting. A break
        // begun on day 3 and still on this morning marks day 4 as well, so that day is unpaid too.
        foreach (var member in Staff.Members) Staff.MarkPausedFullDay(member, State.Day);
    }

    /// What the staff change elsewhere: the wholesaler's prices, the badge, the carton row.
    void ApplyStaff()
    {
        TradeApply();
        RefreshStaffBadge();
        ShowStaffButton();
        trayDirty = true;
    }
}
