/*
 * Runs a state machine over GuideStep that teaches by polling the shop. Tick filters out the
 * moments when the guide must end or keep quiet, then Run sends the step back if its ground is
 * gone and calls the handler for the current step. A handler reads IGuideStage and either moves on
 * through Go or repeats its line and pointer, so a player who skips ahead or undoes something is
 * followed rather than blocked. The On... methods only leave marks that handlers read on a later
 * Tick. After construction Go makes every change of step and writes its number to the save, from
 * which an interrupted first day resumes.
 */
namespace Pennyway;

/// <summary>Leads a new player through the first shop day: a shelf, goods, open doors, the first sale.
/// It changes nothing itself; it looks, says one line and points.</summary>
public sealed class FirstDayGuide
{
    const int LastDay = 1;
    const int LastLevel = 1;
    /// <summary>
    /// Leaving the shelf with this many goods goes on to opening the doors; with fewer the guide
    /// leads back to the shelf.
    /// </summary>
    const int EnoughOnShelf = 4;                                          // goods
    const int PlentyOnShelf = 40;                                         // goods: then the guide goes on, however many are left
    const float BoxesSeconds = 1.6f;
    const float PraiseSeconds = 3;
    const float AdviceSeconds = 7;

    readonly IGuideStage stage;
    /// <summary>
    /// Its number is what gets saved, and Run compares ranges of steps, so the order of GuideStep's
    /// values carries meaning.
    /// </summary>
    GuideStep step;
    float since;                                                          // seconds in this step, of game time
    /// <summary>
    /// Items put on a shelf since the Stock step last began; Go sets it back to zero there.
    /// </summary>
    int stocked;
    /// <summary>
    /// These reset differently: shownOnce with each change of step, pricesSeen on entering Prices,
    /// stroked not at all, so the cat stops asking for the rest of this guide's life once she was
    /// stroked.
    /// </summary>
    bool pricesSeen, shownOnce, stroked;

    public FirstDayGuide(IGuideStage stage)
    {
        this.stage = stage;
        var data = stage.State.Data;
        var firstDay = data is { day: <= LastDay, level: <= LastLevel };
        // A negative number means that the guide is over, and a number beyond Done is cut to Done.
        // The step is set here without Go, so resuming makes no sound and a finished guide doesn't
        // report its end again.
        step = data.tutorial >= 0 && firstDay ? (GuideStep)Math.Min(data.tutorial, (int)GuideStep.Done) : GuideStep.Done;
        if (!firstDay) data.tutorial = -1;
    }

    public bool Active => step != GuideStep.Done;
    public GuideStep Step => step;

    public void Skip() => Go(GuideStep.Done);
    /// <summary>Tells the guide that an item was put on a shelf.</summary>
    public void OnStocked() => stocked++;
    /// <summary>Tells the guide that the cat was stroked.</summary>
    public void OnStroked() => stroked = true;
    /// <summary>
    /// Counts only during the Prices step; looking at prices earlier doesn't skip that lesson.
    /// </summary>
    public void OnPricesOpened() => pricesSeen |= step == GuideStep.Prices;

    /// <summary>
    /// Starts a step afresh. The step's own handler runs on the next Tick, except after the
    /// corrections at the top of Run, whose new step is handled in the same frame.
    /// </summary>
    void Go(GuideStep next)
    {
        step = next;
        since = 0;
        shownOnce = false;
        if (next == GuideStep.Prices) pricesSeen = false;
        if (next == GuideStep.Stock) stocked = 0;
        stage.State.Data.tutorial = next == GuideStep.Done ? -1 : (int)next;
        stage.State.MarkDirty();
        if (next != GuideStep.Done)
        {
            stage.Trill();
            return;
        }
        // The last line and pointer must go here, because Tick returns at once when the step is
        // Done and would leave them standing.
        Clear();
        stage.GuideOver();
    }

    /// <summary>Leads on through the first day, once a frame.</summary>
    public void Tick(float delta)
    {
        if (!Active) return;
        if (stage.State.Day > LastDay || stage.AfterHours)
        {
            Go(GuideStep.Done);
            return;
        }
        // Time in the step stands still during the greeting, and what is on screen is left as it
        // is.
        if (stage.Greeting) return;

        // Counted before the check for open cards, so the timed steps run on behind a card.
        since += delta;
        // The order card is the one exception, since the Order step points at buttons inside it.
        if (stage.ModalOpen && !(step == GuideStep.Order && stage.OrdersOpen))
        {
            Clear();
            return;
        }
        Run();
    }

