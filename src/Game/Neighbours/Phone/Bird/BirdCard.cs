/*
 * Draws the bird's modal card, its naming dialog and its corner in the phone's cards, while the
 * state and the actions stay with DeliveryBird. Show builds the card from nothing, as an offer or
 * as the owned bird's page, and the buttons hand taps straight to the bird's methods. After a
 * change the card is either rebuilt by Refresh or, for the running count, given new text by Count.
 * Both first check that what they would change is still there, so they may be called while no card
 * is open.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>The budgie's card: what it can do and costs, later its name, its day and its two switches.</summary>
sealed class BirdCard(DeliveryBird bird) : HudPart(bird.Shop)
{
    /// <summary>
    /// Stays null while the offer is shown, which makes Refresh do nothing there.
    /// </summary>
    RectNode? owned;                                                      // the card of a bird that lives here
    Label? doing;

    public void Show()
    {
        var face = Hud.OpenModal(new(1300, bird.Owned ? 820 : 660));
        Header(face, "budgie", Tr.Get("Muhabbet kuşu"), Palette.Mint);
        Hud.AddCross(face);
        var body = Body(Column(face, 20, Align.Center));
        var head = Filling(Row(body, 36), 260);
        var plate = Sized(Cell(head, "Plate", Color.Hex("E2F6EC"), touch: false).Rect, 260, 260);
        var picture = Picture("Bird", plate, Catalog.Icon("budgie"), Middle, new(0, 4), 220);
        var up = picture.Rect.Anchored + new Vector2(0, 10);
        // Moves 10 units up and back without end; With ties the tween to the picture, so it
        // doesn't outlive the card.
        picture.Rect.SlideTo(up, 0.8f).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(picture.Node);
        var told = Filling(Column(head, 8, Align.Left));
        owned = bird.Owned ? face : null;
        if (bird.Owned) Mine(body, told);
        else Offer(body, told);
    }

    /// <summary>Shows the card anew, because one of the bird's switches was turned.</summary>
    public void Refresh()
    {
        // The remembered face must still sit in the card that is open now. Otherwise turning a
        // switch elsewhere would put this card in place of another one.
        if (owned.Alive && Hud.OpenCard is { } card && card.Children.Contains(owned.Parent!)) Show();
    }

    void Offer(RectNode body, RectNode told)
    {
        Line(told, Tr.Get("Telefon siparişini raflardan tek tek toplar, tezgâhtaki sandığa bırakır."), 42);
        Line(told, Tr.Get("Kuşun varsa kapanışa kadar internetten de sipariş gelir."), 34, SoftInk);
        // The level picks only the text, while MayBuy decides whether the button works. With the
        // level reached but MayBuy false, the price is shown on a disabled button.
        bool ready = bird.Shop.Progress.Level >= DeliveryBird.FromLevel;
        var text = ready
            ? Tr.F("Muhabbet kuşu al · {0}", Money.Whole(DeliveryBird.Cost))
            : Tr.F("Ustalık {0} ister", DeliveryBird.FromLevel);
        var buy = Act(body, "BuyBird", text, bird.MayBuy ? Palette.Coral : Palette.Disabled, 760, 130, bird.Buy, 46);
        buy.Interactable = bird.MayBuy;
        if (bird.MayBuy) Main(buy);
    }

    string Doing => bird.Status + "\n" + Tr.F("Bugüne kadar {0} ürün taşıdı", bird.Trips);

    /// <summary>Writes anew what the bird does, as it has brought something.</summary>
    public void Count()
    {
        // Only the label changes, so the card isn't opened anew each time something is brought.
        if (doing.Alive) doing.Text = Doing;
    }

    void Mine(RectNode body, RectNode told)
    {
        var name = Cell(told, "Name");
        name.Node.Add(new Button { Target = name, Clicked = bird.OpenName });
        var call = UIBuild.Stretch(Row(Filling(name.Rect, 108)), 32, 30, 4, 10);
        Filling(Line(call, bird.Name, 54).Rect, 84).Get<Label>()!.Bold = true;
        Pencil(Space(call, 54, 54), new(-27, 0), 1);
        Line(told, DayCount(bird), 36).Bold = true;
        // Kept for Count, which rewrites this one line.
        doing = Line(told, Doing, 32, SoftInk);

        Turns("BirdHelp", "crate", "Kuş yardımı", "Telefon siparişlerini raflardan toplar", bird.SwitchedOn, works: true, bird.Toggle);
        // With the help off, the line gives the reason why online orders can't run instead of
        // describing them.
        var online = bird.SwitchedOn
            ? "Kapanışa kadar sipariş gelir. İtibar ve damga puanı günün ilk 3 siparişinden."
            : "İnternet siparişini kuşsuz yetiştiremeyiz: kuş yardımını aç";
        // The bird's help is passed as the condition for this switch to work, so it depends on the
        // one above.
        Turns("BirdOnline", "phone", "İnternet siparişi", online, bird.OnlineOn, bird.SwitchedOn, bird.ToggleOnline);

        // Title and about come in as untranslated keys and go through Tr.Get here. The tile and
        // the switch get the same action, so the whole tile serves as a target.
        void Turns(string part, string icon, string title, string about, bool on, bool works, Action turn)
        {
            var tile = Cell(body, part);
            tile.Node.Add(new Button { Target = tile, Clicked = turn });
            var row = UIBuild.Stretch(Row(Filling(tile.Rect), 24), 26, 30, 6, 12);
            Picture(row, Catalog.Icon(icon), 104).Alpha = works ? 1 : 0.45f;
            var says = Filling(Column(row, 0, Align.Left));
            Line(says, Tr.Get(title), 40).Bold = true;
            Line(says, Tr.Get(about), 30, SoftInk);
            // Shown as off while it can't work, even if its own setting is on: OnlineOn true with
            // SwitchedOn false draws an off switch and leaves the setting as it is.
            Switch(Space(row, 154, 84), on && works, turn, 1.2f);
        }
    }

    // Orders taken today, and how many there may be.
    static string DayCount(DeliveryBird bird)
    {
        var (phone, answered) = (bird.Shop.Phone, bird.Shop.Phone.Book.Answered);
        // A cap of int.MaxValue means no limit, so only the count is given; with 4 answered and a
        // cap of 6 it reads 4/6.
        return phone.Cap == int.MaxValue ? Tr.F("Bugün {0} sipariş", answered) : Tr.F("Bugün {0}/{1} sipariş", answered, phone.Cap);
    }

    /// <summary>
    /// Asks for a name, starting from the typed one; usual is only shown in the hint. The cross
    /// leads back to the bird's card without renaming.
    /// </summary>
    public void AskName(string typed, string usual)
    {
        var face = Hud.OpenModal(new(1300, 560));
        Header(face, "budgie", Tr.Get("Kuşun adı"), Palette.Mint);
        Hud.AddCross(face, bird.Open);
        var body = Body(Column(face, 20, Align.Center));
        var row = Row(body, 24);
        var field = NameField(row, ShelfSigns.LongestName, Tr.Get("Kendi adını yaz"), typed);
        Filling(field.Rect, 120);
        Writes(Act(row, "ClearName", Tr.Get("Sil"), Palette.Cream, 240, 108, () => Voice?.Click()), field, "");
        Line(body, Tr.F("Boş bırakırsan adı yine <b>{0}</b> olur", usual), 32, SoftInk, Align.Center);
        Main(Act(body, "SaveName", Tr.Get("Kaydet"), Palette.Coral, 460, 120, () => Save(field.Text), 46));
        // Enter and the save button share one path; the button reads the field when pressed, not
        // when built.
        field.Entered = Save;

        void Save(string name)
        {
            Hud.CloseModal(quiet: true);
            // Renamed before the card opens again, because Mine reads the name while building. An
            // empty name is passed on as it is.
            bird.Rename(name);
            bird.Open();
        }
    }

    /// <summary>Adds the bird to the phone's cards: how many orders were taken today, and the way to it.</summary>
    public static void Corner(RectNode row, RectNode header, DeliveryBird bird, Action open)
    {
        UIKit.OnColor(HeaderNote(BesideTitle(header), DayCount(bird), Palette.Cream), Palette.Sky, 0.2f);
        // Before the bird is announced, the phone's card gets just the day's count.
        if (!bird.Announced) return;
        bool locked = !bird.Owned && bird.Shop.Progress.Level < DeliveryBird.FromLevel;
        var column = Sized(Column(row, 4), 176, 0);
        // Grey means owned but not helping. A bird still out of reach keeps its colour and gets a
        // lock instead, and its button stays usable.
        var color = bird.Owned && !bird.Helps ? Palette.Disabled : Palette.Mint;
        var disc = UIKit.RoundButton("Bird", column, color, Pictures.Icon("budgie"), open, 110);
        Sized(disc.Rect, 110, 110);
        if (locked) Picture("Lock", disc.Node, Pictures.Icon("lock"), new(1, 0), new(-12, 12), 44);
        Line(column, Tr.Get("Kuş yardımı"), SmallText, align: Align.Center).Bold = true;
    }
}
