using static Pennyway.CardKit;

namespace Pennyway;

/// The plan's card: a long photograph of each storey's wall, the highest on top. Below each unit stands how full it is; units in the middle of the room have a row of their own.
sealed class PlanCard(ShopPlan plan) : HudPart(plan.Shop)
{
    const float Edge = 16, Alone = 180, Single = 140, Several = 118;                  // canvas units; of a metre with one storey without units in its middle, with one, and with more
    const float CaptionHigh = 54, RowHigh = 108, Gap = 8, FloorGap = 26;
    const float Between = 1664;                                           // from one caption to the next
    const float Highest = 690;                                            // of what is in sight at once
    const float Piece = 7;                                                // metres of wall on one photograph
    const float UpperLeft = -3.6f;
    const float Half = 0.5f, Fifth = 0.2f;                                // full enough; running out

    static readonly Color undeveloped = new(1, 1, 1, 0.35f);

    readonly List<(RawImage Frame, int Floor, float From, float To)> blank = [];
    readonly WallPhoto camera = new(plan.Shop);
    float metre, firstCaption;                                            // so that one stands at the left of what is seen first

    float PhotoHigh => WallPhoto.High * metre;
    float FloorHigh(int floor) => CaptionHigh + PhotoHigh + (MiddleUsed(floor) ? 2 : 1) * (RowHigh + Gap) + Edge;

    /// Something stands there that isn't at the wall, so the storey has a second row of tiles.
    bool MiddleUsed(int floor) => floor == 0 && Shop.QuickTill.Counter.Alive || Shop.Grid.Tills.Concat(Shop.Grid.Units).Any(unit => unit.Floor == floor && (unit.InMiddle || unit.IsTill || unit.Definition.IsSeating));

    public void Show()
    {
        int floors = Math.Clamp(Shop.OpenFloors, 1, ShopFloors.Count);
        metre = floors > 1 ? Several : MiddleUsed(0) ? Single : Alone;
        float wide = Enumerable.Range(0, floors).Max(floor => X(floor, Shop.Grid.RoomEndOn(floor))) + Edge, high = Enumerable.Range(0, floors).Sum(floor => FloorHigh(floor) + FloorGap) - FloorGap;
        var window = new Vector2(1640, MathF.Min(high, Highest));
        var face = Hud.OpenModal(new(1700, window.Y + 230));
        Header(face, "plan", Tr.Get("Dükkân planı"), Palette.Sky);
        Hud.Close(face);
        Say(face, Tr.Get("Bir rafa dokun: görüş oraya gider · alttaki çizgi rafın doluluğu"), SmallText, 60, window.Y + 166, 1580, 44, Faded, Align.Center);
        Lay(UIKit.Well(face).Rect, 22, 138, 1656, window.Y + 16);
        var area = Lay(UIBuild.Rect("PlanArea", face), 30, 146, window.X, window.Y);
        area.Add(new Image { Color = Clear });
        area.Add(new ClipMask());
        int here = Math.Clamp(Shop.ViewFloor, 0, floors - 1);
        float left = Math.Clamp(X(here, Shop.Camera.X) - window.X / 2, 0, Math.Max(0, wide - window.X)), top = Math.Clamp(Top(here) - (window.Y - FloorHigh(here)) / 2, 0, Math.Max(0, high - window.Y));
        var content = UIBuild.Anchor(UIBuild.Rect("Content", area), TopLeft, new(-left, top), new(Math.Max(wide, window.X), Math.Max(high, window.Y)));
        area.Add(new ScrollView { Content = content, Viewport = area, Horizontal = wide > window.X, Vertical = high > window.Y, Elastic = true, Deceleration = 0.12f, Wheel = 60 });

        firstCaption = (left + Edge + 8) % Between;
        blank.Clear();
        for (int floor = 0; floor < floors; floor++) Floor(Lay(UIBuild.Rect("Floor" + Number(floor + 1), content), 0, Top(floor), wide, FloorHigh(floor)), floor);
        blank.Sort((a, b) => Far(a).CompareTo(Far(b)));

        float Top(int floor) => MathF.Max(0, (window.Y - high) / 2) + Enumerable.Range(floor + 1, floors - 1 - floor).Sum(above => FloorHigh(above) + FloorGap);
        float Far((RawImage Frame, int Floor, float From, float To) piece) => MathF.Abs((piece.From + piece.To) / 2 - Shop.Camera.X) + 100 * Math.Abs(piece.Floor - here);
    }

    /// One photograph a frame, once the card has come to rest: those nearest to the view first.
    public void Step()
    {
        if (blank.Count == 0) return;
        var (frame, floor, from, to) = blank[0];
        if (!frame.Alive)
        {
            blank.Clear();
            return;
        }
        if (!Screen.Live || Hud.OpenCard is { } face && face.Tweening()) return;
        blank.RemoveAt(0);
        var photo = camera.Take(floor, from, to);
        (frame.Texture, frame.Color) = (photo, Color.White);
        frame.Node.Add(new WhenGone { Gone = photo.Destroy });
    }

    static float Left(int floor) => floor == 0 ? ShopStyle.RoomLeft : UpperLeft;
    float X(int floor, float x) => Edge + (x - Left(floor)) * metre;

