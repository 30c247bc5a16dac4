/*
 * Runs the card where clothes are tried on a turning stand. Show builds the frame, then Begin
 * copies the work outfit into the draft, Choose works out set and pick from it, and Fill draws the
 * choices. Trying changes the draft, the stand and the choices; Buy and Wear go through dressing,
 * which knows what is owned and worn. The stand is put up by its own queued step, so code that may
 * run without it asks first whether it is alive.
 */
using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>"Gardırop": somebody on a turning stand tries on what is chosen beside them. Trying costs nothing and is never saved.</summary>
sealed partial class WardrobeCard(Dressing dressing) : HudPart(dressing.Shop)
{
    const int UniformTab = 0;                                             // the first tab; the others are the slots in order
    const float BodyWidth = 1136;                                         // canvas units, as all here
    const float BodyHeight = 772;
    const float TabHeight = 78;
    const float CutPitch = 230;                                           // from one cut to the next
    const float CutWidth = 214;
    const float CutHeight = 322;
    const float RowWidth = 1146;
    const string TurnedKey = "pw_wardrobe_spin_hint";

    /// <summary>
    /// From index 1 on, the order must match StaffWardrobe.Slots, because Slot finds its entry by
    /// tab - 1.
    /// </summary>
    static readonly string[] tabs = ["Takımlar", "Şapka", "Üst", "Alt", "Ayakkabı", "Önlük"];

    /// <summary>
    /// What the stand wears, for one wearer at a time; Begin overwrites it when the other is
    /// chosen.
    /// </summary>
    readonly OutfitSave draft = new();
    TurningStand stand = null!;
    ClothPhotos photos = null!;
    RectNode frame = null!, body = null!, trying = null!;
    RectNode? strip;
    Label owned = null!;
    Button? deed;                                                         // what can be done with the chosen one
    Button woman = null!, man = null!;
    StaffLook? guest;                                                     // whose wardrobe was asked for
    bool forWomen = true;
    int tab = 1;
    /// <summary>
    /// Null on the uniform tab, where set says what is chosen.
    /// </summary>
    ClothItem? pick;
    UniformSet set = Uniforms.Default;

    /// <summary>
    /// Not to be read on the uniform tab: tab 0 would ask for index -1.
    /// </summary>
    ClothSlot Slot => StaffWardrobe.Slots[tab - 1];
    IReadOnlyList<ClothItem> Preset => StaffWardrobe.Preset(set, forWomen);

    public void Show(Action? back, StaffSave? who)
    {
        guest = who == null ? null : Catalog.Look(who.look);
        // Without a guest the last choice stays, which is women at first.
        forWomen = guest?.Woman ?? forWomen;
        var face = Hud.OpenModal(new(1760, 960));
        var header = Header(face, "hanger", Tr.Get("Ekibin gardırobu"), Palette.Sky);
        owned = HeaderNote(BesideTitle(header), "", OnBand(Palette.Sky));
        UIKit.OnColor(owned, Palette.Sky, 0.2f);
        Hud.AddCross(face, back);

        // Screen pixels to one canvas unit: 2160 pixels over a board 1080 high give 2. Stand and
        // photos share it, so both are as sharp as the screen.
        var sharp = Screen.Height / Hud.Board.Area.Height;
        photos = face.Add(new ClothPhotos { Catalog = Catalog, Model = Model, PixelsPerUnit = sharp });
        var left = Lay(Column(face, 12), 36, 142, 520, BodyHeight);
        var whom = Filling(Row(left, 10), height: TabHeight);
        woman = Who(whom, "Women", "Kadın", women: true);
        man = Who(whom, "Men", "Erkek", women: false);
        frame = Filling(Cell(left, "Preview", touch: false).Rect);
        Lay(Square("Wall", frame, FittingRoom.WallPaint).Rect, 12, 11, 496, 654);
        var box = Lay(UIBuild.Rect("Picture", frame), 12, 11, 496, 654);
        trying = PatchAt(frame, "Trying", Palette.Mustard, 26, 26, 200, 52, 26);
        UIBuild.Stretch(Fitted(UIBuild.Text("Text", trying, Tr.Get("Bir deneyelim"), SmallText, Palette.Ink)).Rect, 12, 12, 2, 4);
        trying.Active = false;
        body = Lay(Column(face, 14, Align.TopLeft), 588, 142, BodyWidth, BodyHeight);
        box.Add(new InTurn { Do = SetStage });                            // before the photos of the clothes
        // Comes after photos, owned, trying and body are set, since its Fill uses them. Greeting
        // the model is left to SetStage, which has the stand.
        Begin();
        face.Add(new WhenGone { Gone = () => Uniforms.TrimCaches() });

        void SetStage()
        {
            // The stand has to be there before Greet can dress it, and the hint appears only until
            // somebody has turned it far enough once.
            stand = TurningStand.Put(box, Catalog, sharp);
            FittingRoom.Build(stand.Scenery, Catalog);
            stand.Turned += TurnedFarEnough;
            Greet();
            if (Prefs.Get(TurnedKey, 0) == 0) TurnHint();
        }
    }

