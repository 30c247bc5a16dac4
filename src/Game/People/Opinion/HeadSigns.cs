namespace Pennyway;

/// <summary>What people think, say and are called, over their heads.</summary>
public sealed class HeadSigns(People people)
{
    // Heights in the body's own size
    const float BubbleY = 2.35f;
    const float ThanksY = 2.4f;                                           // over the stars
    const float TagY = 1.84f;                                             // close over its owner
    public const float SpeechY = 2.75f;
    public const float StreetSpeechY = 2;
    const float LowSpeechY = 1.9f;
    const float SignAbove = 0.35f;                                        // from one sign to the next

    // Metres
    const float SignHeight = 1.45f;                                       // over the feet
    const float DiscHalf = 0.17f;                                         // of a bubble
    const float BubbleHalf = 0.24f;                                       // with the small ones that lead up to it
    const float BesideFace = 0.4f;                                        // the head
    const float BesideY = 1.3f;
    const float BubbleApart = 1.5f;
    const float LowFaceY = -0.09f;
    const float SpeechPad = 0.09f;
    const float TailScale = 0.18f;
    const float LowerWithoutTail = 0.06f;                                 // so much lower a tag without a tail hangs

    const float SpeechSize = 0.87f;
    const float HushSeconds = 0.15f;                                      // seconds until words have gone
    const float TagTailScale = 0.6f;                                      // of a speech bubble's
    const float PictureEdge = 0.1f;                                       // of the picture's width: the buttons there would cut the words

    /// <summary>Where hearts and the like come out.</summary>
    public static readonly Vector3 AboveHead = new(0, SignHeight, 0);

    // Seen closely, hair would swallow them. They rise no higher than the words' foot, and behind words that hang lower.
    static readonly Vector3 besideSmile = new(-0.32f, SignHeight - 0.38f, -0.25f);

    public const string Speech = "Speech";

    static readonly Color bubbleDisc = new(1, 0.98f, 0.94f);
    static readonly Color speechPill = new(1, 0.97f, 0.93f);
    static readonly Color speechText = new(0.35f, 0.27f, 0.31f);
    static readonly Color askTeal = new(0.3f, 0.62f, 0.62f);

    static readonly List<Renderer> renderers = [];
    readonly List<Node> spoken = [];

    /// <summary>Lets hearts rise from a shopper as thanks. `closeBy`: the player sees the joy itself.</summary>
    public void Thank(Shopper shopper, bool closeBy = false)
    {
        if (!closeBy && shopper.Node.Child(Speech) == null)
            Bubble(shopper.Node, people.Catalog.Coin, height: ThanksY, hold: 0.6f);      // gone before they walk off
        var from = shopper.FromBody(closeBy ? besideSmile : AboveHead);
        WorldFx.Hearts(from, people.Catalog.Heart, 2, 0.11f, paint: closeBy ? inFront : null);
    }

    // Pennants hang in the shop: only what belongs to them, `joy`, is thought and said.
    bool Hushed => people.Shop is { Mode: ShopMode.Roam, Joy.Celebrating: true };

    public void Bubble(Node? over, Sprite? icon, bool crossed = false, bool asking = false, bool low = false,
        float height = BubbleY, float hold = 1.4f, bool joy = false)
    {
        if (!joy && Hushed || !people.Sight.Reads(over)) return;
        var root = Sign("Bubble", over!, OverWords(over!, OverHead(over!, height)));
        var cut = people.View.Alive && people.View.ToView(root.Position + new Vector3(0, DiscHalf, 0)).Y > 1;
        var face = new Node("Face", root);
        var sight = new SpeechSight { Owner = people, Speaker = over!, Words = cut ? null : face, Offset = cut ? BesideHead(over!) : null };
        root.Add(sight).GiveWay();
        SignKit.Fit(SignKit.Part(face, FxSprites.ThoughtShape, Color.White, new(0, -0.03f, 0), 0), 0.45f);
        if (icon.Alive) SignKit.Fit(SignKit.Part(face, icon, new(1, 1, 1, crossed ? 0.75f : 1), new(0, 0, -0.01f), 1, "Icon"), 0.26f);
        if (asking) Mark(face, "Ask", "?", askTeal, new(0.11f, 0.1f, -0.02f));
        if (low)
        {
            var down = SignKit.Part(face, people.Catalog.Icon("arrow"), SignKit.CrossRed, new(0.1f, -0.09f, -0.02f), 2, "Low");
            SignKit.Fit(down, 0.13f);
            down.Node.LocalRotation = Maths.Euler(0, 0, 180);
        }
        if (crossed) Mark(face, "Cross", "x", SignKit.CrossRed, new(0.1f, -0.1f, -0.02f));
        ToFront(root);
        SignKit.Pop(root, hold, root.Destroy);
    }

