/*
 * Handles taps on the quick till, the choice of a new place in the edit mode, and the tag over the
 * till. Move gathers the possible places, lifts the till and marks them; TapEditing hands the next
 * tap to Choose, which clears the markers and moves the till if one was hit. While `choosing` is
 * set, KeepClear leaves the till alone and Refuses turns no unit away, so a choice must end
 * through StopChoosing. Step runs MindChoice and then ShowTag, which fit markers and tag to the
 * current mode and floor.
 */
namespace Pennyway;

// A tap on the quick till opens its card; from there the player chooses another place among markers on the floor.
partial class QuickTill
{
    const float MorningAskAfter = 4;                                      // seconds of real time
    const float AskAfterParking = 2;                                      // seconds of real time
    const float TapReach = 60;                                            // metres
    const float LiftHeight = 0.14f;                                       // metres
    const float OtherPlaceFrom = 1.2f;                                    // metres

    static readonly Color sky = new(0.62f, 0.78f, 0.92f), closed = new(0.96f, 0.44f, 0.37f);

    readonly List<QuickTillPlace> free = [];
    /// <summary>
    /// The collider sits on the marker's own node, so destroying that node removes the whole
    /// marker.
    /// </summary>
    readonly List<(QuickTillPlace Place, BoxCollider Hit)> markers = [];
    Node? tag;
    /// <summary>
    /// `mayAsk` allows one question: Morning and Park set it, OpenWaiting and Open clear it.
    /// `tagClosed` holds the value of `parked` for which the present tag was built.
    /// </summary>
    bool choosing, mayAsk, tagClosed;
    float askAfter;

    public override bool Tap(Vector2 at)
    {
        if (!Owned || !Shop.Roaming || Shop.ViewFloor != 0 || Shop.Guided || !Hit(at)) return false;
        OpenCard();
        return true;
    }

    // Answers a tap in the edit mode that hit no unit.
    void TapEditing(Vector2 at)
    {
        // While choosing, a tap that misses the markers counts too: it ends the choice and the
        // till stays.
        if (choosing) Choose(at);
        else if (Owned && Shop.ViewFloor == 0 && !Hud.ModalOpen && Hit(at)) OpenCard();
    }

    /// <summary>Whether a touch there is meant for the quick till, also in the edit mode.</summary>
    public override bool Covers(Vector2 at) => Owned && Shop.ViewFloor == 0 && (choosing ? PlaceAt(at) != null : Hit(at));

    // Whether a tap hits the quick till, and no unit stands before it.
    bool Hit(Vector2 at)
    {
        var ray = View.RayAt(at);
        if (tag.IfAlive?.Get<BoxCollider>()?.Hit(ray, TapReach, out _) == true) return true;
        if (till!.Node.Get<BoxCollider>() is not { } body || !body.Hit(ray, TapReach, out var hit)) return false;
        // The ray ends where it met the till: with the till 12 m away, a unit at 9 m blocks the
        // tap and one at 15 m does not.
        foreach (var unit in Grid.Units)
            if (unit.Floor == 0 && unit.Hit.Alive && unit.Hit.Hit(ray, hit.Distance, out _)) return false;
        return true;
    }

    void OpenCard()
    {
        if (Hud.ModalOpen || !Owned) return;
        // Sets the till down and removes the markers if the card is opened in the middle of a
        // choice.
        StopChoosing();
        Sounds.Click();
        (card ??= new(this)).Show(Parked);
    }

    /// <summary>Asks once for a place, in a quiet moment, while the till has none.</summary>
    public override bool OpenWaiting()
    {
        if (!mayAsk || !Parked || !Shop.QuietFloor || Shop.Tills.Auto || Time.Real < askAfter || Shop.ViewFloor != 0) return false;
        mayAsk = false;
        OpenCard();
        return true;
    }

    // Choosing a place -------------------------------------------------------------------------------------------------

