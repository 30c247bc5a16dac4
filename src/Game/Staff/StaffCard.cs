/*
 * Shows the staff as a row of tiles, with the chosen place on a stand at the left and its details
 * below the row. FindPlaces makes the list `places` from the shop's state, Show picks `chosen`
 * from it, and Fill draws foot and row. `shown` and `tiles` go index by index and hold what the
 * row was last drawn from, which lets Renew swap a single tile. A tap goes through Choose, which
 * moves the ring, refills the foot and changes who stands on the stand. The stand comes some turns
 * after the card, so code that uses it first checks that it is alive.
 */
using static Pennyway.CardKit;
using static Pennyway.ListKit;

namespace Pennyway;

/// <summary>The staff card: everybody who works here and every place that is still free in one row.
/// Whoever is chosen stands beside it, and below stands what can be done for them.</summary>
sealed partial class StaffCard(Hiring staffing) : HudPart(staffing.Shop)
{
    /// <summary>
    /// From this many tills on, the row offers no further one.
    /// </summary>
    const int MostTills = 4;
    /// <summary>
    /// Below this level the place for another till is in the row, but locked and with this level on
    /// it.
    /// </summary>
    public const int TillShopLevel = 12;
    const float PlacePitch = 188;                                         // canvas units from one place to the next
    const float TileWidth = 174;                                          // canvas units, as all here
    const float TileHeight = 234;
    const float RowWidth = 1132;
    const float FootTop = 262;

    /// <summary>
    /// Member is the one kind with somebody in it. Free can be filled now, Till is a cashier's
    /// place that first needs another till, and Later waits for a level.
    /// </summary>
    enum PlaceKind { Member, Free, Till, Later }
    /// <summary>
    /// Compared by value, which the card relies on: FindPlaces makes new places each time, and
    /// Contains, IndexOf and SequenceEqual still find the same ones.
    /// </summary>
    readonly record struct Place(StaffRole Role, StaffSave? Member, PlaceKind Kind);

    readonly List<Place> places = [];
    Place[] shown = [];                                                   // in the row, with a tile each
    RectNode?[] tiles = [];
    RectNode? modal, strip;
    RectNode picture = null!, body = null!;
    Label wages = null!;
    Place chosen;

    /// <summary>
    /// Being alive isn't enough: another card may have been opened since, and then this one has to
    /// be opened anew.
    /// </summary>
    public bool IsOpen => modal.Alive && modal == Hud.OpenCard;

    /// <summary>Shows the staff card. `keep`: whoever was chosen stays so.
    /// `before`: the member to show first; `job`: the job for which somebody is wanted.</summary>
    public void Show(bool keep = false, StaffSave? before = null, StaffRole? job = null)
    {
        FindPlaces();
        // A choice is kept only while an equal place exists; once the member has left or the place
        // is filled, another is picked. Without a job FreeIn finds nothing, as no role equals
        // null, and First decides.
        if (!keep || !places.Contains(chosen)) chosen = FreeIn(job) ?? First(before);
        // A card that is already open is only refilled, so its modal, stand and scroll stay.
        if (keep && IsOpen)
        {
            Fill();
            return;
        }
        var face = Hud.OpenModal(new(1760, 960));
        modal = Hud.OpenCard;
        var header = Header(face, "staff", Tr.Get("Ekip"), Palette.Sky);
        wages = HeaderNote(BesideTitle(header), "", OnBand(Palette.Sky));
        TellWages();
        Hud.AddCross(face);

        picture = CardKit.Tile(face, "Who", 36, 142, 520, 772);
        body = Lay(UIBuild.Rect("Staff", face), 588, 142, 1136, 772);
        // Needs `wages` and `body` from above, as it writes to both.
        Fill(fresh: true);
        BuildStand();
        // Status and the day's count change without a tap, so they are asked for again and again
        // while the card stands.
        var refresh = new Sequence();
        refresh.Wait(1).Call(TellDoing);
        refresh.Loop().Real().With(face);
    }

    void TellWages()
    {
        var due = Shop.Staff.Wages;
        wages.Text = due < 1 ? Tr.Get("Bugün yevmiye yok") : Tr.F("Yevmiyeler <b>{0}</b>", Money.Format(due));
    }

    // Who and what there is ----------------------------------------------------------------------------------------------