    void Run()
    {
        var mode = stage.Mode;
        var shelfGone = stage.UnitCount == 0;                             // sold or put away
        var anew = stage.Prepping;                                        // the game was closed, and the first day began again
        // The steps from the first shopper to paying need open doors. This check comes before the
        // shelf check so that both can apply: a game resumed at Scan while prepping and without a
        // shelf goes to Open, then to Welcome, within one frame.
        if (anew && step is >= GuideStep.FirstShopper and <= GuideStep.Pay) Go(GuideStep.Open);
        if (shelfGone && step is >= GuideStep.Order and <= GuideStep.Open) Go(GuideStep.Welcome);
        // A shelf lifted again is still in the player's hands, so the step goes back only when
        // nothing is carried. Leaving build mode without a shelf passes through Order, and the
        // check above then returns it to Welcome.
        if (shelfGone && step == GuideStep.LeaveBuild && mode == ShopMode.Build && !stage.Carrying) Go(GuideStep.Build);
        switch (step)
        {
            case GuideStep.Welcome: Welcome(mode); break;
            case GuideStep.Build: Build(mode); break;
            case GuideStep.LeaveBuild: Until(mode != ShopMode.Build, GuideStep.Order, "Raf yerinde. Bitti'ye dokun.", "Done"); break;
            case GuideStep.Order: Order(mode); break;
            case GuideStep.Van: Van(mode); break;
            // Passes straight on. No handler leads here, but a number from the save can still name
            // this step.
            case GuideStep.TakeBox: Go(GuideStep.ToShelf); break;
            case GuideStep.ToShelf: ToShelf(mode); break;
            case GuideStep.Stock: Stock(mode); break;
            case GuideStep.Prices: Prices(mode); break;
            case GuideStep.BackToShop: Until(mode != ShopMode.Shelf, GuideStep.Open, "Raf hazır. Geri'ye dokun.", "Back"); break;
            case GuideStep.Open: Open(); break;
            case GuideStep.FirstShopper:
                Say("Müşteriler raftan alıp kasaya gelecek. Biraz izleyelim...", null);
                // Tried again each frame in the free view until the stage reports that the camera
                // moved.
                if (!shownOnce && mode == ShopMode.Roam) shownOnce = stage.RevealWayToTill();
                if (stage.QueueCount >= 1) Go(GuideStep.GoToTill);
                break;
            case GuideStep.GoToTill:
                Say("Kasada bekleyen var. Kasaya geç.", stage.OnScreen("Till") ?? WayTo("ToTill"));
                if (mode == ShopMode.Till) Go(GuideStep.Scan);
                else if (stage.QueueCount < 1) Go(GuideStep.FirstShopper);                // the shopper who waited has gone
                break;
            case GuideStep.Scan: Scan(); break;
            case GuideStep.Pay: Pay(); break;
            case GuideStep.FirstSale:
                Say("Siftah yaptık! Kasa sana pek yakıştı.", null);
                if (since > PraiseSeconds) Go(GuideStep.Evening);
                break;
            case GuideStep.Evening:
                const string advice = "Koliler bitince Toptancı'dan yenisini ısmarla. Hayırlı işler!";
                // At the till the words are left out, yet the time runs on, so the guide ends
                // after the same seconds.
                Say(mode == ShopMode.Till ? null : advice, null);         // a player who counts change hears nothing else
                if (since > AdviceSeconds) Go(GuideStep.Done);
                break;
        }
    }

    void Welcome(ShopMode mode)
    {
        // Keeps quiet until the shop has a name and the camera rests, as the player can't follow a
        // pointer before that.
        if (mode == ShopMode.Idle || stage.CameraBusy || string.IsNullOrEmpty(stage.State.Data.shopName)) Clear();
        else if (stage.UnitCount > 0) Go(GuideStep.Order);
        else if (mode == ShopMode.Build) Go(GuideStep.Build);
        else if (mode == ShopMode.Till) Say(null, WayTo("Edit"));               // the counter has no room for so many words
        else Say("Burası artık senin dükkânın, ama bomboş. Önce bir raf alalım: Düzenle'ye dokun.", WayTo("Edit"));
    }

    void Build(ShopMode mode)
    {
        if (stage.UnitCount > 0) Go(GuideStep.LeaveBuild);
        else if (mode != ShopMode.Build) Go(GuideStep.Welcome);
        else
        {
            stage.Coach(Tr.Get("Ahşap rafı tut, duvara sürükle, bırak."));
            var wall = stage.FirstFreeWall;
            if (stage.Carrying)
            {
                stage.Point(At(wall));
                return;
            }
            Reveal(wall);
            stage.Drag(stage.OnScreen("Unit_wall_shelf"), At(wall));
        }
    }