    // One of the staff tries it on; before any works here, a model.
    Node? Model(bool woman)
    {
        // The guest models only for their own tab. For the other, the first living member of staff
        // who matches is taken, and failing that look 1 for a woman or 0 for a man.
        if (guest?.Woman == woman) return guest.Model;
        var staff = Shop.Staff.Members.Select(member => Catalog.Look(member.look)?.Model);
        return staff.FirstOrDefault(body => body.Alive && PeopleNames.Female(body) == woman) ?? Catalog.Look(woman ? 1 : 0)?.Model;
    }

    Button Who(RectNode row, string name, string text, bool women)
    {
        var button = UIKit.Tab(row, Tr.Get(text), forWomen == women, () =>
        {
            // Compared at the time of the press, so a second press on the open tab does not throw
            // away what is being tried on.
            if (forWomen == women) return;
            Voice?.Click();
            forWomen = women;
            UIKit.SetTab(woman, women);
            UIKit.SetTab(man, !women);
            // Refills the draft from the other wearer's work clothes; it must precede Greet, which
            // shows the draft.
            Begin();
            Greet();
        });
        button.Node.Name = name;
        Filling(button.Rect);
        return Small(button);
    }

    static Button Small(Button tab)
    {
        if (tab.Node.Find<Label>() is { } name) Fitted(name, 18).Size = name.MaxSize = 30;
        return tab;
    }

    // Trying on ----------------------------------------------------------------------------------------------------------

    // From what they wear at work.
    void Begin()
    {
        foreach (var slot in StaffWardrobe.Slots) draft[slot] = dressing.Wearing(forWomen, slot).Id;
        Choose();
        Fill(fresh: true);
    }

    void Choose()
    {
        // When the draft matches no uniform, the last set stays chosen, so the uniform tab has one
        // to show.
        set = StaffWardrobe.Matching(draft, forWomen, null) ?? set;
        pick = tab == UniformTab ? null : StaffWardrobe.Resolve(draft, Slot, forWomen, null);
    }

    UniformSet Draft
    {
        get
        {
            // Both look arguments get the same look, resolved for the present wearer, so this set
            // is good for the stand and for nobody else.
            var look = StaffWardrobe.Look(draft, forWomen, null);
            return new("draft", "", default, look, look);
        }
    }

    void Greet()
    {
        if (stand.Alive && Model(forWomen) is { } model) stand.Greet(model, Draft);
        MarkTrying();
    }

    /// <summary>
    /// Adds the click to PutOn; Wear calls PutOn itself and stays without it.
    /// </summary>
    void Try(IEnumerable<ClothItem> clothes)
    {
        Voice?.Click();
        PutOn(clothes);
    }