    // Places that can be filled now, then everybody, then what is still to come.
    void FindPlaces()
    {
        places.Clear();
        var (staff, level) = (Shop.Staff, Shop.Progress.Level);
        foreach (var role in StaffRoles.Offered)
            if (StaffRoles.Unlocked(role, level) && staff.HasRoomFor(role)) places.Add(new(role, null, PlaceKind.Free));
        // Union adds jobs that members have but that are no longer on offer, so nobody is missing
        // from the row. Each job comes once, which puts its members side by side.
        foreach (var role in StaffRoles.Offered.Union(staff.Members.Select(static member => member.role)))
            foreach (var member in staff.Members)
                if (member.role == role) places.Add(new(role, member, PlaceKind.Member));
        if (WantsTill) places.Add(new(StaffRole.Cashier, null, PlaceKind.Till));
        // LevelFor gives 0 for a job with a place to fill now, so no job stands under both Free
        // and Later. The nearest level comes first.
        foreach (var role in StaffRoles.Offered.OrderBy(LevelFor))
            if (LevelFor(role) > level) places.Add(new(role, null, PlaceKind.Later));
    }

    // Another cashier needs another till first.
    bool WantsTill =>
        Shop.Staff.Employs(StaffRole.Cashier) && !Shop.Staff.HasRoomFor(StaffRole.Cashier) && Shop.Tills.All.Count < MostTills;

    // The level that opens the next place in a job; 0: none is to come.
    int LevelFor(StaffRole role)
    {
        // This has to be asked first: SlotLevel is for the place after those taken, and one that
        // is open already waits for nothing.
        if (StaffRoles.Unlocked(role, Shop.Progress.Level) && Shop.Staff.HasRoomFor(role)) return 0;
        return StaffRoles.SlotLevel(role, Shop.Staff.Count(role));
    }

    /// <summary>
    /// Takes the first match, so the order of the list counts: for a cashier, a Free place wins
    /// over a Till, and that over a Later one.
    /// </summary>
    Place? FreeIn(StaffRole? job) =>
        places.FindIndex(place => place.Member == null && place.Role == job) is >= 0 and var free ? places[free] : null;

    // The member who was asked for, or one who can learn something, or one who rests, or the first of all.
    Place First(StaffSave? before)
    {
        // When `before` is given but not in the row, the search doesn't go on to those who can
        // learn or rest; the first member is taken. With no members it is the first place, so the
        // list mustn't be empty.
        Place[] people = [.. places.Where(static place => place.Member != null)];
        var wanted = before != null
            ? Find(member => member == before)
            : Find(member => Staff.Spendable(member) > 0) ?? Find(Shop.Staff.IsPaused);
        return wanted ?? (people.Length > 0 ? people[0] : places[0]);

        // Goes by index because Place is a struct: FirstOrDefault would give an empty Place for no
        // match, and `??` above needs null.
        Place? Find(Func<StaffSave, bool> fits) =>
            Array.FindIndex(people, place => fits(place.Member!)) is >= 0 and var at ? people[at] : null;
    }

    // The row ------------------------------------------------------------------------------------------------------------

    // Only what changed is built anew: the row when people or places came or went, otherwise the tile of the member chosen.
    void Fill(bool fresh = false)
    {
        TellWages();
        FillFoot();
        // A new skill or level leaves the places equal, since the same member still stands in the
        // same place. So the row stays and only the chosen tile is drawn again.
        if (fresh || !places.SequenceEqual(shown)) FillRow(fresh);
        else Renew(chosen);
    }

    void FillRow(bool fresh)
    {
        // Read before the old row is destroyed. A fresh card has no scroll to keep and starts at
        // the chosen tile.
        var scrolled = !fresh && strip.Alive ? strip.Anchored.X : (float?)null;
        body.Child("Roles")?.DestroyNow();
        shown = [.. places];
        tiles = new RectNode?[places.Count];
        // With 10 places the strip is 1884 wide. For the third, index 2, the middle is 2.5 * 188 =
        // 470.
        var (wide, middle) = (4 + places.Count * PlacePitch, (places.IndexOf(chosen) + 0.5f) * PlacePitch);
        strip = ScrollRow("Roles", body, new(-2, 10), new(RowWidth, TileHeight + 22), wide, middle, PlacePitch);
        if (scrolled is { } x) strip.Anchored = strip.Anchored with { X = x };
        for (var i = 0; i < shown.Length; i++) Tile(i, shown[i]);
    }