    void Order(ShopMode mode)
    {
        // The order of these tests matters: boxes at hand or on their way win over goods on the
        // shelf, and an open order card holds the step even if the shelf already has goods.
        if (BoxesAtHand || stage.Orders.PendingBoxes > 0) Go(GuideStep.Van);
        else if (stage.ShelfGoods >= 1 && !stage.OrdersOpen) Go(mode == ShopMode.Shelf ? GuideStep.Prices : GuideStep.Open);
        else if (stage.OrdersOpen)
        {
            stage.Coach(null);
            // With an empty cart it points at Plus, with one that costs too much at Minus,
            // otherwise at Send.
            if (stage.CartBoxes < 1) stage.Point(stage.OnScreen("Plus"));
            else if (stage.CartTooDear) stage.Point(stage.OnScreen("Minus"));
            else stage.PointFromLeft("Send");                             // above it stand the boxes of the last good
        }
        else if (mode is not (ShopMode.Roam or ShopMode.Shelf)) Clear();
        else Say("Rafa mal lazım. Toptancı'ya dokun, bir iki koli ısmarla.", WayTo("Order"));
    }

    void Van(ShopMode mode)
    {
        // Sorts out where the goods are: boxes at hand lead to the shelf, ordered ones are
        // awaited, goods already shelved skip ahead, and with none of these the player must order
        // again.
        if (BoxesAtHand) Go(GuideStep.ToShelf);
        else if (stage.Orders.PendingBoxes > 0) AwaitVan(mode);
        else if (stage.ShelfGoods > 0) Go(mode == ShopMode.Shelf ? GuideStep.Prices : GuideStep.Open);
        else Go(GuideStep.Order);
    }

    // Passes the time until the van comes: the cat would like some company.
    void AwaitVan(ShopMode mode)
    {
        if (stage.VanHere) Clear();                                       // the courier is there to be seen
        else if (stroked || mode != ShopMode.Roam || stage.Cat is not { } cat)
            Say("Toptancının kamyoneti yolda. Kolileri kapının yanına bırakacak.", null);
        else
        {
            Reveal(cat);
            Say("Kamyonet yolda! O gelene kadar beni sever misin?", At(cat));
        }
    }

    void ToShelf(ShopMode mode)
    {
        if (mode == ShopMode.Shelf) Go(GuideStep.Stock);
        else if (BoxesAtHand)
        {
            var shelf = stage.FirstUnit + new Vector3(0, 1.1f, -0.25f);
            // The line comes at once, but the camera turns to the shelf only after BoxesSeconds.
            if (since > BoxesSeconds) Reveal(shelf);
            Say("Koliler geldi! Şimdi rafa dokun.", mode == ShopMode.Roam ? At(shelf) : stage.OnScreen("Back"));
        }
        else if (stage.ShelfGoods > 0) Go(GuideStep.Open);
        else Go(stage.Orders.PendingBoxes > 0 ? GuideStep.Van : GuideStep.Order);
    }

    void Stock(ShopMode mode)
    {
        // Takes the larger count, so goods shelved before this step began still count, and so do
        // items put up in this step and taken down again.
        var done = Math.Max(stocked, stage.ShelfGoods);
        if (mode != ShopMode.Shelf)
        {
            // With 4 goods the player may go and open, skipping the prices; with 3 the guide asks
            // for the shelf again.
            Go(done >= EnoughOnShelf ? GuideStep.Open : GuideStep.ToShelf);
            return;
        }

        var product = stage.Selected;
        var section = product == null ? null : stage.SectionFor(product);
        var fitting = stage.FittingBoxes;
        // With a good in hand, full means that no section takes it; without one, that fitting
        // boxes wait but no section is free.
        var full = product != null ? section == null : fitting >= 1 && !stage.FreeSection;
        // One item is enough once nothing more can be put up. With 12 shelved, no good selected
        // and no fitting box it goes on; with two fitting boxes and a free section it asks for the
        // next box.
        if (done >= PlentyOnShelf || done >= 1 && (full || product == null && fitting < 1)) Go(GuideStep.Prices);
        else if (done == 0 && product == null && fitting <= 0 && stage.State.Pile.Count == 0) Go(GuideStep.Van);
        else if (product == null)
            Say(done > 0 ? "Bu koli bitti. Aşağıdan bir yenisine dokun." : "Aşağıdaki koliler toptancıdan geldi. Birine dokun, kapağı açılsın.", stage.FirstBox);
        else if (done == 0)
        {
            stage.Coach(Tr.Get("Şimdi bir bölmeye basılı tut, ürünler rafa dizilsin."));
            // Start and end are the same spot, which shows a press held in place.
            stage.Drag(At(section), At(section));
        }
        else if (stage.SideSections) Say("Güzel! Basılı tutup yana kaydır, öbür bölmeler de dolsun.", At(section));
        else Say(null, At(section));
    }

    void Prices(ShopMode mode)
    {
        // The mark is tested before the mode, so a player who saw the prices and already left
        // still passes through BackToShop, which then leads to Open.
        if (pricesSeen) Go(GuideStep.BackToShop);
        else if (mode != ShopMode.Shelf) Go(GuideStep.Open);
        else Say("Çok güzel! Şimdi Fiyat'a dokun, hangisi ne kazandırıyor bakalım.", stage.OnScreen("Prices"));
    }

