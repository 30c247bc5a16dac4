namespace Pennyway;

/// <summary>Short messages, one at a time; a few more may wait.</summary>
public sealed partial class Toasts(ShopDirector shop) : HudPart(shop)
{
    const float TextSize = 31;
    const float SmallestText = 26;                                        // of the text
    const float WidestText = 1000;                                        // canvas units
    const int MostLines = 3;
    const int MostWaiting = 3;                                            // at most
    const float PopSeconds = 0.25f;
    const float LeaveSeconds = 0.16f;                                     // within the time that it shows
    const float LongestLeap = 0.05f;                                      // of the screen's height: further, and it goes out of sight
    const float RestSeconds = 0.15f;                                      // seconds out of sight between two places far apart
    const float BaseSeconds = 1.6f;                                       // seconds that it shows, whatever it says
    const float SecondsPerLetter = 0.025f;                                // seconds more for each letter
    const float LeastSeconds = 2;                                         // seconds that it shows at least
    const float MostSeconds = 3.2f;                                       // seconds that it shows at most
    const float ReadAfter = 1;                                            // seconds after which nothing is lost if it goes
    const float RepeatSeconds = 2.2f;                                     // seconds that the text that shows stays when posted again

    static readonly Color color = new(1, 0.97f, 0.92f, 0.97f);

    readonly List<(string Text, ShopMode Said, bool OnCard)> queue = [];
    readonly List<Func<string?>> later = [];
    Label? label;
    RectNode? pill;
    PillFit? fit;
    ShopMode mode;                                                        // in which the player was when last looked
    float since, until;
    Vector3 shownAt;                                                      // on screen
    float backAt;                                                         // when it shows again after a change of places; 0: it shows
    bool leaves, onCard;                                                  // said while a card was open

    /// <summary>The line that shows now; not one that waits until a card is closed.</summary>
    public RectNode? ShownLine => pill is { Alive: true, ActiveInTree: true } && !CoveredByCard(onCard) ? pill : null;

    /// <summary>Says a line, or has it wait its turn. The text is already in the player's language.</summary>
    public void Say(string? text)
    {
        if (string.IsNullOrEmpty(text) || !label.Alive) return;
        if (Celebrates) Wait(text);
        else if (!pill!.Active || Time.Real >= until) Show(text);
        else if (label.Text == text) (until, onCard) = (Time.Real + RepeatSeconds, Hud.ModalOpen);
        else if (CoveredByCard(onCard))
        {
            if (!WasRead) queue.Insert(0, (label.Text, mode, onCard));
            Show(text);
        }
        else Wait(text);
    }

    void Wait(string text)
    {
        if (queue.Exists(other => other.Text == text)) return;
        if (queue.Count == MostWaiting) queue.RemoveAt(0);
        queue.Add((text, Shop.Mode, Hud.ModalOpen));
    }

    // Whether pennants hang where the line would show.
    bool Celebrates => Shop.Mode == ShopMode.Roam && !Hud.ModalOpen && Shop.Joy.Celebrating;

    /// <summary>Says news that can wait until nobody stands at the counter, no card is open and nothing else speaks:
    /// faces and figures stay uncovered.</summary>
    public void SayLater(string text) => SayLater(() => text);

    /// <summary>Says news later that are worded only when they show:
    /// what they tell of may change while they wait. Null: nothing is left to say.</summary>
    public void SayLater(Func<string?> news)
    {
        var now = news();
        if (later.Exists(other => other() == now)) return;
        if (later.Count == MostWaiting) later.RemoveAt(0);
        later.Add(news);
    }

    /// <summary>Says a line in place of the one that shows; those that wait still wait.</summary>
    public void SayNow(string? text)
    {
        if (string.IsNullOrEmpty(text) || !label.Alive) return;
        if (pill!.Active && CoveredByCard(onCard)) Say(text);
        else Show(text);
    }

    /// <summary>Forgets all lines that wait: a new day has other news.</summary>
    public void Forget()
    {
        queue.Clear();
        later.Clear();
        until = 0;
    }

    /// <summary>Takes a line back, because what it asked for is done or over.</summary>
    public void Unsay(string text)
    {
        var waited = later.RemoveAll(news => news() == text) > 0 | queue.RemoveAll(other => other.Text == text) > 0;
        if (!waited && pill is { Alive: true, Active: true } && label!.Text == text) EndSoon();
    }

    void EndSoon() => until = MathF.Min(until, Time.Real + 1.25f * LeaveSeconds);

    public void Build()
    {
        var back = UIBuild.Panel("Toast", Hud.Root, color, raycast: false);
        if (!UIKit.Skin(back, "hint")) UIKit.Lift(back, UIKit.CreamRim);
        pill = UIBuild.Anchor(back.Rect, new(0.5f, 0), new(0, LowFoot), new(600, 58));
        var padding = new Vector4(TextPadding / 2, 9, TextPadding / 2, 7);
        pill.Add(new StackLayout { Padding = padding, Align = Align.Center, ControlWidth = true, ControlHeight = true });
        pill.Add(new SizeFitter { Width = true, Height = true });

        label = UIBuild.Text("Text", pill, "", TextSize, Palette.Ink);
        label.Node.Get<LineFit>()?.DestroyNow();
        fit = label.Node.Add(new PillFit { MaxWidth = WidestText, MaxLines = MostLines, Floor = SmallestText / TextSize });
        UIBuild.OwnCanvas(pill, clicks: false);
        Dress(onCards: false);
        pill.Active = false;
    }

