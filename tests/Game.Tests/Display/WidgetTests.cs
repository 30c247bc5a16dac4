/*
 * Drives buttons, counts, small movements and draggable cards on a bare canvas, without a shop. A
 * HeadlessHost is made first in each test and its Step moves time on, so a result is read only
 * after enough steps. Real taps go through the host, while drags are posted event by event through
 * Hand. Many tests end by checking that scale or colour is back at rest, since an interrupted
 * movement could leave it askew.
 */
namespace Pennyway.Tests.InDisplay;

public class WidgetTests
{
    // One finger, moved step by step.
    static class Hand
    {
        /// <summary>
        /// Where the finger was last moved; press and release happen there.
        /// </summary>
        static Vector2 at;

        public static void Press(Vector2 place)
        {
            // The pointer has to be at the place before the press arrives. Events only queue up
            // here and are handled in the host's next step.
            Move(place);
            InputPhase.Posted.Add(new(DeviceEventKind.Press, At: at));
        }

        public static void Move(Vector2 place) => InputPhase.Posted.Add(new(DeviceEventKind.Move, At: at = place));
        public static void Release() => InputPhase.Posted.Add(new(DeviceEventKind.Release, At: at));
    }

    static RectNode Screen()
    {
        var root = new RectNode("Hud");
        root.Add(new Canvas());
        return root;
    }

    /// <summary>
    /// Centred and 300 by 100, so that a tap by name has an area to hit.
    /// </summary>
    static Button CandyButton(Node root, Action? clicked = null, Color? color = null)
    {
        var button = UIBuild.Button("Open", root, "Dükkânı aç", color ?? Palette.Mint, 36, clicked);
        UIBuild.Anchor(button.Rect, new(0.5f), default, new(300, 100));
        return button;
    }

    [Fact]
    public void A_candy_button_sinks_under_the_finger_and_springs_back_while_the_shop_stands_still()
    {
        using var host = new HeadlessHost();
        int clicks = 0;
        var button = CandyButton(Screen(), () => clicks++);
        var face = (RectNode)UIBuild.Face(button);
        host.Step(0.1);
        Time.Scale = 0;
        for (int i = 0; i < 5; i++)
        {
            host.Tap("Open");                                          // faster than it springs back
            // The depth is the same after every tap: a press during the spring back must not add
            // to the one before.
            Assert.Equal(UIBuild.Lip, face.OffsetMin.Y);
        }
        // 0.4 seconds in which the button must come to rest although the game's time is stopped.
        for (int i = 0; i < 20; i++) host.Step(0.02);
        Assert.Equal((5, 1f), (clicks, MathF.Round(button.Node.Scale.X, 4)));
        Time.Scale = 1;
    }

    [Fact]
    public void A_button_is_lettered_anew_also_while_its_layer_is_hidden()
    {
        using var host = new HeadlessHost();
        var root = Screen();
        var button = CandyButton(root);
        root.Active = false;
        // The label has to be found below an inactive parent, too.
        UIBuild.SetLabel(button, "Dükkânı kapat");
        Assert.Equal("Dükkânı kapat", button.Node.Find<Label>()!.Text);
    }

    [Fact]
    public void A_button_from_elsewhere_is_dressed_once_and_keeps_its_label()
    {
        using var host = new HeadlessHost();
        var root = Screen();
        var plain = UIBuild.Panel("Play", root, Color.White).Node.Add(new Button());
        var label = UIBuild.Text("Caption", plain.Node, "Oyna", 40, Palette.Ink);
        var icon = UIBuild.Panel("Icon", plain.Node, new(0, 0, 0));

        // Dressing makes a face, moves the label onto it and turns the icon white. A second call
        // returns the same face and leaves it coral; no button gives null.
        var face = UIBuild.Candy(plain, Palette.Coral);
        Assert.Same(face, UIBuild.Candy(plain, Palette.Mint));
        Assert.Same(face!.Node, label.Node.Parent);
        Assert.Equal((Palette.Coral, Color.White), (face.Color, icon.Color));
        Assert.Null(UIBuild.Candy(null, Palette.Mint));
    }

    /// <summary>
    /// A rise from 3 to 5 flashes green and a fall red. A text that is no number, such as "-", also
    /// flashes red, while an empty label or an equal count changes nothing.
    /// </summary>
    [Theory]
    [InlineData("3", 5, true, "3FA874")]
    [InlineData("5", 3, true, "F46F5E")]
    [InlineData("-", 0, true, "F46F5E")]
    [InlineData("", 5, false, "5A4650")]
    [InlineData("5", 5, false, "5A4650")]
    public void A_count_flashes_when_it_changes(string before, int now, bool bounces, string color)
    {
        using var host = new HeadlessHost();
        var label = UIBuild.Text("Count", Screen(), before, 38, Palette.Ink);
        UIBuild.SetCount(label, now, Palette.Ink);
        Assert.Equal((bounces, (Color32)Color.Hex(color)), (label.Node.Tweening(), (Color32)label.Color));
        // After 0.9 seconds colour and size must be back, whether it flashed or not.
        for (int i = 0; i < 30; i++) host.Step(0.03);
        Assert.Equal(((Color32)Palette.Ink, 1f), ((Color32)label.Color, MathF.Round(label.Node.Scale.X, 4)));
    }

