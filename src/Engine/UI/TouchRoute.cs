/*
 * Turns the fingers of a frame into presses, drags, clicks and hovering. Run follows the fingers,
 * then the wheel, then the mouse, and Follow picks Press, Move or Lift by comparing the finger
 * with the Touch kept under its id. Press decides who will hear of the press, the drag and the
 * click, so later steps work with those nodes and not with whatever lies under the finger by then.
 * Tell delivers the words and reports what handlers throw. Reset must run before a new host, since
 * all state is static.
 */
namespace Engine;

/// <summary>Carries presses, drags and clicks to the nearest node upwards that answers them; all its components hear of it.</summary>
static class TouchRoute
{
    static readonly List<Touch> touches = [];
    static readonly List<Graphic> hits = new(64);
    static Vector2 looked, spentAt;
    static float spentUntil;                       // real time
    static Button? over;

    internal static void Reset()
    {
        touches.Clear();
        hits.Clear();
        over = null;
        // NaN equals nothing, itself included, so the first mouse position after a reset is looked
        // up wherever it is.
        looked = new(float.NaN);
        spentUntil = 0;
    }

    internal static void Spend(Vector2 at, float seconds) => (spentAt, spentUntil) = (at, Time.Real + seconds);

    internal static void Run()
    {
        var fingers = Pointer.Fingers;
        for (var i = 0; i < fingers.Count; i++) Follow(fingers[i]);
        if (Pointer.Wheel != 0) Top(Pointer.At)?.Node.Above<ScrollView>()?.Turn(Pointer.Wheel);
        Hover();
    }

    static void Follow(Finger finger)
    {
        var touch = Of(finger.Id);
        // Held is what the last frame knew and Down what this one says: up without Held means
        // there is nothing to do.
        if (finger.Down && !touch.Held) Press(touch, finger.At);
        else if (finger.Down) Move(touch, finger.At);
        else if (touch.Held)
        {
            // The last stretch is moved first, so a quick swipe can still begin its drag, or get
            // its last Drag, before End.
            if (finger.At != touch.At) Move(touch, finger.At);
            Lift(touch, finger.Lost);
        }
    }

    static void Press(Touch touch, Vector2 at)
    {
        (touch.Held, touch.Dragged, touch.At, touch.Start, touch.Delta) = (true, false, at, at, default);
        var node = Top(at)?.Node;
        touch.Pressed = Nearest<IPress>(node);
        // A spent click is dropped here, at the press: Clicked stays null and Lift clicks nothing,
        // while Press and Release still arrive.
        touch.Clicked = Spent(at) ? null : Nearest<IClick>(node);
        touch.Target = Nearest<IDrag>(node) is { } dragged ? First<IDrag>(dragged) : null;
        // A press beside all buttons and fields sets null and so ends the selection. It is set
        // before handlers hear of the press, so they see the new one.
        Ui.Selected = Chosen(node);
        node?.Above<ScrollView>()?.Stop();   // a finger catches the gliding sheet
        Tell(touch.Pressed, touch, Word.Press);
    }

    static bool Spent(Vector2 at) => Time.Real < spentUntil && Screen.SameTap(at, spentAt);

    static void Move(Touch touch, Vector2 at)
    {
        var way = at - touch.At;
        touch.At = at;
        touch.Delta = way;
        if (!touch.Dragged)
        {
            // Up to and including DragStart the finger may tremble. Were it 10 pixels, two steps
            // of 6 in one direction would begin the drag at 12: Begin gets a Delta of 12, the Drag
            // right after it 6.
            if (touch.Target is null || Vector2.Distance(at, touch.Start) <= Screen.DragStart) return;
            Begin(touch);
            // Begin left the whole way since the press in Delta; Drag wants this frame's step.
            // Target is read again below, so one that a Begin handler handed on gets this Drag.
            touch.Delta = way;
        }
        if (way != default) Tell(touch.Target?.Node, touch, Word.Drag);
    }

    static void Begin(Touch touch)
    {
        touch.Dragged = true;
        touch.Delta = touch.At - touch.Start;
        Tell(touch.Target?.Node, touch, Word.Begin);
        // Asked after Begin was told, so it compares with the Target that the handlers left.
        if (touch.Pressed == touch.Target?.Node) return;

        // a row that scrolls lets go of the button the finger began on
        var pressed = touch.Pressed;
        // Cleared before the telling, so that Lift does not release the same node again.
        touch.Pressed = null;
        Tell(pressed, touch, Word.Release);
    }