    // Nobody's thought hides what they say.
    static float OverWords(Node who, float height) =>
        who.Child(Speech)?.Get<SpeechSight>() is { } words ? MathF.Max(height, words.Top + BubbleHalf / Grown.Scale) : height;

    // Close to the eye the picture ends over the hair.
    Vector3 BesideHead(Node who)
    {
        var side = people.View!.ToView(who.Position).X < 0.65f ? BesideFace : -BesideFace;
        return new Vector3(0, BesideY, 0) + side * people.View.Node.Right;
    }

    /// <summary>Shows what somebody says. `height`: in the body's own size.
    /// Without one the words hang as low as other signs over that head allow. False: nobody could have read them.</summary>
    public bool Say(Component? who, string? text, float hold, float? height = null, bool joy = false)
    {
        if (!who.Alive || !joy && Hushed || string.IsNullOrEmpty(text) || !Readable(who.Node)) return false;
        if (who.Node.Child(Speech) is { } before) before.DestroyNow();
        var after = Hush(who.Node) ? HushSeconds : 0;
        var root = Sign(Speech, who.Node, height ?? OverSigns(who.Node));
        spoken.Add(root);
        var face = new Node("Face", root) { LocalPosition = new(0, LowFaceY, 0) };
        root.Add(new OverCounter { Owner = people, Face = face, Size = 0.55f, Home = face.LocalPosition });
        var words = new Node("Words", face);
        var label = Label(words, text, SpeechSize, speechText);
        label.Wrap = Wrap.Normal;
        label.Box = new(people.Sight.PlayerServes ? 2.8f : 1.6f, 0.5f);   // over a counter there is room for one line
        var foot = Pill(words, label, speechPill, SpeechPad);
        foreach (var part in words.Children) part.LocalPosition -= new Vector3(0, foot.Y, 0);       // more lines grow upwards
        var half = SignKit.Extent(label).Half + new Vector2(SpeechPad);
        var tail = Tail(face, default, speechPill);
        root.Add(new SpeechSight
        {
            Owner = people, Speaker = who.Node, Words = words, Tail = tail, Half = half, Middle = LowFaceY + half.Y,
        }).GiveWay();
        ToFront(root);
        SignKit.Pop(root, hold, root.Destroy, after);
        people.Shop?.Sayings.NoteHeard(text);
        return true;
    }

    bool Readable(Node who)
    {
        if (!people.Sight.Reads(who)) return false;
        return !people.View.Alive || people.View.ToView(who.Position).X is >= PictureEdge and <= 1 - PictureEdge;
    }

    /// <summary>A height over this body for one over a usual body:
    /// as close over a short or a tall one, or one that stands on a step.</summary>
    public static float OverHead(Node who, float height) =>
        who.Child(Garment.Stature) is { } body ? height * body.Scale.Y + body.LocalPosition.Y : height;

    // A name gives way to the words.
    static float OverSigns(Node who)
    {
        var height = OverHead(who, LowSpeechY);
        foreach (var sign in who.Children)
            if (sign.Active && sign.Name != StarPills.Name && sign.Get<Billboard>() != null && sign.Get<RoomTag>() == null)
                height = MathF.Max(height, sign.LocalPosition.Y + SignAbove);
        return height;
    }

    static readonly Material inFront = new("Speech", Look.Sprite) { OnTop = true };

    /// <summary>Brings a sign to the front: it is read whole, whatever hangs before it.</summary>
    internal static void ToFront(Node sign)
    {
        sign.Gather(renderers, inactive: true);
        foreach (var part in renderers) part.Materials = [inFront];
        renderers.Clear();
    }

    /// <summary>Silences who is spoken over: no two bubbles lie on each other.
    /// Without a speaker everybody falls silent. Answers whether words go that could still be read.</summary>
    public bool Hush(Node? speaker = null)
    {
        var any = false;
        for (var i = spoken.Count - 1; i >= 0; i--)
        {
            var other = spoken[i];
            if (other.Alive && speaker != null && !Overlap(other.Position - speaker.Position)) continue;
            spoken.RemoveAt(i);
            if (!other.Alive) continue;
            any = true;
            other.StopTweens();
            other.ScaleTo(0, HushSeconds).Ease(Ease.InBack).Real().OnDone(other.Destroy).With(other);  // also while the day stands still
        }
        return any;
    }

    static bool Overlap(Vector3 apart) => MathF.Abs(apart.X) <= BubbleApart && MathF.Abs(apart.Y) <= SignHeight * 2;

    // Points from the words down to whom they belong to.
    Node Tail(Node root, Vector2 foot, Color color, float size = 1)
    {
        var tail = new Node("Tail", root)
        {
            LocalPosition = new(foot.X, foot.Y + 0.01f * size, 0.005f),
            Scale = new(0.75f * size, 1.3f * size, 1),
        };
        SignKit.Part(tail, people.Catalog.Tail, color, default, 3).Node.Scale = new(TailScale);
        return tail;
    }