    internal void Move()
    {
        if (!Owned || SaysBusy() || Shop.ViewFloor != 0) return;
        if (Shop.Mode != ShopMode.Build) Shop.Editing.EnterBuild();
        // Asking for the edit mode may not bring it about, so the mode is read again before
        // anything is marked.
        if (Shop.Mode != ShopMode.Build) return;
        lane!.All(free);
        // Drops the present place and those too close to be worth a move: from X 5, a place at 6.1
        // goes and one at 6.3 stays.
        free.RemoveAll(other => MathF.Abs(other.X - place.X) < OtherPlaceFrom);
        if (free.Count == 0)
        {
            Refuse(Tr.Get("Hızlı kasaya başka yer yok: orta sırada yer aç"));
            return;
        }
        choosing = true;
        Lift(LiftHeight);
        foreach (var other in free) Mark(other);
        Sounds.Click();
        Hud.ToastNow(Tr.Get("Hızlı kasa için yeni bir yer seç"));
        var near = free.MinBy(other => MathF.Abs(other.X - place.X));
        // The camera moves only when no marker is in view, and then to the nearest.
        if (!free.Exists(InView)) Camera.Roam(near.X + bodyMiddle.X);
    }

    bool InView(QuickTillPlace other) => View.ToView(firstPlace with { X = other.X + bodyMiddle.X }) is { Z: > 0, X: > 0.08f and < 0.92f };

    void Lift(float by)
    {
        var node = till!.Node;
        // A running hop is finished first, so that X and Z are read at its end and not halfway.
        // The height counts from `firstPlace`, so repeated lifts don't add up.
        node.StopTweens(finish: true);
        node.MoveTo(node.LocalPosition with { Y = firstPlace.Y + by }, 0.18f).Ease(Ease.OutBack);
    }

    // A plate where it would stand, a fainter one for its line, and a word over them.
    void Mark(QuickTillPlace other)
    {
        if (Catalog.Rounded is not { Alive: true } rounded) return;
        var marker = new Node("QuickTillPlace", Shop.Node) { Position = firstPlace with { X = other.X } };
        var (from, to) = lane!.Span(other);
        Plate("Body", 0.015f, bodyMiddle.X, 0, new(1.42f, 0.66f), 0.55f).FadeTo(0.3f, 0.6f).Ease(Ease.InOutSine).Loop(yoyo: true);
        // Span gives floor coordinates, the plate needs them relative to the marker: at X 10 with
        // a span from 9 to 12, its middle lies at 0.5 and it is 2.7 long.
        Plate("Line", 0.014f, (from + to) / 2 - other.X, 0.69f, new(to - from - 0.3f, 0.34f), 0.28f);
        var sign = new Node("Label", marker) { LocalPosition = new(bodyMiddle.X, 0.7f, 0), Rotation = View.Node.Rotation };
        WorldPill.AddBack(sign, rounded, sky, new(0.9f, 0.24f), 0.1f, 5);
        sign.Add(new WorldText
        {
            Text = Tr.Get("Buraya"),
            Font = Catalog.Font, Size = 0.9f, Bold = true, Color = Color.White,
            Align = Align.Center, Wrap = Wrap.None, Box = new(2, 0.3f), Order = 6,
        });
        sign.MoveTo(sign.LocalPosition + new Vector3(0, 0.06f, 0), 0.5f).Ease(Ease.InOutSine).Loop(yoyo: true);
        // One box covers both plates, so a tap on the line's plate chooses the place as well.
        var touch = new BoxCollider { Center = new((from + to) / 2 - other.X, 0.45f, 0.3f), Size = new(to - from, 0.9f, 1.4f) };
        markers.Add((other, marker.Add(touch)));

        SpriteRenderer Plate(string name, float y, float x, float z, Vector2 size, float alpha)
        {
            var plate = WorldPill.AddBack(marker, rounded, sky.With(alpha), size, 0.12f, 1);
            (plate.Node.Name, plate.Node.LocalPosition, plate.Node.LocalRotation) = (name, new(x, y, z), Maths.Euler(90, 0, 0));
            return plate;
        }
    }