    static void Lift(Touch touch, bool lost)
    {
        touch.Held = false;
        touch.Delta = default;
        // Taken out before handlers run; the touch itself is kept for the next press of its id.
        var (pressed, clicked) = (touch.Pressed, touch.Clicked);
        touch.Pressed = touch.Clicked = null;
        // a button that sinks under the finger draws its edge away from it
        var stayed = Vector2.Distance(touch.At, touch.Start) <= Screen.DragStart;
        // Settled before Release is told, whose handlers may move or hide the button. A finger
        // farther off than DragStart still clicks if it lifts over the same click node.
        var meant = !lost && !touch.Dragged && clicked.Alive && (stayed || Nearest<IClick>(Top(touch.At)?.Node) == clicked);
        Tell(pressed, touch, Word.Release);
        // A drag that began gets its End also when the finger was lost; a click does not survive
        // that.
        if (touch.Dragged) Tell(touch.Target?.Node, touch, Word.End);
        else if (meant) Tell(clicked, touch, Word.Click);
        touch.Target = null;
    }

    enum Word { Press, Release, Click, Begin, Drag, End }

    // Also to nodes that were hidden or hung elsewhere since the press; only switched-off components miss it.
    static void Tell(Node? node, Touch touch, Word word)
    {
        if (!node.Alive) return;
        foreach (var component in node.Components)
        {
            if (!component.Enabled) continue;
            // Caught for one component at a time, so the others on the node still hear, and the
            // touch finishes its steps.
            try { Tell(component, touch, word); }
            catch (Exception error) { Faults.Report(error, $"{node.Name} {component.GetType().Name}.{word}"); }
        }
    }

    static void Tell(Component component, Touch touch, Word word)
    {
        switch (word)
        {
            case Word.Press: (component as IPress)?.Press(touch); break;
            case Word.Release: (component as IPress)?.Release(touch); break;
            case Word.Click: (component as IClick)?.Click(touch); break;
            case Word.Begin: (component as IDrag)?.Begin(touch); break;
            case Word.Drag: (component as IDrag)?.Drag(touch); break;
            case Word.End: (component as IDrag)?.End(touch); break;
        }
    }

    /// <summary>
    /// Starts at the node itself. One whose matching components are not running is passed over, and
    /// a parent may answer instead.
    /// </summary>
    static Node? Nearest<T>(Node? node) where T : class
    {
        for (; node is not null; node = node.Parent)
            if (First<T>(node) is not null) return node;
        return null;
    }

    static Component? First<T>(Node node) where T : class
    {
        foreach (var component in node.Components.Span)
            if (component is T && component.Running) return component;
        return null;
    }

    // What a press selects: the nearest button or field.
    static Component? Chosen(Node? node)
    {
        for (; node is not null; node = node.Parent)
            foreach (var component in node.Components.Span)
                if (component is Button or TextField && component.Running) return component;
        return null;
    }

    static Graphic? Top(Vector2 at)
    {
        // The list is shared and refilled by each call, so callers get the first hit and not the
        // list.
        Ui.At(at, hits);
        return hits.Count > 0 ? hits[0] : null;
    }

    // Only the mouse hovers, and only when it moved is there something to look up.
    static void Hover()
    {
        var fingers = Pointer.Fingers;
        if (fingers.Count == 0 || fingers[0].Id != 0 || fingers[0].At == looked) return;
        looked = fingers[0].At;
        var now = Top(looked)?.Node.Above<Button>();
        // Staying on one button tells nothing; moving from one to another tells the old one false
        // before the new one true.
        if (ReferenceEquals(now, over)) return;
        over?.Hover(false);
        over = now;
        over?.Hover(true);
    }

    /// <summary>
    /// A Touch is made once for an id and reused until Reset, so a handler that keeps one sees it
    /// change with the next press.
    /// </summary>
    static Touch Of(int id)
    {
        foreach (var touch in touches)
            if (touch.Id == id) return touch;
        var made = new Touch(id);
        touches.Add(made);
        return made;
    }
}