    /// <summary>Hangs a name over somebody's head, without a tail, for nobody says it.</summary>
    public void NameTag(Node who, string name) => NameTag(who, name, speechPill, speechText, tail: false);

    public void NameTag(Node who, string name, Color color, Color ink, bool tail = true)
    {
        var root = Sign("NameTag", who, OverHead(who, TagY));
        var label = Label(root, name, 0.75f, ink);
        label.Bold = true;
        root.Add(new RoomTag { HalfWidth = SignKit.Extent(label).Half.X + 0.06f });
        var foot = Pill(root, label, color, 0.06f);
        if (tail) Tail(root, foot, color, TagTailScale);
        else root.LocalPosition -= new Vector3(0, LowerWithoutTail, 0);
        ToFront(root);                                                    // no flowerpot cuts a name off
        SignKit.GrowIn(root);
    }

    /// <summary>Hangs a name over one of the staff, who wear a badge beside it.</summary>
    public void NameTag(Node? who, string name, Color color, Sprite? icon, Color? ink = null)
    {
        if (!who.Alive) return;
        var root = Sign("NameTag", who, OverHead(who, TagY));
        var label = Label(root, name, 0.75f, ink ?? Color.White);
        label.Bold = true;
        var (middle, half) = SignKit.Extent(label);
        var height = 2 * half.Y + 0.12f;
        var badge = 1.3f * height;
        var end = middle.X + half.X + 0.06f;
        var badgeX = middle.X - half.X - 0.03f - badge / 2;
        var shift = -(end + badgeX - badge / 2) / 2;
        label.Node.LocalPosition += new Vector3(shift, 0, 0);

        var length = MathF.Max(end - badgeX, height);
        root.Add(new RoomTag { HalfWidth = length / 2 + badge / 2 });
        SignKit.Bar(root, people.Catalog.Bar, color, new((end + badgeX) / 2 + shift, middle.Y, 0.005f), new(length, height));
        Tail(root, new(0, middle.Y - height / 2), color, TagTailScale);
        Badge(root, new(badgeX + shift, middle.Y, 0), badge, color, icon);
        ToFront(root);
        SignKit.GrowIn(root);
    }

    void Badge(Node root, Vector3 at, float size, Color color, Sprite? icon)
    {
        var (picture, share) = icon.Alive ? (icon, 0.66f) : (people.Catalog.Disc, 0.34f);
        SignKit.Fit(SignKit.Part(root, people.Catalog.Disc, Color.White, at with { Z = -0.002f }, 4), size);
        SignKit.Fit(SignKit.Part(root, people.Catalog.Disc, icon.Alive ? bubbleDisc : color, at with { Z = -0.004f }, 5), 0.8f * size);
        SignKit.Fit(SignKit.Part(root, picture, Color.White, at with { Z = -0.006f }, 6), share * size);
    }

    /// <summary>Hangs a badge over one of the staff without a name, ringed in the job's colour:
    /// it hides less of the goods than a name.</summary>
    public Node Badge(Node who, Color color, Sprite? icon)
    {
        const float badgeSize = 0.2f;
        var root = Sign("Badge", who, OverHead(who, TagY));
        root.Add(new RoomTag());
        SignKit.Fit(SignKit.Part(root, people.Catalog.Disc, color, new(0, 0, 0.002f)), 1.18f * badgeSize);
        Badge(root, default, badgeSize, color, icon);
        ToFront(root);
        return root;
    }

    // How signs are made -----------------------------------------------------------------------------------------

    /// <summary>Hangs up an empty sign, which keeps its size on the smaller bodies and faces the player.</summary>
    public Node Sign(string name, Node over, float height)
    {
        var root = new Node(name, over) { LocalPosition = new(0, height, 0), Scale = new(1 / Grown.Scale) };
        root.Add(new Billboard { View = people.View });
        return root;
    }

    WorldText Label(Node root, string text, float size, Color color) => new Node("Text", root).Add(new WorldText
    {
        Text = text, Font = people.Catalog.Font, Size = size, Color = color,
        Align = Align.Center, Wrap = Wrap.None, Box = new(1.6f, 0.3f), Order = 3,
    });

    void Mark(Node root, string name, string text, Color color, Vector3 at)
    {
        var mark = new Node(name, root) { LocalPosition = at };
        mark.Add(new WorldText
        {
            Text = text, Font = people.Catalog.Font, Size = 2.2f, Color = color, Bold = true,
            Align = Align.Center, Box = new(0.2f, 0.2f), Order = 2,
        });
    }

    // Draws a pill behind a text; answers the middle of its lower edge.
    Vector2 Pill(Node root, WorldText label, Color color, float pad)
    {
        var (middle, half) = SignKit.Extent(label);
        SignKit.Bar(root, people.Catalog.Bar, color, new(middle, 0.005f), 2 * (half + new Vector2(pad)));
        return middle - new Vector2(0, half.Y + pad);
    }
}
