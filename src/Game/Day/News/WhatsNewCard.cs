/*
 * Builds a modal card with a grid of tiles, one for each piece of news, above a cat with a speech
 * bubble. After a greeting, a chain of timers walks through the tiles in order and ends with a
 * farewell line. A tap on a tile breaks that chain for good, and from then on the cat speaks only
 * of what is tapped. Both ways meet in the same step, which moves the ring and changes the
 * bubble's text.
 */
using static Pennyway.CardKit;

namespace Pennyway;

/// <summary>"Yenilikler": the new things lie on the card,
/// and the cat tells about one after the other, or about the one that is tapped.</summary>
sealed class WhatsNewCard(ShopDirector shop) : HudPart(shop)
{
    const int ThingsAcross = 5;
    const float ThingHeight = 206;                                        // canvas units, as all here
    const float ThingPicture = 118;
    const float CatSize = 214;
    const float BubbleHeight = 176;
    const float GreetSeconds = 4;                                         // seconds at first
    const float TellSeconds = 5;                                          // seconds about each thing

    static readonly Color ring = Color.Hex("A988E0");

    readonly List<RectNode> things = [];
    IReadOnlyList<News> news = [];
    RectNode cat = null!, frame = null!;
    Label says = null!;
    string farewell = "";
    int toldIndex;                                                        // the thing that the cat speaks of
    bool playerChooses;                                                   // the player chooses now

    /// <summary>
    /// Starts at -1, so that the first timed step, which adds one, tells of index 0.
    /// </summary>
    public void Show(IReadOnlyList<News> all, bool onlyLater)
    {
        (news, toldIndex, playerChooses) = (all, -1, false);
        farewell = Tr.Get(onlyLater ? "Yeni çalışanlar Ekip'te, sipariş ayarları müdürle depocuda" : "Yeni ürünler artık ruhsatla geliyor: Ruhsatlar'a bir bak");
        things.Clear();
        // Rounds up: 4 things need (4 + 4) / 5 = 1 row, 10 need 2, and the card grows by one tile
        // height and gap for each.
        int rows = (news.Count + ThingsAcross - 1) / ThingsAcross;
        var card = Hud.OpenModal(new(1640, 540 + rows * (ThingHeight + StackGap)));
        Header(card, "gift", Tr.Get("Yenilikler"), Palette.Lilac);
        Hud.AddCross(card);

        var body = Body(Column(card, StackGap));
        for (int first = 0; first < news.Count; first += ThingsAcross)
        {
            var row = Filling(Row(body), ThingHeight);
            // The last row may be short: with 6 things it holds index 5 alone.
            for (int i = first; i < Math.Min(first + ThingsAcross, news.Count); i++) Thing(Space(row, 0, ThingHeight), i);
        }
        var talk = Filling(Row(body, 30), CatSize);
        cat = CardKit.Picture("Cat", Space(talk, CatSize, CatSize), Catalog.Icon("cat"), Middle, default, CatSize).Rect;
        says = UIKit.Bubble(Space(talk, 0, CatSize), "", 42);
        var bubble = UIBuild.Stretch((RectNode)says.Node.Parent!, 0, 0, CatSize - BubbleHeight, 0);
        if (bubble.Child("Tail") is RectNode tail) UIBuild.Anchor(tail, default, new(40, 7), new(48, 43)).Pivot = new(0, 1);
        WrapText(says, 26, 42, -10);
        Space(body);
        Main(Act(Filling(Row(body, 0, Align.Center), 108), "NewsOk", Tr.Get("Harika!"), Palette.Coral, 420, 104, Hud.CloseModal, 46));

        Tell(Tr.Get("Ürünlerin, ustalığın, depon yerli yerinde"));
        // With 10 things the last is told after 4 + 9 * 5 = 49 seconds and the farewell comes at
        // 54.
        Tween.After(GreetSeconds, ShowNext, bubble).Real();
        Voice?.Register();
    }

    void Thing(RectNode place, int index)
    {
        var tile = Cell(place, "News" + Number(index));
        UIBuild.Stretch(tile.Rect);
        Tappable(tile, () => Choose(index));
        var column = UIBuild.Stretch(Column(tile.Node, 6, Align.Center), 12, 12, 14, 10);
        Picture(column, Catalog.Icon(news[index].Icon), ThingPicture);
        Line(column, Tr.Get(news[index].Name), 32, null, Align.Center).Bold = true;
        Juice.PopIn(place, 0.12f + 0.05f * index);
        // Tiles are built in rising index order, so a place here has the same index as its news;
        // ring and squash rely on that.
        things.Add(place);
    }

    void Choose(int index)
    {
        Voice?.Click();
        // Stays set until the card is shown anew.
        playerChooses = true;
        About(index);
    }

    // Goes on to the next thing; after all of them the cat says where to look.
    void ShowNext()
    {
        // Leaves before the next timer is set, so a step still pending at the tap is the last.
        if (playerChooses) return;
        if (toldIndex + 1 < news.Count) About(toldIndex + 1);
        else
        {
            Ring(-1);
            Tell(farewell);
            return;
        }
        Tween.After(TellSeconds, ShowNext, says.Node).Real();
    }

    void About(int index)
    {
        Ring(index);
        Juice.Squash(things[index], 0.08f, 0.3f);
        Tell(Tr.Get(news[index].Text));
    }

    /// <summary>
    /// Also keeps the place in the list; -1 takes the ring away and marks nothing.
    /// </summary>
    void Ring(int index)
    {
        toldIndex = index;
        if (frame.Alive) frame.DestroyNow();
        if (index < 0) return;
        frame = UIBuild.Stretch(Rounder(UIBuild.Panel("Ring", things[index], ring, raycast: false), 34).Rect, -7, -7, -7, -7);
        frame.Index = 0;
    }

    void Tell(string text)
    {
        says.Text = text;
        Juice.Squash(cat, 0.06f, 0.3f);
    }
}
