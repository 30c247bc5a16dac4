using static Pennyway.CardKit;
using static Pennyway.PaperKit;

namespace Pennyway;

/// <summary>The plan's card: the whole shop as a doll's house, storey upon storey.
/// A tap on anything takes the view there; a line at each shelf's foot tells how full it is, and what ran out is called for.</summary>
sealed class PlanCard(ShopPlan plan) : HudPart(plan.Shop)
{
    const float WindowWidth = 1640;                                       // canvas units of what is in sight at once
    const float WindowHeight = 770;
    const float SmallestMetre = 35;                                       // of a metre while the whole length is in sight
    const float LargestMetre = 150;
    const float ScrolledMetre = 100;                                      // of a metre where one has to scroll
    const float CrampedMetre = 60;                                        // a single storey is cut in half before a metre gets smaller
    const float RoomMargin = 18;                                          // beside the rooms
    const float SlabHeight = 14;                                          // between two storeys
    const float RoofHeight = 44;                                          // over the rooms
    const float TornGap = 84;                                             // between the halves of one long room
    const float NameEvery = 1664;                                         // from one name of a long storey to the next
    const float PhotoLength = 7;                                          // metres on one photograph
    const float UpperLeft = -3.6f;                                        // x where the upper storeys begin
    const float SeenWidth = 7.2f;                                         // metres that the player sees of the shop
    const float SkyWidth = 700;                                           // canvas units that the cat needs to speak there
    const float MostOverlap = 0.05f;                                      // metres that neighbours may overlap
    const float HalfFull = 0.5f;                                          // full enough
    const float RunningLow = 0.2f;                                        // running out
    const float TillHeight = 1.4f;                                        // metres, with what stands on it

    static readonly Color undeveloped = Color.Hex("F3E3CF"), beam = Color.Hex("B98552");
    static readonly Color tiles = Color.Hex("E0705A"), eaves = Color.Hex("B5523F"), sky = Color.Hex("CFE9F7");
    static readonly Color seen = new(1, 0.98f, 0.92f), frame = Color.Hex("FFC94F");

    // In shares of the picture, and how large: they drift behind the house.
    static readonly Vector3[] clouds = [new(0.72f, 0.14f, 70), new(0.9f, 0.3f, 54), new(0.63f, 0.42f, 46), new(0.83f, 0.55f, 62)];

    readonly List<(RawImage Frame, int Floor, float From, float To)> blank = [];
    readonly WallPhoto camera = new(plan.Shop);
    Part[] rows = [];
    float gapNow;                                                         // free between the halves of one long room
    float metre;
    float firstNameX;                                                     // so that one stands at the left of what is seen first

    bool Torn => gapNow > 0;
    float Storey => WallPhoto.PictureHeight * metre;
    float RowTop(int row) => RoofHeight + row * (Storey + SlabHeight + gapNow);

    // A storey from end to end, or half of a long one: each is a row of the picture.
    readonly record struct Part(int Floor, float From, float To)
    {
        public float Length => To - From;
        public bool Holds(float x) => x >= From && x < To;
    }

