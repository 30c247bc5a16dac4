using static Pennyway.CardKit;

namespace Pennyway;

// The flat's plan on the display: a chip on each room, what it takes to grow, one line of help below.
partial class HomeLayer
{
    static readonly Color shutColor = Color.Hex("#F1E8DC");               // pale, so that a price in ink can be read on it

    readonly RectNode?[] chips = new RectNode?[HomeRooms.Count];

    RectNode PlanHint()
    {
        var text = UIKit.HintPill(layer, Tr.Get("Bir odaya dokun, içine gir · Sürükleyerek gez"), 34);
        var pill = (RectNode)text.Node.Parent!;
        return UIBuild.Anchor(pill, BottomMiddle, new(0, 34), pill.SizeDelta);
    }

    RectNode Chips()
    {
        var field = UIBuild.Stretch(UIBuild.Rect("HomeChips", layer));
        field.Index = 0;
        for (int i = 0; i < HomeRooms.Count; i++)
        {
            bool open = Flat.Open(i);
            var homeRoom = Flat.RoomAt(i);
            var text = $"{homeRoom.Name}\n<size=94%>{(open ? ComfortText(i) : Money.Whole(homeRoom.Price))}</size>";
            var chip = UIBuild.Button("HomeChip_" + homeRoom.Id, field, text, ChipColor(open, homeRoom.Price), 36, Knock(i));
            chips[i] = UIBuild.Anchor(chip.Rect, Middle, default, new(390, 112));
            chip.Rect.Active = false;
            var label = chip.Node.Find<Label>()!;
            label.LineSpacing = -12;
            if (open) continue;
            Icon(UIBuild.Face(chip), "lock", LeftMiddle, new(16, 1), 64);
            UIBuild.Stretch(label.Rect, 76, 12, 2, 2);
        }
        return field;
    }

    Color ChipColor(bool open, int price)
    {
        if (open) return Palette.Cream;
        return Shop.Purse.CanAfford(price) ? Palette.Mustard : shutColor;
    }

    Action Knock(int room) => () =>
    {
        if (Flat.Open(room)) Stage.Enter(room);
        else OfferRoom(room);
    };

    // The chips stay over their rooms while the plan moves.
    void MoveChips()
    {
        for (int room = 0; room < chips.Length; room++)
        {
            if (chips[room] is not { Alive: true } chip) continue;
            var at = Stage.LabelAt(room);
            chip.Active = at != null;
            if (at is { } screen && layer!.FromScreen(screen, out var place)) chip.Anchored = place;
        }
    }

    // In a room the player is told of growth only when it is possible at once.
    bool CanGrow => home.GrowthLock == null && Shop.Purse.CanAfford(home.GrowthPrice);

    void Growth(RectNode column)
    {
        var (closed, price) = (home.GrowthLock, home.GrowthPrice);
        bool ready = CanGrow;
        var text = $"{Tr.Get("Evi genişlet")}\n{closed ?? Money.Whole(price)}";
        var button = Doing(column, "HomeExpand", text, ready ? Palette.Cream : shutColor, closed != null ? "lock" : "home", () =>
        {
            if (closed == null) new HomeGrowCard(home).Show();
            else Shop.Hud.Refuse(closed);
        });
        button.Node.Find<Label>()!.LineSpacing = -10;
        Sized(button.Rect, ButtonWidth, ButtonHeight + (closed is { Length: > 0 } ? 40 : 22)); // both texts may take two lines
        if (!ready) return;
        var face = UIBuild.Face(button);                                  // the button itself pops in
        face.ScaleTo(1.045f, 0.9f).Ease(Ease.InOutSine).Loop(yoyo: true).Delay(0.35f).Real().With(face);
    }

    public void OpenTray() => tray!.Open(now: true);

    /// <summary>Folds the tray; false: it wasn't open.</summary>
    public bool FoldTray()
    {
        if (!tray!.IsOpen) return false;
        Voice?.Click();
        tray.Open(now: false);
        return true;
    }

    public void Offer(HomeItem piece) => tray!.Offer(piece);

    public void OfferRoom(int room) => new HomeRoomCard(home, room).Show();
}
