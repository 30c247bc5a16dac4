/*
 * Puts the decorations on screen in three ways: Show lays the whole catalogue out in a modal,
 * Preview tries one piece in the shop beside a small card, and Admire leaves the view bare for a
 * piece that has just come. A tap in the grid leads to Preview, or through Decorating.GoTo to
 * where an owned piece stands. Preview hands the piece to the trial, and its buy button leaves the
 * purchase to Decorating.Buy, which may come back here to Admire. Preview and Admire share the
 * field decorPreview, through which the trial and the street view learn that a piece is being
 * looked at.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The decorate card: what can stand in the shop, and the way to its walls and its name.</summary>
public sealed partial class DecorCard(Decorating decorating) : HudPart(decorating.Shop)
{
    const float PreviewWidth = 640;
    const float PreviewMargin = 48;
    const float AdmireSeconds = 2.6f;

    static readonly Color ownedColor = new(236 / 255f, 248 / 255f, 241 / 255f);
    static readonly Color decorPlate = new(251 / 255f, 241 / 255f, 226 / 255f);
    static readonly Color appealTint = new(223 / 255f, 242 / 255f, 231 / 255f);

    RectNode? decorPreview;

    /// <summary>
    /// decorPreview keeps its last view after that has closed, so it is the comparison with the
    /// open card that turns this false once the view is gone or another card has taken its place.
    /// </summary>
    public bool PreviewOpen => decorPreview.Alive && decorPreview == Hud.OpenCard;

    bool buyShown;                                                        // one button is

    /// <summary>
    /// Rounded because the share is a float: 3 pieces give 3 * 0.04 * 100, shown as 12.
    /// </summary>
    static string Appeal(int pieces) => Tr.F("Müşteri <b>+%{0}</b>", Maths.Round(pieces * DecorCatalog.AppealEach * 100));

    public void Show()
    {
        const int across = 3;
        var card = Hud.OpenModal(new(1620, 970));
        var header = Header(card, "flower", Tr.Get("Süsle"), Palette.Mint);
        var beside = BesideTitle(header);
        Act(beside, "Style", Tr.Get("Duvar ve zemin"), Palette.Cream, 380, 0, () => Shop.Finishes.Open(Show));
        Act(beside, "Rename", Tr.Get("Ad"), Palette.Cream, 190, 0, () => Shop.Naming.Ask(firstMorning: false, back: Show));
        Hud.AddCross(card);

        // Decorating keeps one DecorCard for good and Show runs again after each preview, so
        // without this reset a second showing would have no main button.
        buyShown = false;
        var rows = Body(Column(card, 20));
        RectNode row = null!;
        for (var i = 0; i < DecorCatalog.All.Length; i++)
        {
            // Index 0 opens the first row, so Piece never gets the null above; six pieces at three
            // across make two rows.
            if (i % across == 0) row = Filling(Row(rows, 20));
            Piece(row, DecorCatalog.All[i], i);
        }
        var owned = Shop.Decorating.Owned;
        var each = Tr.F("Her süs <b>+%{0}</b> müşteri", Maths.Round(DecorCatalog.AppealEach * 100));
        Line(rows, owned < 1 ? each : Appeal(owned), PlainText, SoftInk);
    }

    void Piece(RectNode row, DecorItem item, int index)
    {
        // Read once, when the card is built: the layout and the tap keep these answers until Show
        // builds the card anew.
        var (owned, locked) = (decorating.Owns(item), Shop.Progress.Level < item.Level);
        var card = Rounder(UIBuild.Panel("Decor_" + item.Id, row, CardLip), 34);
        Filling(card.Rect);
        var face = Rounder(UIBuild.Panel("Face", card.Node, owned ? ownedColor : Color.White, raycast: false), 34);
        UIBuild.Stretch(face.Rect, bottom: 8);
        var told = UIBuild.Stretch(Column(face.Node, 4), 14, 14, 12, 14);
        var plate = DecorPicture(told, item, 0, 196, 440, locked);
        var name = Line(told, item.Name, 38, null, Align.Center);
        name.Bold = true;
        Filling(name.Rect, 50);

        if (owned)
        {
            Filling(Line(told, item.Blurb, 30, SoftInk, Align.Top).Rect, 74);
            Tick(UIBuild.Anchor(UIBuild.Rect("Owned", plate), Vector2.One, default, default), -30, 26, 70);
        }
        else
        {
            PriceTag(plate, item, locked);
            // The first piece in catalogue order that is open, not owned and affordable gets the
            // main button. With 17000 cents at level 2 and the flowers owned, the lights at 20000
            // are passed over and the buckets at 16000 get it.
            bool first = !buyShown && !locked && Shop.Purse.CanAfford(item.Price);
            buyShown |= first;
            var look = Act(told, "Try", Tr.Get("Dükkânda gör"), first ? Palette.Coral : Palette.Cream, 340, 82, () => Preview(item, Show));
            if (first) Main(look);
        }
        // The whole card takes the tap as well as the button on it. A locked piece can be tried
        // too, for only buying asks for the level.
        card.Node.Add(new Button { Target = card, Tinted = false, Clicked = Tapped });
        Settle(card.Rect, 0.3f, 0.06f * index);

        void Tapped()
        {
            if (owned) decorating.GoTo(item);
            else Preview(item, Show);
        }
    }

    void PriceTag(RectNode plate, DecorItem item, bool locked)
    {
        var tag = UIBuild.Panel("Price", plate, Palette.Ink, raycast: false);
        // A locked tag names a level rather than a price, so it stays dark and doesn't follow the
        // purse.
        if (!locked) tag.Node.Add(FigureWatch.Purse(Shop, Tint));
        UIBuild.Anchor(tag.Rect, Vector2.One, new(6, 10), new(180, 58));
        tag.Rect.LocalRotation = Maths.Euler(0, 0, -6);
        var (text, ink) = locked ? (Tr.F("Ustalık {0}", item.Level), Palette.Cream) : (Money.Whole(item.Price), Palette.Ink);
        UIBuild.Stretch(UIBuild.Text("Text", tag.Node, text, 34, ink).Rect, 10, 10);

        void Tint() => tag.Color = Shop.Purse.CanAfford(item.Price) ? Palette.Mustard : Palette.Disabled;
    }

    // `height` 0: as high as the others leave. A wide picture may be wider than the square.
    RectNode DecorPicture(RectNode rows, DecorItem item, float height, float square, float widest, bool locked)
    {
        var plate = Patch(rows, "Plate", decorPlate, 0, height, 26);
        // There may be no picture, when the decor is gone or has none for this id; the image is
        // then switched off and the plate stays empty.
        var sprite = Shop.Decor.IfAlive?.Picture(item.Id);
        var picture = Picture("Picture", plate, sprite, Middle, default, square);
        picture.Enabled = sprite.Alive;
        // Only a wide picture leaves the square: 300 by 150 in a square of 196 becomes 392 wide,
        // while 300 by 100 would be 588 and stops at `widest`.
        if (sprite.Alive && sprite.Size.X > sprite.Size.Y)
            picture.Rect.SizeDelta = new(Math.Min(widest, sprite.Size.X * square / sprite.Size.Y), square);
        if (locked) picture.Color = Color.White.With(0.45f);
        return plate;
    }

    // Nothing covers the piece; `then` as soon as it isn't looked at any more.
    RectNode LookFrom(Action then) => decorPreview = Hud.OpenView(then);

    /// <summary>Shows only the piece that has just come, for a moment or until a tap.</summary>
    public void Admire(Action then)
    {
        var dim = LookFrom(then);
        dim.Add(new Button { Target = dim.Get<Image>()!, Tinted = false, Clicked = Leave });
        Tween.After(AdmireSeconds, Leave, dim).Real();

        void Leave()
        {
            // A tap and the timer both end here. Whichever comes second finds another card open or
            // none, and without the check it would close a card that isn't its own.
            if (Hud.OpenCard == dim) Hud.CloseModal(quiet: true);
        }
    }

    /// <summary>Shows a piece in the shop beside its card; `back` leads whoever doesn't want it to where they came from.</summary>
    public void Preview(DecorItem item, Action back)
    {
        if (decorating.Owns(item)) return;
        // The trial's end hangs on the view itself, so whatever closes the view also takes the
        // piece away and gives the camera back.
        var dim = LookFrom(decorating.Trial.End);
        var inset = Hud.SideInsets.Right;
        var card = Hud.CardAt(dim, new(1, 0.5f), new(-PreviewMargin - inset, 0), new(PreviewWidth, 740));
        Hud.AddCross(card);
        // Fetched before the card has its answer buttons, so that it is the cross that is found.
        // Its tap is replaced so that the cross leads back like Cancel instead of only closing.
        var close = card.Find<Button>()!;
        close.Clicked = Leave;

        var locked = Shop.Progress.Level < item.Level;
        var rows = UIBuild.Stretch(Column(card, 8), 30, 30, 26, 34);
        var plate = DecorPicture(rows, item, 0, 244, 540, locked: false);
        UIBuild.ToFront(close.Rect);                                      // over the picture's plate
        var tag = UIBuild.Panel("PreviewTag", plate, Palette.Mustard, raycast: false);
        UIBuild.Anchor(tag.Rect, new(0, 1), new(-14, 16), new(230, 54));
        tag.Rect.LocalRotation = Maths.Euler(0, 0, 6);
        UIBuild.Stretch(Fitted(UIBuild.Text("Text", tag.Node, Tr.Get("Böyle duracak"), 32, Palette.Ink)).Rect, 10, 10);
        var name = Line(rows, item.Name, 48, null, Align.Center);
        name.Bold = true;
        Filling(name.Rect, 62);
        Filling(Line(rows, item.Blurb, 34, SoftInk, Align.Center).Rect, 86);
        var appeal = Patch(rows, "Appeal", appealTint, 0, 64, 32);
        UIBuild.Stretch(Fitted(UIBuild.Text("Text", appeal, Appeal(1), 34, Palette.Ink)).Rect, 16, 16);
        Space(rows, 0, 6);

        var answers = Filling(Row(rows, 24), 112);
        Act(answers, "Cancel", Tr.Get("Vazgeç"), Palette.Cream, 220, 0, Leave, 38);
        var offer = locked ? Tr.F("Ustalık {0} ister", item.Level) : Tr.F("Al · {0}", Money.Whole(item.Price));
        // The button can be tapped even when locked or too dear, and Decorating.Buy does the
        // refusing. On success Buy tells the trial first, so the closing view finds nothing to end
        // and the piece stays.
        var buy = Act(answers, "Buy", offer, Palette.Disabled, 0, 0, () => decorating.Buy(item), 42);
        if (!locked) Priced(buy, item.Price);

        var width = Math.Max(1, Hud.Board.Area.Width);
        // Comes after the view is open, for the trial holds only while PreviewOpen is true. The
        // piece is aimed at the middle of what the card leaves free: on a width of 1920 without
        // inset, 0.5 * (1 - 688 / 1920) is about 0.32. A width of 1300 would give 0.235 and is
        // held at 0.25.
        decorating.Trial.Begin(item, Math.Clamp(0.5f * (1 - (inset + PreviewWidth + PreviewMargin) / width), 0.25f, 0.5f));

        // `back` may already have ended the trial by closing this view; ending it twice is
        // harmless, since End returns when nothing is tried.
        void Leave()
        {
            back();
            decorating.Trial.End();
        }
    }
}