    void Renew(Place place)
    {
        // A place that isn't in the row gives -1, and there is no tile to renew.
        if (Array.IndexOf(shown, place) is not (>= 0 and var i)) return;
        tiles[i]?.DestroyNow();
        Tile(i, place);
    }

    void FillFoot()
    {
        // Foot and row are found again by their node names, so the name set below has to match
        // this one.
        body.Child("Foot")?.DestroyNow();
        var well = UIKit.Well(body);
        well.Node.Name = "Foot";
        var foot = UIBuild.Stretch(Column(Lay(well.Rect, 0, FootTop, 1136, 772 - FootTop), 14, Align.TopLeft), 30, 30, 16, 16);
        if (chosen.Member is { } member) Tell(foot, member);
        else Offer(foot, chosen);
    }

    void Choose(Place place)
    {
        if (chosen == place) return;
        Voice?.Click();
        var before = chosen;
        // Set before the tiles are drawn, as Tile gives the ring to whatever equals `chosen`. The
        // old tile is renewed too, or it would keep its ring.
        chosen = place;
        Renew(before);
        Renew(place);
        FillFoot();
        StepUp();
    }

    void Tile(int index, Place place)
    {
        var (role, member, kind) = place;
        var opensAt = OpensAt(place);
        // True for more than the kind Later: at level 9 a Till place opens at 12 and is drawn just
        // as pale.
        var later = opensAt > 0;
        // The position comes from the index alone, so a renewed tile lands in its old gap. The
        // holder also carries the ring, which goes when the holder does.
        var holder = tiles[index] = Lay(UIBuild.Rect("Place", strip), 10 + index * PlacePitch, 0, TileWidth, TileHeight);
        if (place == chosen) PatchAt(holder, "Ring", Palette.Sky, -8, 0, TileWidth + 16, TileHeight + 18, corner: 34);
        // Free places are named by kind and job, such as Free_Janitor. Members of one job would
        // share such a name, so theirs takes the index.
        var id = $"{kind}_{(member == null ? role.ToString() : Number(index))}";
        var tile = CardKit.Tile(holder, id, 0, 8, TileWidth, TileHeight, later ? Later : null, touch: true);
        Tappable(tile.Get<Image>()!, () => Choose(place));

        var column = UIBuild.Stretch(Column(tile, 2), 4, 4, 8, 12);
        var wall = UIKit.Lighter(StaffRoles.Tag(role).Color, 0.68f).With(later ? 0.5f : 1);
        var plate = Patch(column, "Plate", wall, TileWidth - 24, height: 148, corner: 22);
        var name = Line(column, member?.Shown ?? StaffRoles.Name(role), SmallText, later ? SoftInk : null, Align.Center);
        name.Bold = true;
        Filling(name.Rect);
        if (member != null) ShowMember(tile, plate, member);
        else ShowFree(tile, plate, role, opensAt);
    }

    void ShowMember(RectNode tile, RectNode plate, StaffSave member)
    {
        var (color, icon) = StaffRoles.Tag(member.role);
        StaffPicture.Hang(UIBuild.Stretch(UIBuild.Rect("Portrait", plate), 2, 2, 0, 6), Shop, member);
        PictureAt(Seal(tile, Color.White, UIKit.Lighter(color, 0.4f), 30, 30, 52), Catalog.Icon(icon), 26, 26, 34);
        // Rest comes first: somebody on a break shows the moon even with a point to spend.
        if (Shop.Staff.IsPaused(member)) PictureAt(tile, Catalog.Icon("moon"), TileWidth - 30, 32, 52);
        else if (Staff.Spendable(member) > 0) Sign(tile, "+", Palette.Coral);
    }

    void ShowFree(RectNode tile, RectNode plate, StaffRole role, int opensAt)
    {
        PictureAt(plate, Catalog.Icon(StaffRoles.Tag(role).Icon), (TileWidth - 24) / 2, 78, 116, opensAt > 0 ? 0.45f : 1);
        if (opensAt > 0) Lay(LevelStar(tile, opensAt, 66), TileWidth - 65, 1, 66, 66);
        else Sign(tile, "+", Palette.Mint);
    }

    static void Sign(RectNode tile, string text, Color color)
    {
        var mark = UIBuild.Text("Mark", Seal(tile, Color.White, color, TileWidth - 28, 30, 56), text, 42, Color.White);
        mark.Bold = true;
        UIBuild.Stretch(mark.Rect, 0, 0, 2, 0);
        UIKit.OnColor(mark, color, 0.2f);
    }

