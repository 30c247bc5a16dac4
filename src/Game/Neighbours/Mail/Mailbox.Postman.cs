namespace Pennyway;

// Letters that come while the shop is open: each is brought by hand, and read once it lies on the counter.
partial class Mailbox
{
    const string PostmanSeen = "postman";
    const float LetterHeldSeconds = 70;                                   // seconds at most
    const float LetterLiesSeconds = 1;                                    // seconds on the counter, before it opens
    const float CounterGap = 0.45f;                                       // metres
    const float BoardGap = 0.22f;                                         // metres from his letter: the till's board would hide his face
    const float CounterWithin = 1.6f;                                     // metres

    static readonly Vector3 letterPlace = new(-0.74f, 0.89f, 0.38f);      // on the main till

    Postman? postman;
    float letterHeldUntil = -1;

    public bool PostmanComes => postman.Alive;
    /// <summary>The postman while he is near enough to the counter for the cat to hide him.</summary>
    public Postman? AtCounter =>
        postman is { Alive: true } man && Crowd.Flat(man.Node.Position - Shop.MainTill.Node.Position).Length() < CounterWithin ? man : null;

    // Whether a letter is on its way: no other opens by itself meanwhile.
    bool LetterOnItsWay => Time.Now < letterHeldUntil;

    public void SendPostman()
    {
        if (!Shop.Day.Trading || Shop.Guided || postman.Alive || !Shop.MainTill.Alive || !People.Alive) return;
        var layout = People.Layout;
        var door = layout.Door;
        postman = Postman.Create(People, Catalog, new(door.X + 7, 0, door.Z + 0.55f));
        if (!postman.Alive) return;
        letterHeldUntil = Time.Now + LetterHeldSeconds;
        var counter = Vector3.Transform(letterPlace, Shop.MainTill.Node.ToWorld);
        var stand = Shop.MainTill.Counter.InFrontOf(counter + BoardGap * Shop.MainTill.Node.Right, CounterGap);
        postman.Deliver(layout, counter, stand, Catalog, SomebodyPays, PhotographFirst, Announce, OnLetterLanded);

        bool SomebodyPays() => Shop.MainTill is { Alive: true, Line.Waiting: > 0 };         // he would squeeze past them
        void Announce(Postman who) => People.Say(who, Tr.Get("Mektup var!"), 2);
    }

    public override bool Tap(Vector2 at)
    {
        if (!postman.Alive || !Shop.Roaming || Shop.ViewFloor != 0 || !View.Alive) return false;
        var ray = View.RayAt(at);
        return postman.Meets(ray, out var away) && !Rays.First(ray, away, out _, triggers: false) && Shop.Talk.Greet(postman);
    }

    // In the door, with the letter in his hand: at the counter he stands behind what lies there.
    void PhotographFirst()
    {
        if (!State.Seen(PostmanSeen)) Shop.Photos.TakeAhead(PostmanSeen, PhotoSubject.Of(postman?.Node));
    }

    void OnLetterLanded()
    {
        letterHeldUntil = Time.Now + LetterLiesSeconds;
        Sounds.Letter();
        if (!Shop.State.Once(PostmanSeen))
        {
            Hud.Toast(Tr.Get("Postacı Rıza bir mektup getirdi"));
            return;
        }
        Hud.Toast(Tr.Get("Postacı Rıza mektup getirdi. Müdavimler yazınca o getirir"));
        Shop.Diary.Write("postman", Tr.Get("Postacı Rıza ilk kez uğradı. Elinde mektup, gözü bendeydi."), "letter", told: true);
    }
}