    // Light over the shop; dark over a card, whose rim it may cross.
    void Dress(bool onCards)
    {
        var back = pill!.Get<Image>()!;
        if (!UIKit.Skin(back, onCards ? "toast" : "hint")) return;
        (back.Color, label!.Color) = (Color.White, onCards ? Palette.Cream : Palette.Ink);
    }

    void Show(string text)
    {
        label!.Text = text;
        pill!.Active = true;
        onCard = Hud.ModalOpen;
        if (Shop.Mode == ShopMode.Shelf) Shop.ShelfView.Layer.Hint?.Node.Parent?.Active = false;        // one line up there is enough
        FindSpot(now: true);
        Juice.PopIn(pill, PopSeconds);
        (leaves, backAt, shownAt) = (false, 0, pill.Position);
        since = Time.Real;
        until = since + Math.Clamp(BaseSeconds + SecondsPerLetter * text.Length, LeastSeconds, MostSeconds);
    }

    // Whether a line waits behind a card: that shows only what is said to it.
    bool CoveredByCard(bool saidToCard) => Hud.ModalOpen && !saidToCard;

    // The first of those that wait that may show now, or −1.
    int NextInQueue()
    {
        for (int i = 0; i < queue.Count && !Celebrates; i++)
            if (!CoveredByCard(queue[i].OnCard) && HeardHere(queue[i].Said)) return i;
        return -1;
    }

    // Whether a line is for this place: a player in the flat hears the shop's news when he comes down.
    bool HeardHere(ShopMode said) => Shop.Mode != ShopMode.Home || said == ShopMode.Home;

    public void Step()
    {
        if (!label.Alive) return;
        if (Celebrates && pill!.Active) until = MathF.Min(until, since + ReadAfter); // pennants hang there
        if (later.Count > 0 && NobodySpeaks)                              // one by one: somebody may step up meanwhile
        {
            var news = later[0];
            later.RemoveAt(0);
            Say(news());
        }
        if (Shop.Mode != mode) GoElsewhere();
        if (onCard && !Hud.ModalOpen) OnCardClosed();
        if (!pill!.Active && queue.Count == 0) return;
        // nothing comes before the receipt, nor shows behind it; what nobody has read waits behind the menu
        if (Hud.ReceiptOpen || pill.Active && CoveredByCard(onCard) || HudHidden && !WasRead)
        {
            pill.StopTweens();
            (pill.Scale, backAt) = (default, Time.Real + RestSeconds);
            since += Time.RealDelta;
            until += Time.RealDelta;
            return;
        }
        if (!pill.Active || Time.Real > until)
        {
            var next = NextInQueue();
            if (next < 0)
            {
                pill.Active = false;
                return;
            }
            var text = queue[next].Text;
            queue.RemoveAt(next);
            Show(text);
        }
        FindSpot(now: false);
        if (Moved()) return;
        Leave(NextInQueue() < 0 && Time.Real > until - 1.25f * LeaveSeconds);
    }

    bool HudHidden => !Hud.Root.ActiveInTree;

    bool NobodySpeaks =>
        !HudHidden && queue.Count == 0 && !pill!.Active && !Hud.ModalOpen && !Hud.HintShowing
        && Shop.Mode is not (ShopMode.Home or ShopMode.Routine) && !Shop.Features.Speak;

    void GoElsewhere()
    {
        mode = Shop.Mode;
        GoOnceRead();
    }

    // What was said about a card goes with it.
    void OnCardClosed()
    {
        onCard = false;
        GoOnceRead();
    }

    void GoOnceRead()
    {
        if (WasRead) EndSoon();
    }

    bool WasRead => Time.Real - since > ReadAfter;

    // While the controls change places it waits out of sight, rather than leaping about with them.
    bool Moved()
    {
        var at = pill!.Position;
        if (Vector3.Distance(at, shownAt) > LongestLeap * Screen.Height)
        {
            pill.StopTweens();
            pill.Scale = default;
            backAt = Time.Real + RestSeconds;
        }
        shownAt = at;
        if (backAt == 0) return false;
        if (Time.Real < backAt) return true;
        backAt = 0;
        leaves = false;
        Juice.PopIn(pill, PopSeconds);
        return false;
    }

    // Shrinks away at the end of its time; comes back when it is posted again meanwhile.
    void Leave(bool now)
    {
        if (leaves == now) return;
        leaves = now;
        pill!.StopTweens();
        pill!.ScaleTo(leaves ? 0 : 1, LeaveSeconds).Ease(leaves ? Ease.InBack : Ease.OutBack).Real().With(pill!);
    }
}