    // Whoever is chosen, on the stand --------------------------------------------------------------------------------------

    const float FreeOverhead = 0.16f;                                     // metres
    const float WantedSize = 184;                                         // the sign over the clothes

    TurningStand? stand;
    Node? corner;
    /// <summary>
    /// The job that `corner` was built for; Furnish compares it to see whether the scenery still
    /// fits.
    /// </summary>
    StaffRole cornerOf;
    Label? doing, today;
    RectNode? wanted;                                                     // over the clothes that wait for somebody

    void BuildStand()
    {
        // Screen pixels to one canvas unit: a screen 2160 high over a board of 1080 gives 2, so
        // the stand's picture can be as fine as the screen.
        var sharp = Screen.Height / Hud.Board.Area.Height;
        Lay(Square("Wall", picture, UIKit.Lighter(StaffRoles.Tag(chosen.Role).Color, 0.72f)).Rect, 12, 11, 496, 744);
        var box = Lay(UIBuild.Rect("Picture", picture), 12, 11, 496, 744);
        // Centred on 260, the middle of the picture's 520: half of 184 is 92, so it starts at 168.
        wanted = Lay(UIBuild.Rect("Wanted", picture), 260 - WantedSize / 2, 40, WantedSize, WantedSize);
        doing = UIKit.Bubble(picture, "", 30);
        Lay((RectNode)doing.Node.Parent!, 30, 28, 460, 104);
        WrapText(doing, 22, 30, -14);
        TellDoing();
        (stand, corner) = (null, null);
        // Until Raise has run there is no stand. A tap in between still works: StepUp stops early,
        // and the one queued by Raise takes whoever is chosen by then.
        box.Add(new InTurn { Do = Raise });

        // the frame in which the card opens has enough to do, and so has each of these
        void Raise()
        {
            stand = TurningStand.Put(box, Catalog, sharp, FreeOverhead);
            Furnish();
            box.Add(new InTurn { Do = StepUp });
        }
    }

    void StepUp()
    {
        TellDoing();
        if (!stand.Alive) return;
        Furnish();
        var uniform = Shop.Dressing.Worn;
        // A member whose look has no model is treated like a free place: the clothes are shown on
        // the model of look 0.
        if (chosen.Member is { } member && Catalog.Look(member.look)?.Model is { } model) stand.Greet(model, uniform);
        else if (Catalog.Look(0)?.Model is { } dummy) stand.Await(dummy, uniform);
    }

    void Furnish()
    {
        // Reads as: no stand, or a living corner of the same job. Going from one cashier to
        // another thus keeps the scenery.
        if (!stand.Alive || corner.Alive && cornerOf == chosen.Role) return;
        corner?.DestroyNow();
        (corner, cornerOf) = (StaffCorner.Build(stand.Scenery, Catalog, chosen.Role), chosen.Role);
    }

    // What they are at now, in a bubble over their head; over clothes that wait for somebody, the job's sign.
    void TellDoing()
    {
        if (!doing.Alive) return;
        // A free place, or no crew to ask, gives an empty text, and the bubble is hidden.
        var now = chosen.Member is { } member ? staffing.Crew?.StatusLine(member) ?? "" : "";
        doing.Node.Parent!.Active = now != "";
        if (now != doing.Text) doing.Text = now;
        // `today` is there only for jobs with a count, so for the others nothing is written.
        if (today.Alive && chosen.Member is { } busy && DidToday(busy) is { } did) today.Text = did;
        ShowWanted(chosen.Member != null ? null : $"{chosen.Kind}_{chosen.Role}");
    }

    void ShowWanted(string? place)
    {
        // The disc's name tells what is shown. The same name, or no disc and no place, means
        // nothing to do; otherwise each refresh would build the sign again and let it settle once
        // more.
        if (wanted!.Children.FirstOrDefault()?.Name == place) return;
        foreach (var old in wanted.Children.ToArray()) old.DestroyNow();
        if (place == null) return;
        const float middle = WantedSize / 2;
        var (color, icon) = StaffRoles.Tag(chosen.Role);
        var disc = Seal(wanted, Color.White, UIKit.Lighter(color, 0.55f), middle, middle, WantedSize);
        disc.Name = place;
        PictureAt(disc, Catalog.Icon(icon), middle, middle, 0.63f * WantedSize, chosen.Kind == PlaceKind.Later ? 0.5f : 1);
        Settle(disc, 0.3f, 0);
    }
}
