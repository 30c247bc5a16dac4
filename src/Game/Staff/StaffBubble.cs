/*
 * Shows one worker's portrait, name, job and status in a bubble that follows them, with buttons
 * for their card and their break. Show builds the nodes on first use, fills them, finds a place
 * and plays the opening; Step then moves the bubble, refreshes the status and decides when it
 * goes. A non-null worker means open: Hide clears it at once, while the body shrinks away and is
 * kept for the next Show. Fill redraws what depends on the member, and Tell only the two lines of
 * text that change with time.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The speech bubble over one of the staff: it walks along, and goes when nobody touches it for a while.</summary>
sealed class StaffBubble(StaffTap tap) : HudPart(tap.Shop)
{
    public const string Name = "StaffBubble";
    const float Width = 640;                                              // canvas units, as all up to TopFree
    const float Height = 264;
    const float BodyGap = 10;                                             // from the head or the feet
    const float EdgeGap = 16;                                             // from the screen's sides
    const float TopFree = 286;                                            // what the top keeps for the display and a toast
    const float OverHead = 1.85f;                                         // metres, of a body one unit high
    const float UnderFeet = 0.02f;                                        // metres
    /// <summary>
    /// Counted from touchedAt, which a press inside the bubble renews.
    /// </summary>
    const float ShownSeconds = 8;
    const float ReopensAfter = 0.6f;                                      // seconds
    const float StatusEvery = 1;                                          // seconds
    const float SaySeconds = 2.6f;

    /// <summary>
    /// Null until Build, which sets these and the labels, images and button below together; a dead
    /// body means that all of them must be built again.
    /// </summary>
    RectNode? body, tail, photo, moon;
    Label name = null!, role = null!, status = null!;
    Image plate = null!, chip = null!, chipIcon = null!;
    Button rest = null!;
    Worker? worker;
    StaffSave? closed;
    float touchedAt, closedAt = -1, nextStatus, saidUntil;
    string? says;
    /// <summary>
    /// The frame of the last Show, so that Step can tell the opening press from a later one.
    /// </summary>
    int openedFrame;

    Staff Staff => Shop.Staff;

    /// <summary>Whether a press has just closed somebody's bubble: that isn't a wish to see it again.</summary>
    public bool JustClosed(StaffSave member) => member == closed && Time.Real - closedAt < ReopensAfter;

    /// <summary>Shows somebody's bubble. What they say to the greeting stands where the job's name is read afterwards.</summary>
    public void Show(Worker of, string? words)
    {
        if (!body.Alive) Build();
        // Compared before worker is overwritten. After Hide the worker is null, so a reopened
        // bubble counts as new and grows from nothing.
        var same = worker == of;
        (worker, touchedAt, openedFrame) = (of, Time.Real, Time.Frame);
        // Ends a closing that still runs. The worker is already set here, so the closing's last
        // callback can't switch the body off.
        body!.StopTweens(finish: true);
        body!.Active = true;
        (says, saidUntil) = (words, Time.Real + SaySeconds);
        Fill();
        // Without a place, as when the worker is behind the camera, the bubble closes again before
        // any opening movement or click sound.
        if (!FindPlace())
        {
            Hide();
            return;
        }
        if (same) Juice.Squash(body, 0.06f, 0.22f);
        else
        {
            body!.Scale = default;
            body.ScaleTo(1, 0.28f).Ease(Ease.OutBack).Real();
        }
        Voice?.Click();
    }

    /// <summary>Closes the bubble; false: none was open.</summary>
    public bool Hide()
    {
        // A null worker means that it is closed or already closing, so a second call doesn't
        // restart the shrinking.
        if (worker == null) return false;
        worker = null;
        if (!body.Alive) return false;
        body.StopTweens(finish: true);
        // The callback reads worker when the shrinking ends, not now: a Show in between keeps the
        // body active.
        body.ScaleTo(0, 0.16f).Ease(Ease.InBack).Real().OnDone(() => body.Active = worker != null);
        return true;
    }

    public void Step()
    {
        if (worker == null) return;
        // The press that opened the bubble lies outside it and would close it in the same frame,
        // so only later frames count.
        if (Pointer.Pressed && Time.Frame > openedFrame)
        {
            // A press outside notes whom it closed, for JustClosed; closing by time or by a lost
            // place notes nothing.
            if (!body!.FromScreen(Pointer.At, out var within) || !body.Area.Contains(within))
            {
                (closed, closedAt) = (worker.Data, Time.Real);
                Hide();
                return;
            }
            touchedAt = Time.Real;
        }
        // Lasts comes first, so FindPlace isn't asked about a worker who is gone. FindPlace also
        // moves the bubble along, and is therefore needed on every step that keeps it open.
        if (!Lasts || !FindPlace()) Hide();
        else if (Time.Real >= nextStatus) Tell();
    }

    /// <summary>
    /// The worker must be about on the storey in view and not leaving, the shop roaming without a
    /// celebration, and the last touch at most ShownSeconds ago.
    /// </summary>
    bool Lasts =>
        worker is { Alive: true, Inside: false, Doing: not Worker.Activity.Leaving } && Shop is { Roaming: true, Joy.Celebrating: false }
        && ShopFloors.At(worker.Node.Position.Y) == Shop.ViewFloor && Time.Real - touchedAt <= ShownSeconds;

    // Over the head, or under the feet where the display begins.
    bool FindPlace()
    {
        // Projects head and feet to the screen and then onto the canvas. Z above 0 means in front
        // of the camera; a point behind it would give a misleading place. WorldScale raises the
        // head's point for taller bodies.
        var (at, size) = (worker!.Node, worker.Node.WorldScale.Y);
        if (Shop.View is not { Alive: true } view) return false;
        if (view.ToScreen(at.Position + new Vector3(0, OverHead * size, 0)) is not { Z: > 0 } top) return false;
        if (view.ToScreen(at.Position + new Vector3(0, UnderFeet, 0)) is not { Z: > 0 } foot) return false;
        Hud.Root.FromScreen(new(top.X, top.Y), out var high);
        Hud.Root.FromScreen(new(foot.X, foot.Y), out var low);
        // Positions are counted from the area's lower left corner from here on, as the body is
        // anchored there.
        var area = Hud.Root.Area;
        (high, low) = (high - area.Min, low - area.Min);
        if (high.X < 0 || high.X > area.Width) return false;

        // Above if it fits under the reserved top, or if below would cross the lower edge. With an
        // area 1080 high, a head at up to 520 has it above; a higher head has it below, if the
        // feet are at 290 or more.
        var above = high.Y + BodyGap + Height <= area.Height - TopFree || low.Y - BodyGap - Height < EdgeGap;
        const float nearest = Width / 2 + EdgeGap;
        // The inner Max keeps the upper bound from falling under the lower one, for which
        // Math.Clamp throws. At a width of 1920 the middle stays between 336 and 1584.
        var x = Math.Clamp(high.X, nearest, Math.Max(nearest, area.Width - nearest));
        // The pivot is the edge that faces the worker, so the bubble is placed by that edge and
        // grows out of it.
        body!.Pivot = new(0.5f, above ? 0 : 1);
        body.Anchored = new(x, above ? Math.Min(high.Y + BodyGap, area.Height - Height - TopFree) : low.Y - BodyGap);
        tail!.AnchorMin = tail.AnchorMax = new(0.5f, above ? 0 : 1);
        tail.LocalRotation = Maths.Euler(0, 0, above ? 0 : 180);
        // The tail keeps pointing at the head when the bubble is held at a side, but stays 44 from
        // its corners: a head at 100 with the bubble at 336 gives -236, within the limit of 276.
        // The 7 tucks it into the body.
        tail.Anchored = new(Math.Clamp(high.X - x, -Width / 2 + 44, Width / 2 - 44), above ? 7 : -7);
        return true;
    }

    void Build()
    {
        body = UIBuild.Anchor(UIBuild.Rect(Name, Hud.Root), default, default, new(Width, Height));
        UIBuild.OwnCanvas(body, clicks: true);
        var back = UIBuild.Panel("Back", body, Palette.Cream);
        UIBuild.Stretch(back.Rect);
        // White leaves the skin's own colours untinted; without a skin the cream stays.
        if (UIKit.Skin(back, "bubble")) back.Color = Color.White;
        var pointer = UIBuild.Panel("Tail", body, Palette.Cream, raycast: false);
        if (UIKit.Skin(pointer, "bubble_tail")) pointer.Color = Color.White;
        tail = UIBuild.Anchor(pointer.Rect, new(0.5f, 0), default, new(48, 43));
        // Hung by its upper edge, so that FindPlace can turn it over about the point where it
        // meets the body.
        tail.Pivot = new(0.5f, 1);

        var inside = UIBuild.Stretch(Column(body, 8), 20, 20, 16, 14);
        var who = Filling(Row(inside, 18));
        BuildPhoto(who);
        BuildWords(Filling(Column(who, 2, Align.TopLeft)));
        BuildWays(Filling(Row(inside, 14), height: 76));
    }

    void BuildPhoto(RectNode who)
    {
        plate = Rounder(UIBuild.Panel("Plate", who, Plate, raycast: false), 30);
        Sized(plate.Rect, 146, 0);
        // An empty holder, which Fill clears and fills with the member's portrait.
        photo = UIBuild.Stretch(UIBuild.Rect("Photo", plate.Node), 4, 4, 4, 4);
        moon = Picture("Moon", plate.Node, Catalog.Icon("moon"), Vector2.One, new(-8, -10), 52).Rect;
    }

    // The name, which a tap changes, the job, and what they are at.
    void BuildWords(RectNode told)
    {
        var slot = UIBuild.Panel("NameSlot", told, Color.White);
        if (!UIKit.Skin(slot, "slot")) slot.Color = UIKit.SlotTint;
        Filling(slot.Rect, height: 54);
        // Rich text is off because the name can be one that the player typed: tags in it show as
        // plain characters.
        name = UIBuild.Text("Name", slot.Node, "", 42, Palette.Ink, Align.Left);
        (name.Rich, name.Bold, name.AutoSize, name.MinSize, name.MaxSize) = (false, true, true, 28, 42);
        UIBuild.Stretch(name.Rect, 16, 56, 2, 2);
        Pencil(slot.Node, new(-30, 0), 0.7f);
        slot.Node.Add(new Button { Target = slot, Tinted = false, Clicked = Rename });

        var job = Filling(Row(told, 10), height: 38);
        chip = Rounder(UIBuild.Panel("Chip", job, Palette.Mint, raycast: false), 20);
        Sized(chip.Rect, 38, 38);
        chipIcon = Picture("Icon", chip.Node, Catalog.Icon("box"), Middle, default, 30);
        role = Line(job, "", 30, Palette.Ink.With(0.72f));
        status = Line(told, "", 30, align: Align.TopLeft);
        status.Node.Name = "Status";
        Filling(status.Rect);
    }

    void BuildWays(RectNode ways)
    {
        Act(ways, "Card", Tr.Get("Ekip"), Palette.Cream, 0, 0, OpenCard, size: 34);
        // Has no label yet; Fill writes it, with the colour, from whether the member rests.
        rest = Act(ways, "Break", "", Palette.Sky, 0, 0, ChangeShift, size: 34);
    }

    void Rename()
    {
        // The member is read before Hide, which clears worker.
        if (worker?.Data is not { } member) return;
        Hide();
        Shop.Hiring.OpenName(member);
    }

    void OpenCard()
    {
        var member = worker?.Data;
        Hide();
        Shop.Hiring.Open(member);
    }

    void ChangeShift()
    {
        // Asks for the opposite of the present state; Fill then reads the state anew, so the
        // button shows what really holds.
        if (worker != null) Shop.Hiring.SetStaffPaused(worker.Data, !Staff.IsPaused(worker.Data));
        Fill();
    }

    void Fill()
    {
        if (worker is not { } shown) return;
        var member = shown.Data;
        // Goes through a copy, as destroying a child changes the list.
        foreach (var old in photo!.Children.ToArray()) old.DestroyNow();
        if (Shop.Hiring.PortraitOf(member) is { Alive: true } portrait)
        {
            var face = new Image { Sprite = portrait, KeepAspect = true, TakesTouches = false };
            UIBuild.Stretch(UIBuild.Rect("Portrait", photo).Add(face).Rect);
        }
        name.Text = member.Shown;
        var (color, icon) = StaffRoles.Tag(member.role);
        (plate.Color, chip.Color, chipIcon.Sprite) = (UIKit.Lighter(color, 0.68f), color, Catalog.Icon(icon));
        var resting = Staff.IsPaused(member);
        moon!.Active = resting;
        UIBuild.SetLabel(rest, Tr.Get(resting ? "İşe çağır" : "Molaya gönder"));
        UIBuild.SetColor(rest, resting ? Palette.Mint : Palette.Sky);
        rest.Interactable = Staff.CanPause;
        Tell();
    }

    void Tell()
    {
        // Set on every call, so a refresh by Fill also puts off the next one by StatusEvery.
        nextStatus = Time.Real + StatusEvery;
        if (worker == null) return;
        // The words give way at the first refresh after SaySeconds: with refreshes at 1, 2 and 3
        // seconds, they stand until about 3, not 2.6.
        role.Text = says != null && Time.Real < saidUntil ? says : StaffRoles.Name(worker.Data.role);
        if (Shop.Hiring.Crew?.StatusLine(worker.Data) is { } line && line != status.Text) status.Text = line;
    }
}