    void PutOn(IEnumerable<ClothItem> clothes)
    {
        var changed = false;
        foreach (var item in clothes)
        {
            // Compared before the draft is overwritten; the other way round nothing would ever
            // count as changed.
            changed |= draft[item.Slot] != item.Id;
            draft[item.Slot] = item.Id;
        }
        // Runs even if the draft is unchanged, because the caller may have moved pick or set. The
        // stand is dressed again only for a real change.
        Fill();
        if (!changed) return;
        if (stand.Alive) stand.Dress(Draft);
        MarkTrying();
    }

    void MarkTrying()
    {
        var on = StaffWardrobe.Slots.Any(slot => StaffWardrobe.Resolve(draft, slot, forWomen, null) != dressing.Wearing(forWomen, slot));
        // Keeps the badge from popping in again with each further piece.
        if (trying.Active == on) return;
        trying.Active = on;
        if (on) Juice.PopIn(trying);
    }

    // Buying and wearing -------------------------------------------------------------------------------------------------

    void Buy(IReadOnlyList<ClothItem> clothes, string name, Color color)
    {
        // Buying does not put the clothes to work. Fill swaps the button for the one that wears
        // them, and deed is that new button by the time it beckons.
        if (!dressing.Buy(clothes, name)) return;
        Fill();
        Burst(color);
        if (deed.Alive) Beckon(deed);
    }

    void Wear(IReadOnlyList<ClothItem> clothes, Color color)
    {
        PutOn(clothes);                                                   // something else may have been tried on since
        if (!dressing.Wear(forWomen, clothes)) return;
        // The Fill inside PutOn ran before the clothes were worn at work, so the foot and the
        // badge have to be brought up to date once more.
        Fill();
        MarkTrying();
        Burst(color);
        if (stand.Alive) stand.Act("Cheer");
    }

    void Burst(Color color)
    {
        Juice.Squash(frame, 0.04f, 0.3f);
        PaperBurst(frame, color);
    }

    // The hint that they turn --------------------------------------------------------------------------------------------

    // A hand slides along an arc before their feet.
    void TurnHint()
    {
        const int dots = 9;
        var hint = UIBuild.Anchor(UIBuild.Rect("TurnHint", frame), BottomMiddle, new(0, 26), new(360, 110));
        // Starts unseen and lets touches through, so that the hint does not stop the drag it asks
        // for.
        var group = hint.Add(new CanvasGroup { Alpha = 0, BlocksTouches = false });
        for (var i = 0; i < dots; i++)
        {
            // Nine dots from 204 to 336 degrees, 16.5 apart, on a flat ellipse. The middle one, at
            // 270, lies lowest at (0, 32).
            var (sin, cos) = MathF.SinCos((204 + 132f * i / (dots - 1)) * MathF.PI / 180);
            var dot = Picture("Dot", hint, Catalog.Disc, BottomMiddle, new(150 * cos, 24 * sin + 56), i is 0 or dots - 1 ? 22 : 14);
            dot.Color = Color.White.With(0.9f);
        }
        var hand = Picture("Hand", hint, Catalog.Icon("hand"), BottomMiddle, new(-90, 40), 84);
        hand.Rect.SlideTo(new Vector2(90, 40), 0.9f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(hand.Node);
        group.FadeTo(1, 0.35f).Delay(0.8f).Real().With(hint);
        // Timing out does not set the key, so the hint comes back when the card is next opened.
        Tween.After(6.5f, () => HideHint(hint), hint).Real();
    }

    void TurnedFarEnough()
    {
        // Later turns come here too; by then Child finds no hint of that name, and HideHint
        // accepts that.
        Prefs.Set(TurnedKey, 1);
        HideHint(frame.Child("TurnHint"));
    }

    static void HideHint(Node? hint)
    {
        if (!hint.Alive || hint.Get<CanvasGroup>() is not { } group) return;
        // The new name hides it from the lookup in TurnedFarEnough, so another turn does not start
        // the fade afresh. The tweens are stopped because the fade-in may still be waiting or
        // running.
        hint.Name = "Gone";
        group.StopTweens();
        group.FadeTo(0, 0.3f).Real().With(hint).OnDone(hint.Destroy);
    }
}