    void Floor(RectNode strip, int floor)
    {
        var colour = ShopFloors.AllKeys[floor].Color;
        float end = Shop.Grid.RoomEndOn(floor), row = CaptionHigh + PhotoHigh + Gap, middle = row + RowHigh + Gap;
        Patch(strip, "Ground", colour.Towards(new(1, 0.98f, 0.94f), 0.62f), 0, 0, X(floor, end) + Edge, FloorHigh(floor), 22);
        for (float last = MathF.Max(Edge + 8, X(floor, end) - 300), x = MathF.Min(firstCaption, last); x <= last; x += Between) Say(strip, ShopFloors.Heading(floor), 30, x, 8, 620, 42).Wrap = Wrap.None;

        for (float from = Left(floor); from < end; from += Piece)
        {
            float to = MathF.Min(from + Piece, end);
            var frame = Lay(UIBuild.Rect("Photo", strip), X(floor, from), CaptionHigh, (to - from) * metre, PhotoHigh).Add(new RawImage { Color = undeveloped, TakesTouches = false });
            blank.Add((frame, floor, from, to));
        }

        foreach (var lift in ShopLift.All) if (lift.Alive && floor < lift.Floors) Place("Lift", "arrow", Tr.Get("Asansör"), lift.AtOn(floor), 1, row);
        if (floor == 0)
        {
            Place("Door", "home", Tr.Get("Kapı"), ShopDoor.DoorX, 1.5f, row);
            foreach (var entrance in ShopEntrance.All) if (entrance.Alive) Place("WallDoor", "home", Tr.Get("Kapı"), entrance.X, StoreGrid.WallCell, row);
            if (Shop.MainTill.Alive) Place("MainTill", "till", Shop.TillNames.NameOf(Shop.MainTill), Shop.MainTill.Node.Position.X, 2.2f, row);
            if (Shop.QuickTill.Counter is { Alive: true } quick) Place("QuickTill", "scanner", Tr.Get("Hızlı kasa"), quick.Node.Position.X, 1.5f, middle);
        }
        foreach (var unit in Shop.Grid.Tills.Concat(Shop.Grid.Units).Distinct())
        {
            if (unit.Floor != floor) continue;
            if (unit.IsTill) Place("Till", "till", Shop.TillNames.NameOf(unit.Till), unit.CenterX, unit.Width, middle);
            else if (unit.Definition.IsSeating) Place("Seats", "dishes", Tr.Get("Masa|kafe"), unit.CenterX, unit.Width, middle);
            else Unit(strip, unit, X(floor, unit.CenterX), unit.InMiddle ? middle : row);
        }

        if (floor == Shop.ViewFloor) Here(strip, Math.Clamp(X(floor, Shop.Camera.X), 30, X(floor, end) - 14));

        void Place(string name, string icon, string word, float at, float metres, float y)
        {
            var tag = Tag(strip, name, X(floor, at), y, metres * metre, NotePaper, () => plan.GoTo(floor, at));
            Picture(tag, Catalog.Icon(icon), tag.SizeDelta.X / 2, 38, 62);
            Fitted(Say(tag, word, 26, 8, 70, tag.SizeDelta.X - 16, 32, null, Align.Center), 16).Bold = true;
        }
    }

    /// A hand points up at the place in view.
    void Here(RectNode strip, float x)
    {
        const float size = 72, bob = 12, beat = 0.5f;
        var hand = Picture(strip, Catalog.Icon("hand"), x, CaptionHigh + PhotoHigh + size * 0.2f, size).Rect;
        hand.Name = "Here";
        hand.MoveTo(hand.LocalPosition + new Vector3(0, bob, 0), beat).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(hand);
    }

    void Unit(RectNode strip, Fixture unit, float middle, float y)
    {
        int room = unit.Sections.Sum(section => section.Capacity), held = unit.Sections.Sum(section => section.Count);
        float full = room < 1 ? 0 : Math.Clamp(held / (float)room, 0, 1), wide = unit.Width * metre;
        var tag = Tag(strip, "Unit", middle, y, wide, unit.InMiddle ? (unit.Sign.Category?.Colour ?? unit.Definition.Paint).Towards(Color.White, 0.72f) : Color.White, () => plan.GoTo(unit));
        var scarcest = unit.Sections.Where(section => section.Product != null).MinBy(section => section.Count / (float)Math.Max(1, section.Capacity))?.Product?.Icon;
        bool named = unit.InMiddle && wide > 180;
        Picture(tag, scarcest ?? Catalog.Icon("shelf"), named ? 44 : tag.SizeDelta.X / 2, 40, 66);
        if (named) Say(tag, unit.Sign.Text, 24, 80, 10, tag.SizeDelta.X - 88, 60).Bold = true;
        Lay(UIKit.Bar(tag, full >= Half ? Palette.Mint : full >= Fifth ? Palette.Mustard : Palette.Coral, out var level), 10, 76, tag.SizeDelta.X - 20, 22);
        UIKit.SetBar(level, full);
        if (!unit.Sections.Any(section => section is { Product: not null, Count: 0 })) return;
        var mark = UIBuild.Badge(tag, Palette.Coral, Palette.Cream);
        mark.Text = "!";
        mark.Node.Parent!.Active = true;
        UIBuild.Anchor((RectNode)mark.Node.Parent, Vector2.One, new(6, 10), new(44));
    }

    /// A tile that takes the view there.
    RectNode Tag(RectNode strip, string name, float middle, float y, float wide, Color tint, Action go)
    {
        wide = MathF.Max(20, wide - 6);
        var tag = Tile(strip, name, middle - wide / 2, y, wide, RowHigh, tint, touch: true);
        Tappable(tag.Get<Image>()!, () =>
        {
            Hud.CloseModal();
            go();
        });
        return tag;
    }
}