    void Open()
    {
        if (!stage.Prepping) Go(GuideStep.FirstShopper);
        else Say("Hazırız! Aç'a dokun, komşular içeri girsin.", WayTo("Close"));
    }

    void Scan()
    {
        if (stage.Mode != ShopMode.Till)
        {
            Go(GuideStep.GoToTill);
            return;
        }
        var item = stage.FirstOnBelt;
        // The words stop after the first scan, when the total is no longer zero; the pointer stays
        // on the next item of the belt.
        Say(item != null && stage.Total == 0 ? "Banttaki ürünlere dokun, okutalım. Bip!" : null, At(item));
        if (stage.Paying != PayMethod.None) Go(GuideStep.Pay);
    }

    void Pay()
    {
        if (stage.Mode != ShopMode.Till)
        {
            // Nothing is lost by walking away: back at the till, GoToTill leads to Scan, and that
            // returns here as long as a payment is under way.
            Go(GuideStep.GoToTill);
            return;
        }
        switch (stage.PayStep)
        {
            case PayStep.Offer:
                Say(stage.Paying == PayMethod.Card ? "Kartını uzatıyor. Karta dokun." : "Parayı uzatıyor. Paraya dokun.",
                    At(stage.HeldOut));
                break;
            case PayStep.Change:
                stage.Coach(stage.Tray > stage.ChangeDue ? Tr.Get("Biraz fazla oldu. Tabağa dokun: son para çekmeceye döner.")
                    : Tr.F("Para üstü {0}. Çekmecedeki paralara dokun, sonra Ver.", Money.Format(stage.ChangeDue)));
                stage.Point(ForChange());
                break;
            case PayStep.Swipe:
                stage.Coach(Tr.Get("Kartı okuyucudan sola doğru geçir."));
                stage.Drag(At(stage.HeldOut), At(stage.SwipeEnd));
                break;
            case PayStep.Keypad:
                stage.Coach(Tr.F("{0} yaz, sonra Onay'a dokun.", Money.Format(stage.Total)));
                stage.PointAtKey(NextKey(stage.Total, stage.Typed));
                break;
            // Any other step of paying means that the four taught here are behind the player.
            default: Go(GuideStep.FirstSale); break;
        }
    }

    // The next coin, the dish when too much lies there, or the button that gives it.
    Vector2? ForChange()
    {
        // With 350 due, 100 in the tray points at the next coin, 400 at the dish and 350 at Give.
        if (stage.Tray < stage.ChangeDue) return At(stage.NextCoin);
        return stage.Tray > stage.ChangeDue ? At(stage.Dish) : stage.OnScreen("Give");
    }

    /// <summary>The key to press next, with the amount typed so far.</summary>
    public static string NextKey(int total, int typed)
    {
        // For a total of 1250, nothing typed gives Key1, 12 gives Key5, 13 gives KeyErase and 1250
        // gives KeyOk. The equality test must come first: after it a matching prefix is shorter
        // than the total, so the index stays in range.
        var target = total.ToString();
        var written = typed > 0 ? typed.ToString() : "";
        if (written == target) return "KeyOk";
        return target.StartsWith(written, StringComparison.Ordinal) ? "Key" + target[written.Length] : "KeyErase";
    }

    /// <summary>
    /// The held box counts too; otherwise picking up the last one would send the guide back to
    /// ordering.
    /// </summary>
    bool BoxesAtHand => stage.State.Pile.Count > 0 || stage.State.HeldBox != null;

    void Until(bool reached, GuideStep next, string line, string control)
    {
        if (reached) Go(next);
        else Say(line, stage.OnScreen(control));
    }

    /// <summary>
    /// Replaces both line and pointer, and null takes either away. Lines are translated here, so
    /// texts with an amount filled in go to Coach directly.
    /// </summary>
    void Say(string? line, Vector2? point)
    {
        stage.Coach(line == null ? null : Tr.Get(line));
        stage.Point(point);
    }

    void Clear() => Say(null, null);

    // A button of the free view; from a close-up the way there leads back first.
    Vector2? WayTo(string control) => stage.OnScreen(control) ?? stage.OnScreen("Back");

    /// <summary>
    /// Lets a missing place through as no pointer, so callers needn't check whether an item, coin
    /// or section exists.
    /// </summary>
    Vector2? At(Vector3? place) => place is { } there ? stage.OnScreen(there) : null;

    // The camera moves for the guide at most once a step.
    void Reveal(Vector3? place)
    {
        // A refused move leaves the mark unset and is tried again on the next frame.
        if (!shownOnce && place is { } there) shownOnce = stage.Reveal(there);
    }
}