    QuickTillPlace? PlaceAt(Vector2 at)
    {
        var ray = View.RayAt(at);
        // Shrinks with each hit, so where boxes overlap the marker closest to the viewer wins.
        var nearest = TapReach;
        QuickTillPlace? marked = null;
        foreach (var (other, hit) in markers)
            if (hit.Alive && hit.Hit(ray, nearest, out var met)) (marked, nearest) = (other, met.Distance);
        return marked;
    }

    void Choose(Vector2 at)
    {
        // Must be looked up before StopChoosing, which empties `markers`.
        var chosen = PlaceAt(at);
        StopChoosing();
        Sounds.Click();
        // A shopper may have begun to pay since the markers appeared, so this is asked again; the
        // till then keeps its place.
        if (chosen is not { } to || SaysBusy()) return;
        till!.Line.Release();
        MoveTo(to, animate: true);
        // Open also ends the parked state and lets shoppers find the till again; a till that was
        // in service needs only the message.
        if (parked && lane!.Fits(place)) Open("Hızlı kasa taşındı");
        else Hud.Toast(Tr.Get("Hızlı kasa taşındı"));
        Grid.Commit();
    }

    void StopChoosing()
    {
        // Lets callers such as Sell and OpenCard call this without knowing whether a choice is on.
        if (!choosing) return;
        choosing = false;
        foreach (var (_, hit) in markers) if (hit.Alive) hit.Node.Destroy();
        markers.Clear();
        Lift(0);
    }

    void MindChoice()
    {
        var may = Shop.Mode == ShopMode.Build && Shop.ViewFloor == 0 && !Hud.ModalOpen && !Shop.Editing.Build.Carrying;
        if (choosing && !may) StopChoosing();
    }

    // The tag over it --------------------------------------------------------------------------------------------------

    // In the edit mode it says what a tap does; in the shop, only that it has lost its place.
    bool ShowsTag
    {
        get
        {
            if (!Owned || Shop.ViewFloor != 0 || choosing || Hud.ModalOpen) return false;
            if (Shop.Mode == ShopMode.Build) return !Shop.Editing.Build.Carrying;
            return parked && Shop.Mode == ShopMode.Roam && !Shop.Guided;
        }
    }

    void ShowTag()
    {
        var show = ShowsTag;
        // Text and colours are set only when the tag is hung, so a change of `parked` needs a new
        // tag.
        if (tag.Alive && (!show || tagClosed != parked))
        {
            tag.Destroy();
            tag = null;
        }
        if (show && !tag.Alive) HangTag();
        if (tag.Alive) tag.Rotation = View.Node.Rotation;
    }

    void HangTag()
    {
        if (Catalog.Rounded is not { Alive: true } rounded) return;
        tagClosed = parked;
        tag = new("QuickTillTag", till!.Node) { LocalPosition = new(bodyMiddle.X, 1.42f, -0.3f) };
        var does = Tr.Get(parked ? "Önü kapandı · dokun" : "Dokun: taşı · kaldır");
        var text = $"<b>{Tr.Get("Hızlı kasa")}</b>\n<size=78%>{does}</size>";
        var label = new WorldText
        {
            Text = text,
            Font = Catalog.Font, Size = 0.9f, Color = parked ? new(1, 0.97f, 0.93f) : new(0.25f, 0.2f, 0.26f),
            Align = Align.Center, Wrap = Wrap.None, Box = new(2, 0.4f), Order = 6,
        };
        new Node("Text", tag) { LocalPosition = new(0, 0, -0.01f) }.Add(label);
        var size = label.Preferred(text);
        // Limits the text's size before adding the margin: a width of 2.5 gives a plate of 2.22,
        // one of 0.1 gives 0.52.
        size = new(Math.Clamp(size.X, 0.3f, 2) + 0.22f, Math.Clamp(size.Y, 0.1f, 0.6f) + 0.1f);
        WorldPill.AddBack(tag, rounded, parked ? closed : sky, size, 0.12f, 5);
        // Hit tries this box before the till's body, so a tap on the tag opens the card too.
        tag.Add(new BoxCollider { Size = new(size, 0.05f), Trigger = true });
        Juice.Grow(tag, 0.3f, 0);
    }
}
