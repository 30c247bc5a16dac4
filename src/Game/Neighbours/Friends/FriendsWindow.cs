namespace Pennyway;

/// Round the door hang the people who made the shop theirs: a postcard on the glass for who wrote a letter, a framed photograph over it for the closest friends.
public sealed class FriendsWindow(MarketDirector shop) : Feature(shop)
{
    const int Photos = 5, Cards = 8, Across = 4, CloseFriend = 4;
    const float PhotoApart = 0.178f, CardWide = 0.2f, CardHigh = 0.21f, Face = 0.125f;        // metres
    const float Later = 1;                                                // seconds

    static readonly string[] frames = ["F0806C", "F2B441", "3F9C9A", "B39AE6", "5FB36B"], papers = ["FFF7EA", "FDE3E0", "E2F2EA", "FFF0C9"];

    readonly HashSet<RegularDefinition> onGlass = [], framed = [];

    public override void Start()
    {
        Hang(animate: false);
        Shop.Notebook.LetterRead += _ => Hang(animate: true);
        Shop.Regulars.FriendshipUp += (_, _) => Shop.Later(Later, () => Hang(animate: true));
    }

    /// Whoever hangs there stays.
    void Hang(bool animate)
    {
        foreach (var regular in Shop.Regulars.All)
        {
            if (Keepsakes.Read(Shop.Regulars, regular) > 0 && onGlass.Count < Cards && !onGlass.Contains(regular) && regular.Portrait is { } drawn)
            {
                var i = onGlass.Count;
                Put($"Postcard{i % papers.Length}", GroundFloor.FriendsCards + new Vector3((i % Across - 1.5f) * CardWide, (0.5f - i / Across) * CardHigh + 0.1f, -0.012f), i * 5 % 13 - 6, drawn, animate, g =>
                {
                    g.Color(papers[i % papers.Length]).Box(0, 0, 0.008f, 0.17f, 0.155f, 0.004f);
                    g.Color("F7A3B5").Box(0, 0.078f, 0.003f, 0.06f, 0.02f, 0.003f);
                });
                onGlass.Add(regular);
            }
            if (Shop.Regulars.Level(regular) < CloseFriend || framed.Count >= Photos || framed.Contains(regular) || regular.Portrait is not { } portrait) continue;
            var place = framed.Count;
            if (place == 0) Shelf();
            Put($"FriendFrame{place}", GroundFloor.FriendsPhotos + new Vector3((place - 2) * PhotoApart, 0.102f, -0.09f), place % 2 * 4 - 2, portrait, animate, g =>
            {
                g.Color(frames[place]).Box(0, 0, 0.02f, 0.158f, 0.178f, 0.016f, 0.006f);
                g.Color("FFF7EA").Box(0, 0, 0.011f, 0.126f, 0.146f, 0.006f);
            });
            framed.Add(regular);
        }
    }

    void Shelf() => Model("FriendsShelf", Shop.Node, g => g.Color("D9A066").Box(0, 0, -0.07f, 0.92f, 0.024f, 0.14f, 0.006f)).Position = GroundFloor.FriendsPhotos;

    void Put(string key, Vector3 at, float lean, Sprite face, bool animate, Action<Geo> build)
    {
        var card = Model(key, Shop.Node, build);
        (card.Position, card.Rotation) = (at, Maths.Euler(0, 0, lean));
        new Node("Face", card) { Scale = new(face.Fit(Face)) }.Add(new SpriteRenderer { Sprite = face, Order = 2 });
        card.Add(new StreetSide { Indoors = true });
        if (animate) Juice.Grow(card);
    }

    Node Model(string key, Node parent, Action<Geo> build) => Geo.Shared(key, parent, default, new(Catalog.Toon), build);
}
