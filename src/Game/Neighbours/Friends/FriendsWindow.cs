namespace Pennyway;

/// <summary>The pictures beside the door of the people who made the shop theirs: a framed photograph for the closest friends, and under it,
/// on the beam over the window, a narrow board with postcards from others who wrote a letter. Nothing hangs on the glass.</summary>
public sealed class FriendsWindow(ShopDirector shop) : Feature(shop)
{
    const int MostPhotos = 5;                                             // of the closest friends
    const int MostCards = 4;                                              // from others
    const int CloseFriendLevel = 4;                                       // level of friendship
    const float PhotosApart = 0.178f;                                     // metres
    const float CardWidth = 0.168f;                                       // metres
    const float CardHeight = 0.13f;                                       // metres: with its rim as high as the beam
    const float FaceSize = 0.125f;                                        // metres
    const float SmallFaceSize = 0.1f;                                     // metres, of a face that isn't known yet
    const float RimWidth = 0.012f;                                        // metres
    const float HangAfter = 1;                                            // seconds

    static readonly string[] frames = ["F0806C", "F2B441", "3F9C9A", "B39AE6", "5FB36B"];
    static readonly string[] papers = ["FFF7EA", "FDE3E0", "E2F2EA", "FFF0C9"];

    readonly HashSet<RegularDefinition> onBoard = [], framed = [];
    Node? board;                                                          // as large as its cards need

    public override void Start()
    {
        Hang(animate: false);
        Shop.Notebook.LetterRead += _ => Hang(animate: true);
        Shop.Regulars.FriendshipUp += (_, _) => Shop.Later(HangAfter, () => Hang(animate: true));
    }

    // Whoever hangs there stays. Nobody new hangs there twice.
    void Hang(bool animate)
    {
        foreach (var regular in Shop.Regulars.All)
        {
            if (framed.Count == MostPhotos) break;
            if (Shop.Regulars.Level(regular) < CloseFriendLevel || regular.Portrait is not { } portrait) continue;
            if (framed.Add(regular)) HangPhoto(framed.Count - 1, portrait, animate);
        }
        var cards = onBoard.Count;
        foreach (var regular in Shop.Regulars.All)
        {
            if (onBoard.Count == MostCards) break;
            if (framed.Contains(regular) || Keepsakes.Read(Shop.Regulars, regular) == 0 || regular.Portrait is not { } portrait) continue;
            if (onBoard.Add(regular)) HangCard(onBoard.Count - 1, portrait, animate);
        }
        if (onBoard.Count > cards) Board();
    }

    void HangPhoto(int place, Sprite portrait, bool animate)
    {
        if (place == 0) Shelf();
        var at = GroundFloor.FriendsPhotos + new Vector3((place - 2) * PhotosApart, 0.102f, -0.09f);
        Put($"FriendFrame{place}", at, place % 2 * 4 - 2, portrait, FaceSize, animate, g =>
        {
            g.Color(frames[place]).Box(0, 0, 0.02f, 0.158f, 0.178f, 0.016f, 0.006f);
            g.Color("FFF7EA").Box(0, 0, 0.011f, 0.126f, 0.146f, 0.006f);
        });
    }

    void HangCard(int place, Sprite portrait, bool animate)
    {
        var at = GroundFloor.FriendsCards + new Vector3((place - (MostCards - 1) / 2f) * CardWidth, -CardHeight / 2, -0.02f);
        Put($"Postcard{place}", at, 0, portrait, SmallFaceSize, animate, g =>
        {
            g.Color(papers[place]).Box(0, 0, 0.004f, 0.15f, 0.112f, 0.004f);
            g.Color("F0806C").Ball(new(0, 0.05f, 0), new Vector3(0.009f), 0);
        });
    }

    void Shelf()
    {
        var shelf = Model("FriendsShelf", Shop.Node, g => g.Color("D9A066").Box(0, 0, -0.07f, 0.92f, 0.024f, 0.14f, 0.006f));
        shelf.Position = GroundFloor.FriendsPhotos;
    }

    void Board()
    {
        board.IfAlive?.Destroy();
        var width = onBoard.Count * CardWidth;
        board = Model($"FriendsBoard{onBoard.Count}", Shop.Node, g =>
        {
            g.Color("D9A066").Box(0, -CardHeight / 2, 0, width + 2 * RimWidth, CardHeight + 2 * RimWidth, 0.016f, 0.005f);
            g.Color("FBEFD9").Box(0, -CardHeight / 2, -0.009f, width, CardHeight, 0.006f);
        });
        board.Position = GroundFloor.FriendsCards - new Vector3((MostCards - onBoard.Count) * CardWidth / 2, 0, 0);
        board.Add(new StreetSide { Indoors = true });
    }

    void Put(string key, Vector3 at, float lean, Sprite face, float size, bool animate, Action<Geo> build)
    {
        var card = Model(key, Shop.Node, build);
        (card.Position, card.Rotation) = (at, Maths.Euler(0, 0, lean));
        new Node("Face", card) { Scale = new(face.Fit(size)) }.Add(new SpriteRenderer { Sprite = face, Order = 2 });
        card.Add(new StreetSide { Indoors = true });
        if (animate) Juice.Grow(card);
    }

    Node Model(string key, Node parent, Action<Geo> build) => Geo.Shared(key, parent, default, new(Catalog.Toon), build);
}