    public void Show()
    {
        LayOut();
        var here = Math.Max(0, Array.FindLastIndex(rows, part => part.Floor == Shop.ViewFloor && part.From <= Shop.Camera.X));
        var size = new Vector2(rows.Max(static part => part.Length) * metre + 2 * RoomMargin, RowTop(rows.Length) - gapNow);
        var window = new Vector2(WindowWidth, MathF.Min(size.Y, WindowHeight));
        var upper = rows.TakeWhile(part => X(part, part.To) < WindowWidth - SkyWidth).Count(); // storeys that leave much of the sky free
        var talks = upper > 1 && upper < rows.Length && size.Y <= WindowHeight;
        var face = Hud.OpenModal(new(1700, window.Y + (talks ? 166 : 222)));
        Header(face, "plan", Tr.Get("Dükkân planı"), Palette.Sky);
        Hud.AddCross(face);
        var help = Tr.Get("Bir rafa dokun, oraya gidelim. Alttaki çizgi ne kadar dolu olduğunu gösterir");
        if (!talks) Say(face, help, 34, 60, window.Y + 150, 1580, 56, SoftInk, Align.Center);

        var left = Math.Clamp(X(rows[here], Shop.Camera.X) - window.X / 2, 0, MathF.Max(0, size.X - window.X));
        var top = Math.Clamp(RowTop(here) - (window.Y - Storey) / 2, 0, MathF.Max(0, size.Y - window.Y));
        var house = Scrolled(face, window, size, new(left, top));
        if (!Torn)
            foreach (var cloud in clouds) Cloud(house, cloud.X * MathF.Max(size.X, window.X), cloud.Y * size.Y, cloud.Z);
        if (talks) FromRoof(house, X(rows[0], rows[0].To) + RoomMargin, RowTop(upper) - 26, help);
        firstNameX = left % NameEvery + RoomMargin + 8;
        Rooms(house, here);
        if (Torn) Join(house);
    }

    // The storeys from the top down. One long room is cut in half before it gets too small: its second half below, and a way there.
    void LayOut()
    {
        var floors = Math.Clamp(Shop.OpenFloors, 1, ShopFloors.Count);
        var storeys = Enumerable.Range(0, floors).Reverse();
        rows = [.. storeys.Select(floor => new Part(floor, LeftEnd(floor), Shop.Grid.RoomEndOn(floor)))];
        gapNow = 0;
        if (floors == 1 && Across() < CrampedMetre) (rows, gapNow) = (Halves(rows[0]), TornGap);

        var across = Across();
        var down = ((WindowHeight - RoofHeight - gapNow) / rows.Length - SlabHeight) / WallPhoto.PictureHeight;
        metre = MathF.Min(across < SmallestMetre ? ScrolledMetre : MathF.Min(across, LargestMetre), down);

        float Across() => (WindowWidth - 2 * RoomMargin) / rows.Max(static part => part.Length);
    }

    // The house before the sky, in a window that begins at `from`.
    RectNode Scrolled(RectNode face, Vector2 window, Vector2 size, Vector2 from)
    {
        var area = Lay(UIBuild.Rect("PlanArea", face), 30, 140, window.X, window.Y);
        area.Add(new Image { Color = Clear });
        area.Add(new ClipMask());
        var left = size.X < window.X ? (window.X - size.X) / 2 : -from.X;
        var house = UIBuild.Anchor(UIBuild.Rect("House", area), TopLeft, new(left, from.Y), size);
        var view = area.Add(new ScrollView
        {
            Content = house, Viewport = area, Horizontal = size.X > window.X, Vertical = size.Y > window.Y,
            Elastic = true, Deceleration = 0.12f, Wheel = 60,
        });
        if (size.X > window.X) ListKit.MoreMark(Lay(UIBuild.Rect("Beyond", face), 26, 140, window.X, window.Y), view, 110)(1);
        PatchAt(area, "Sky", sky, 0, 0, window.X, window.Y, 26).Index = 0;
        return house;
    }

    void Rooms(RectNode house, int here)
    {
        blank.Clear();
        for (var row = 0; row < rows.Length; row++)
        {
            var right = X(rows[row], rows[row].To) + RoomMargin;
            if (row > 0 && Torn) PatchAt(house, "Beam", beam, 4, RowTop(row) - 8, right - 8, 20, 6);
            else Cover(house, row == 0 ? 0 : X(rows[row - 1], rows[row - 1].To) + RoomMargin, right, RowTop(row));
            AddStorey(house, rows[row], RowTop(row), row == here);
        }
        blank.Sort((a, b) => Far(a).CompareTo(Far(b)));

        float Far((RawImage Frame, int Floor, float From, float To) piece) =>
            MathF.Abs((piece.From + piece.To) / 2 - Shop.Camera.X) + 100 * Math.Abs(piece.Floor - Shop.ViewFloor);
    }

