namespace Pennyway.Robot;

// Takes calls, picks what is ordered and packs it by hand. On every fifth day it has no time.
partial class ShopRobot
{
    const float TrayEdge = 0.45f;                                         // share of the screen's width where a parcel's goods wait

    static readonly Vector3 birdCage = new(0.16f, -0.25f, -0.24f);        // below its perch, which may lie under the buttons

    readonly List<Billboard> signs = [];
    int looks, packTaps, linesTapped;

    static bool Busy(ShopDirector shop) => shop.State.Day % 5 == 0;

    // So many may wait at the till while it has something to pick.
    static int MayWait(ShopDirector shop) => shop.Phone switch
    {
        _ when Busy(shop) => 0,
        { Ringing: true } => 9,
        { Working: true, Order.Complete: false, Marked.Count: > 0 } => 2,
        _ => 0,
    };

    bool Phone(ShopDirector shop)
    {
        if (shop.Phone.Ringing) return Tap("Answer");
        if (Tap("Pack")) return true;
        if (!shop.Phone.Working || shop.Phone.Order is not { Complete: false }) return false;
        if (Mark(shop) is { } at)
        {
            looks = 0;
            hands.Tap(at);
            return true;
        }
        return looks++ % 30 == 0 && Tap("OrderChip");                     // its card leads to the shelves
    }

    // The place on the screen of something to pick, where no button lies over it.
    Vector2? Mark(ShopDirector shop)
    {
        signs.Clear();
        World.Gather(signs);
        foreach (var sign in signs)
            if (sign.Node.Name == "OrderMark" && shop.ScreenPoint(sign.Node.Position) is { } at && at.X > 0.12f * Screen.Width
                && at.X < 0.85f * Screen.Width && at.Y > 0.2f * Screen.Height && at.Y < 0.85f * Screen.Height)
                return at;
        return null;
    }

    // Whether most of the bird's price is in the purse: then it buys nothing else.
    static bool SavesForBird(ShopDirector shop) =>
        shop.Bird.MayBuy && shop.Purse.CanAfford(DeliveryBird.Cost * 2 / 3) && !shop.Purse.CanAfford(DeliveryBird.Cost);

    // The empty perch leads to it.
    bool WantsBird(ShopDirector shop)
    {
        if (!shop.Bird.MayBuy || !shop.Purse.CanAfford(DeliveryBird.Cost) || shop.ViewFloor != 0
            || World.Find("BirdPerch") is not { } perch)
            return false;
        BehindTheTill(OnScreen(Vector3.Transform(birdCage, perch.ToWorld)));
        return true;
    }

    // On the offer, on the order's card, and on the bird's: it buys the bird as soon as it can, and then takes orders until closing.
    Button? Order(ShopDirector shop, List<Button> buttons)
    {
        if (buttons.Named("BuyBird") is { Interactable: true } buy && shop.Purse.CanAfford(DeliveryBird.Cost)) return buy;
        if (buttons.Named("BirdOnline") is { } online)
        {
            if (shop.Bird.OnlineOn) return buttons.Named("Close");
            return shop.Bird.SwitchedOn ? online : buttons.Named("BirdHelp");
        }
        if (shop.Bird.MayBuy ? shop.Purse.CanAfford(DeliveryBird.Cost) : shop.Bird is { Owned: true, OnlineOn: false })
            if (buttons.Named("Bird") is { } bird) return bird;
        if (buttons.Named("Accept") is { } accept) return Busy(shop) ? buttons.Named("Decline") : accept;
        if (buttons.Named("GiveUp") is not { } giveUp) return null;
        if (shop.Phone.Order is { } order && order.lines.Find(line => line.have < line.want && !shop.Phone.Stranded.ContainsKey(line.product)) is { } line)
        {
            var next = ++linesTapped % 4 == 0 ? "Close" : "Line_" + line.product;        // some lead nowhere just now
            return buttons.Named(next);
        }
        return buttons.Named("SendShort") ?? giveUp;
    }

    // One thing after the other goes into the box.
    bool FillBox(ShopDirector shop, List<Button> buttons)
    {
        if (buttons.Named("Quick") is not { } quick) return false;
        List<RectNode> things = [];
        foreach (var thing in quick.Node.Parent!.Child("Goods")!.Children) if (thing is RectNode { Name: "Piece" } piece) things.Add(piece);
        var waiting = things.Find(thing => CardKit.MiddleOf(thing).X < TrayEdge * Screen.Width);
        if (waiting != null && packTaps++ < 20) hands.Tap(CardKit.MiddleOf(waiting));
        else
        {
            if (waiting != null) hands.Tap(CardKit.ScreenRect((RectNode)quick.Node).Center);
            packTaps = 0;
        }
        return true;
    }
}