    [Fact]
    public void Squashes_in_quick_succession_never_creep()
    {
        using var host = new HeadlessHost();
        var crate = new Node("Crate") { Scale = new(0.8f) };
        // Each squash starts 0.02 seconds after the last, long before that one ends. If it took
        // the squashed size as its rest, the crate would drift away from 0.8.
        for (int i = 0; i < 100; i++)
        {
            Juice.Squash(crate);
            host.Step(0.02);
        }
        for (int i = 0; i < 20; i++) host.Step(0.02);
        Assert.Equal(0.8f, crate.Scale.Y, 4);
    }

    [Fact]
    public void A_hop_lands_in_the_other_hand_and_tells_when_it_never_will()
    {
        using var host = new HeadlessHost();
        // The hand is twice the normal size, so the bag's own scale has to become 0.25 for it to
        // keep its 0.5 in the world.
        var hand = new Node("Hand") { Position = new(2, 1, 0), Scale = new(2) };
        var bag = new Node("Bag") { Position = new(0, 1, 0), Scale = new(0.5f) };
        int ended = 0;
        Juice.HopTo(bag, hand, new(0, 0.1f, 0), Quaternion.Identity).OnKill(() => ended++);
        host.Step(0.01);
        // Changing hands must not make the bag jump: it still starts near its old place.
        Assert.InRange(bag.Position.X, 0, 0.2f);
        float top = 0;
        for (int i = 0; i < 25; i++)
        {
            host.Step(0.02);
            top = MathF.Max(top, bag.LocalPosition.Y);
        }
        Assert.Equal((new Vector3(0, 0.1f, 0), 0.25f, 1), (bag.LocalPosition, MathF.Round(bag.Scale.Y, 4), ended));
        // The landing place is at 0.1, so a height above 0.15 shows an arc and not a straight
        // slide.
        Assert.True(top > 0.15f);

        Juice.HopTo(bag, hand, default, Quaternion.Identity).OnKill(() => ended++);
        host.Step(0.02);
        // Destroyed in mid-air, the bag never lands, yet the end must be told, or whoever waits
        // for it would wait for good.
        bag.Destroy();
        host.Step(0.02);
        host.Step(0.02);
        Assert.Equal(2, ended);
    }

    [Theory]
    [InlineData(300, 100, 0, "")]                                      // a sideways swipe scrolls the row
    [InlineData(300, 200, 0, "began moved ended")]
    [InlineData(300, 0, 0.25f, "began moved ended")]                   // held first: the card is in hand
    public void A_card_is_pulled_out_of_its_row_or_the_row_scrolls(float x, float y, float hold, string told)
    {
        using var host = new HeadlessHost();
        var root = Screen();
        var view = UIBuild.Panel("Row", root, Palette.Cream).Node;
        UIBuild.Stretch((RectNode)view);
        var content = UIBuild.Anchor(UIBuild.Rect("Content", view), new(0, 0.5f), default, new(4000, 400));
        var row = view.Add(new ScrollView { Content = content, Viewport = (RectNode)view, Horizontal = true, Vertical = false });
        var card = UIBuild.Panel("Card", content, Palette.Mint).Node;
        UIBuild.Anchor((RectNode)card, new(0, 0.5f), new(800, 0), new(300, 300));
        List<string> log = [];
        void Tell(string word)
        {
            // Moved comes with many steps; each word is kept once, so the log shows which events
            // came and in what order.
            if (!log.Contains(word)) log.Add(word);
        }
        card.Add(new DragCard { Row = row, Began = _ => Tell("began"), Moved = _ => Tell("moved"), Ended = _ => Tell("ended") });
        host.Step(0.1);

        Hand.Press(new(950, 540));
        host.Step(0.02);
        for (float held = 0; held < hold; held += 0.05f) host.Step(0.05);
        // Before any movement only a hold beyond 0.18 seconds lifts the card, which shows in its
        // size.
        Assert.Equal(hold > 0.18f, card.Scale.X > 1);
        for (int i = 1; i <= 10; i++)
        {
            Hand.Move(new Vector2(950, 540) + new Vector2(x, y) * i / 10);
            host.Step(0.02);
        }
        Hand.Release();
        for (int i = 0; i < 10; i++) host.Step(0.02);

        Assert.Equal(told, string.Join(' ', log));
        // One or the other: the row has scrolled just when the card told nothing.
        Assert.Equal(told == "", content.Anchored.X > 1);
        Assert.Equal(1, card.Scale.X, 4);
    }
}