    // Shows that the two halves are one room.
    void Join(RectNode house)
    {
        var cut = X(rows[0], rows[0].To);
        Tear(house, cut, RowTop(0), 1);
        Tear(house, RoomMargin, RowTop(1), -1);
        Way(house, cut - 60, RoomMargin + 60, RowTop(1) - TornGap / 2);
    }

    // Cut beside a shelf, and where none stands across if there is such a place near the middle.
    Part[] Halves(Part room)
    {
        const float cutCost = 2;                                          // metres further off that are as bad as a shelf in two
        var half = (room.From + room.To) / 2;
        (float From, float To)[] units = [.. Shop.Grid.Units.Where(unit => unit.Floor == room.Floor).Select(Span)];
        var cut = units.Select(static unit => unit.To).DefaultIfEmpty(half).MinBy(x => MathF.Abs(x - half) + (Cuts(x) ? cutCost : 0));
        return [room with { To = cut }, room with { From = cut }];

        bool Cuts(float x) => units.Any(unit => unit.From < x - MostOverlap && unit.To > x + MostOverlap);
    }

    // The ragged edge where a room is cut; `side`: 1 at its right end, −1 at its left.
    void Tear(RectNode house, float x, float top, int side)
    {
        const float half = 40;                                            // of the strip's width
        const float tooth = 36;                                           // a square that stands on its corner
        const float step = 1.42f * tooth;
        const float rim = 8;
        float above = side > 0 ? 30 : 10, height = above + Storey + SlabHeight;
        var strip = Lay(UIBuild.Rect("Tear", house), x - half, top - above, 2 * half, height);
        strip.Add(new ClipMask());
        foreach (var (color, edge) in ((Color, float)[])[(Color.White, half - side * rim), (sky, half)])
        {
            Lay(Square("Beyond", strip, color).Rect, side > 0 ? edge - 2 : edge + 2 - 2 * half, 0, 2 * half, height);
            for (float y = 0; y < height + step; y += step)
            {
                var piece = Lay(Square("Tooth", strip, color).Rect, 0, 0, tooth, tooth);
                (piece.Pivot, piece.Anchored, piece.LocalRotation) = (Middle, new(edge, -y), Maths.Euler(0, 0, 45));
            }
        }
    }

    // The cat's steps from the first half's end to where the second begins.
    void Way(RectNode house, float from, float to, float y)
    {
        const float stride = 74;
        const float size = 40;
        (float X, float Y, float Size)[] paw = [(0.1f, 0, 0.62f), (-0.22f, -0.36f, 0.26f), (-0.4f, 0, 0.26f), (-0.22f, 0.36f, 0.26f)];
        Arrow(from);
        Arrow(to);
        var aside = -9f;
        for (var x = from - stride; x > to + 0.7f * stride; x -= stride, aside = -aside)
            foreach (var pad in paw) CardKit.PictureAt(house, Pictures.Disc, x + pad.X * size, y + aside + pad.Y * size, pad.Size * size);

        void Arrow(float x)
        {
            const float width = 72;
            var seal = Seal(house, Color.White, Palette.Sky, x, y, width);
            var arrow = CardKit.Picture("Arrow", seal, Catalog.Icon("arrow"), Middle, default, 0.6f * width);
            arrow.Rect.LocalRotation = Maths.Euler(0, 0, 180);
        }
    }

    static (float From, float To) Span(Unit unit) => (unit.CenterX - unit.Width / 2, unit.CenterX + unit.Width / 2);

    // A roof over what no other storey covers.
    static void Cover(RectNode house, float from, float to, float foot)
    {
        if (to - from < 2 * RoomMargin) return;
        PatchAt(house, "Roof", tiles, from + 6, foot - 26, to - from - 12, 24, 10);
        PatchAt(house, "Eaves", eaves, from, foot - 9, to - from, 9, 4);
    }

    // The cat looks over the lower roof and tells what can be done here.
    void FromRoof(RectNode house, float from, float roof, string help)
    {
        const float size = 190, height = 210;
        CardKit.PictureAt(house, Catalog.Icon("cat"), from + 150, roof - 0.3f * size, size);
        WrapText(UIKit.Bubble(house, help, 40), 28, 40, -14);
        Lay((RectNode)house.Children[^1], from + 190, roof - 0.75f * size - height, MathF.Min(WindowWidth - from - 230, 620), height);
    }

