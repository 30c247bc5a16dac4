/*
 * Builds the buttons and the hint of the shelf close-up, and shows the state that callers hand in.
 * Build comes first: it makes the parts, hides those that depend on the unit or the staff, and
 * sends taps on to the stocking view or its fingers. The Set methods then show, colour and label
 * them, and return early while the button they need is not alive. InRow stacks the action buttons
 * on one spot, and Step spreads them.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The close-up of a shelf: what can be done with it stands below, its rows move at the right.</summary>
public sealed partial class ShelfLayer(ShelfView stocking) : HudPart(stocking.Shop)
{
    static readonly Color mistBlue = new(0.56078434f, 0.78431374f, 0.9098039f);

    RectNode face = null!;
    Button? mineButton, mistButton, rowUp, rowDown, takeBack;
    RectNode? mistFill;
    /// <summary>
    /// The mode that the button shows now. It starts false, as Build labels the button, so that
    /// SetTakeBack can tell a change from a repeat.
    /// </summary>
    bool takingBack;

    /// <summary>
    /// Looked up at each use, not once when the type is loaded.
    /// </summary>
    static string HowTo => Tr.Get("Alttaki koliye dokun: kapağı açılır · Bölmeye basılı tut: dizilir");

    public Label Hint { get; private set; } = null!;
    public RectNode Face => face;

    public RectNode Build()
    {
        face = UIBuild.Stretch(UIBuild.Rect("Shelf", Hud.Root));
        Hud.BackButton(face);
        Hint = HintLine(face, HowTo);
        // CollectRow finds this button by its name; under another one the row would not be laid
        // out.
        var prices = UIBuild.Button("Prices", face, Tr.Get("Fiyat"), Palette.Mustard, 40, () => Shop.Pricing.Open());
        InRow(prices, 40);
        mineButton = UIBuild.Button("Mine", face, Tr.Get("Bunu ben dizerim"), Palette.Sky, 34, () => stocking.ToggleMine());
        InRow(mineButton, 34);
        mineButton.Node.Active = false;
        BuildMist();
        rowUp = RowButton("RowUp", 1, 96);
        rowDown = RowButton("RowDown", -1, -50);
        takeBack = UIBuild.Button("TakeBack", face, Tr.Get("Koliye koy"), Palette.Sky, 38, () => stocking.Fingers?.ToggleTakeBack());
        InRow(takeBack, 38);
        takeBack.Node.Active = false;
        return face;
    }

    void BuildMist()
    {
        mistButton = UIBuild.Button("Mist", face, Tr.Get("Su püskürt"), mistBlue, 44, () => stocking.Mist());
        // between the boxes and the crates' counts
        UIBuild.Anchor(mistButton.Rect, new(1, 0), new(-40, 232), new(210, 84));
        mistFill = UIBuild.Panel("Fill", UIBuild.Face(mistButton), Color.White.With(0.35f), raycast: false).Rect;
        UIBuild.Stretch(mistFill).AnchorMax = new(1, 0);
        // With both offsets at zero the anchors alone give the veil's size, so SetMist has only
        // the upper one to move.
        mistFill.OffsetMin = mistFill.OffsetMax = default;
        UIBuild.OwnCanvas(mistButton.Node, clicks: true);
        mistButton.Node.Active = false;
    }

    /// <summary>
    /// `rows` is the step that a tap passes on, and its sign turns the arrow. At 96 and -50 the two
    /// stand 146 apart, which leaves 22 units between buttons of 124.
    /// </summary>
    Button RowButton(string name, int rows, float y)
    {
        var button = UIBuild.Button(name, face, "", Palette.Mint, 30, () => stocking.Fingers?.Step(rows));
        UIBuild.Anchor(button.Rect, new(1, 0.5f), new(-40, y), new(124));
        var arrow = Icon(UIBuild.Face(button), "arrow", Middle, default, 86);
        if (rows < 0) arrow.Node.LocalRotation = Maths.Euler(0, 0, 180);
        UIKit.Round(button);
        button.Node.Active = false;
        return button;
    }

    /// <summary>Shows whether the player fills this unit alone; only a shop with a stocker asks.</summary>
    public void SetMine(bool mine)
    {
        if (!mineButton.Alive) return;
        mineButton.Node.Active = Shop.Staff.Employs(StaffRole.Stocker);
        // The label names what a tap will do, not what holds now: a unit that is the player's
        // offers to go back to the stocker.
        UIBuild.SetLabel(mineButton, Tr.Get(mine ? "Reyoncuya bırak" : "Bunu ben dizerim"));
        UIBuild.SetColor(mineButton, mine ? Palette.Lilac : Palette.Sky);
    }

    /// <summary>Shows the spray bottle. `ready` rises to 1 while the mist refills.</summary>
    public void SetMist(bool show, float ready)
    {
        if (!mistButton.Alive) return;
        mistButton.Node.Active = show;
        if (!show) return;
        // The veil covers what is still missing: at `ready` 0.25 its top stands at 0.75 of the
        // button's height, and at 1 it has none left.
        var top = new Vector2(1, 1 - ready);
        if (mistFill!.AnchorMax != top) mistFill.AnchorMax = top;
        mistButton.Interactable = ready >= 1;
    }

    public void SetRows(bool banded, bool canUp, bool canDown)
    {
        if (!rowUp.Alive || !rowDown.Alive) return;
        rowUp.Node.Active = banded;
        rowDown.Node.Active = banded;
        if (!banded) return;
        Allow(rowUp, canUp);
        Allow(rowDown, canDown);
    }

    static void Allow(Button arrow, bool allowed)
    {
        UIBuild.SetColor(arrow, allowed ? Palette.Mint : Palette.Disabled);
        UIKit.DimIcon(UIBuild.Face(arrow).Child("Icon_arrow")?.Get<Image>(), allowed);
        arrow.Interactable = allowed;
    }

    public void SetTakeBack(bool on, bool show)
    {
        if (!takeBack.Alive) return;
        // Stands before the early return, because the button may come or go while the mode stays
        // the same.
        Hud.PopUp(takeBack.Node, show, 0.25f);
        if (on == takingBack) return;
        takingBack = on;
        UIBuild.SetColor(takeBack, on ? Palette.Coral : Palette.Sky);
        UIBuild.SetLabel(takeBack, Tr.Get(on ? "Koliye koy: Açık" : "Koliye koy"));
        Juice.Squash(takeBack.Node, 0.15f, 0.3f);
        Hint.Text = on ? Tr.Get("Koliye koy açık: bölmeye basılı tut, ürünler koliye döner") : HowTo;
    }

    /// <summary>
    /// Draws the eye to the button without changing the mode; a hidden one is left alone.
    /// </summary>
    public void NudgeTakeBack()
    {
        if (takeBack is { Alive: true, Node.ActiveInTree: true }) Juice.Squash(takeBack.Node, 0.2f, 0.4f);
    }
}