    static void Cloud(RectNode house, float x, float y, float size)
    {
        foreach (var (dx, dy, part) in ((float, float, float)[])[(-0.5f, 0.12f, 0.62f), (0, -0.08f, 0.9f), (0.52f, 0.1f, 0.7f)])
            CardKit.PictureAt(house, Pictures.Disc, x + dx * size, y + dy * size, part * size, 0.55f);
    }

    /// <summary>Takes one photograph a frame, once the card has come to rest: those nearest to the view first.</summary>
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
        var photo = camera.TakePhoto(floor, from, to, metre * Screen.Height / Hud.Root.Area.Height);
        (frame.Texture, frame.Color) = (photo, Color.White);
        frame.Node.Add(new WhenGone { Gone = photo.Destroy });
    }

    static float LeftEnd(int floor) => floor == 0 ? ShopStyle.RoomLeft : UpperLeft;
    float X(Part part, float x) => RoomMargin + (x - part.From) * metre;

    void AddStorey(RectNode house, Part part, float top, bool here)
    {
        var (floor, left, end) = part;
        var right = X(part, end);
        var room = Lay(UIBuild.Rect("Floor" + Number(floor + 1), house), 0, top, right + RoomMargin, Storey + SlabHeight);
        PatchAt(room, "Walls", beam, 4, -2, right + RoomMargin - 8, Storey + SlabHeight, 8);
        for (var from = left; from < end; from += PhotoLength)
        {
            var to = MathF.Min(from + PhotoLength, end);
            var photo = new RawImage { Color = undeveloped, TakesTouches = false };
            var frame = Lay(UIBuild.Rect("Photo", room), X(part, from), 0, (to - from) * metre, Storey).Add(photo);
            blank.Add((frame, floor, from, to));
        }

        foreach (var lift in ShopLift.All) if (lift.Alive && floor < lift.Floors) Place("Lift", lift.AtOn(floor), ShopGrid.WallCell);
        if (floor == 0)
        {
            Place("Door", ShopDoor.DoorX, 1.5f);
            foreach (var entrance in ShopEntrance.All) if (entrance.Alive) Place("WallDoor", entrance.X, ShopGrid.WallCell);
            if (Shop.MainTill.Alive) Place("MainTill", Shop.MainTill.Node.Position.X, 2.2f, TillHeight, Shop.MainTill.Node.Position.Z);
        }
        var units = Shop.Grid.Units.Where(unit => unit.Floor == floor && part.Holds(unit.CenterX));
        foreach (var unit in units.OrderBy(static unit => unit.InMiddle)) Unit(room, unit, part);
        if (floor == 0 && Shop.QuickTill.Counter is { Alive: true, Node.Position: var at })
            Place("QuickTill", at.X, 1.5f, TillHeight, at.Z);

        if (here)
        {
            var (first, last) = (RoomMargin + SeenWidth / 2 * metre, right - SeenWidth / 2 * metre);
            FrameView(room, Math.Clamp(X(part, Shop.Camera.X), first, MathF.Max(last, first)));
        }
        var ragged = left > LeftEnd(floor) ? 34 : 0;
        var paper = ShopFloors.AllKeys[floor].Color.Towards(Color.White, 0.6f);
        for (var x = MathF.Min(firstNameX, MathF.Max(RoomMargin + 8, right - 300)); x < right - 160; x += NameEvery)
            PaperTag(room, ShopFloors.Heading(floor), paper, x + ragged, 6, 0, 44, 30);
        if (Shop.Cat is { Alive: true, Node.ActiveInTree: true } cat) AddCat(room, part, cat.Node.Position);

        void Place(string name, float at, float metres, float high = 2.1f, float z = 0)
        {
            if (!part.Holds(at)) return;
            Spot(room, name, X(part, at), WallPhoto.BelowTop(high, z), WallPhoto.BelowTop(0, z - 0.5f),
                metres * metre, () => plan.GoTo(floor, at));
        }
    }

    // Frames what the player sees of the shop now.
    void FrameView(RectNode room, float x)
    {
        const float line = 6;
        var (wide, from) = (SeenWidth * metre, x - SeenWidth / 2 * metre);
        Side(from, 0, wide, line);
        Side(from, Storey - line, wide, line);
        Side(from, 0, line, Storey);
        Side(from + wide - line, 0, line, Storey);

        void Side(float left, float top, float across, float down) => PatchAt(room, "Seen", frame, left, top, across, down, 3);
    }

    // Shows the cat's face where she is.
    void AddCat(RectNode room, Part part, Vector3 at)
    {
        const float size = 62;
        const float height = 0.2f;                                        // metres from her feet to the middle of her face
        const float bob = 10;
        const float beat = 0.5f;                                          // seconds
        if (ShopFloors.At(at.Y) != part.Floor || !part.Holds(at.X)) return;
        var y = WallPhoto.BelowTop(at.Y - ShopFloors.Base(part.Floor) + height, at.Z) * metre;
        var face = PictureAt(room, Catalog.Icon("cat"), X(part, at.X), MathF.Min(y, Storey - 0.6f * size), size).Rect;
        face.Name = "Cat";
        face.MoveTo(face.LocalPosition + new Vector3(0, bob, 0), beat).Ease(Ease.InOutSine).Loop(yoyo: true).Real().With(face);
    }

    void Unit(RectNode room, Unit unit, Part part)
    {
        var (from, to) = Span(unit);
        (from, to) = (X(part, MathF.Max(from, part.From)), X(part, MathF.Min(to, part.To)));
        var (z, middle, wide) = (unit.Node.Position.Z - unit.Kind.Depth, (from + to) / 2, to - from);
        float foot = WallPhoto.BelowTop(0, z), top = WallPhoto.BelowTop(unit.Kind.Height, z);
        var spot = Spot(room, "Unit", middle, top, foot, wide, () => plan.GoTo(unit));
        if (unit.IsTill || unit.Kind.IsSeating) return;

        int space = unit.Sections.Sum(section => section.Capacity), held = unit.Sections.Sum(section => section.Count);
        var full = space < 1 ? 0 : Math.Clamp(held / (float)space, 0, 1);
        var high = Math.Clamp(0.13f * metre, 9, 16);
        var line = (foot - top) * metre - high;
        PatchAt(spot, "Room", seen, 3, line, wide - 6, high, high / 2);
        if (full > 0) PatchAt(spot, "Full", Fullness(full), 5, line + 2, MathF.Max((wide - 10) * full, high - 4), high - 4, high / 2 - 2);
        var gone = unit.Sections.FirstOrDefault(section => section is { Product: not null, Count: 0 })?.Product;
        if (gone != null) Missing(spot, gone, wide / 2, Math.Clamp(0.62f * metre, 46, 80));
    }

    static Color Fullness(float full) => full switch
    {
        >= HalfFull => Palette.Mint,
        >= RunningLow => Palette.Mustard,
        _ => Palette.Coral,
    };

    // Shows what ran out there, as a picture in a bubble.
    void Missing(RectNode spot, ProductDefinition gone, float x, float size)
    {
        Seal(spot, Palette.Coral, Color.White, x, 0.6f * size, size);
        PictureAt(spot, gone.Icon, x, 0.6f * size, 0.66f * size);
    }

    // A place on the photograph that takes the view there; heights in metres below its upper edge.
    RectNode Spot(RectNode room, string name, float middle, float top, float foot, float width, Action go)
    {
        var spot = Lay(UIBuild.Rect(name, room), middle - width / 2, top * metre, width, (foot - top) * metre);
        Tappable(spot.Add(new Image { Color = Clear, TakesTouches = true }), () =>
        {
            Hud.CloseModal();
            go();
        });
        return spot;
    }
}
