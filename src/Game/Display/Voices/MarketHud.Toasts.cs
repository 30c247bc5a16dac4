using static Pennyway.CardKit;

namespace Pennyway;

/// Short messages, one at a time; a few more may wait.
partial class MarketHud
{
    const float ToastSize = 34, ToastSmallest = 28, ToastWidest = 1000;
    const int ToastLines = 3, ToastsWaiting = 3;
    const float ToastPop = 0.25f, ToastLeave = 0.16f;                     // seconds; it leaves within its time
    const float ToastLeap = 0.05f, ToastRest = 0.15f;                     // of the screen's height; seconds
    const float ToastLeast = 2, ToastMost = 3.2f, ToastBase = 1.6f, ToastLetter = 0.025f;      // seconds
    const float ToastRepeat = 2.2f;                                       // how long the text that shows stays when posted again

    static readonly Color ToastColour = new(1, 0.97f, 0.92f, 0.97f);

    readonly List<string> toastQueue = [];
    Label? toast;
    RectNode? toastBack;
    PillFit? toastPill;
    float toastUntil;
    Vector3 toastAt;                                                      // on screen
    float toastBackAt;                                                    // when it shows again after a change of places; 0: it shows
    bool toastLeaves;

    public RectNode? ToastShown => toastBack is { Alive: true, ActiveInTree: true } ? toastBack : null;

    /// The text is already in the player's language.
    public void Toast(string? text)
    {
        if (string.IsNullOrEmpty(text) || !toast.Alive || HoldForHome(text)) return;
        if (!toastBack!.Active || Time.Real >= toastUntil) ShowToast(text);
        else if (toast.Text == text) toastUntil = Time.Real + ToastRepeat;
        else if (!toastQueue.Contains(text))
        {
            if (toastQueue.Count == ToastsWaiting) toastQueue.RemoveAt(0);
            toastQueue.Add(text);
        }
    }

    /// In place of the one that shows; those that wait still wait.
    public void ToastNow(string? text)
    {
        if (!string.IsNullOrEmpty(text) && toast.Alive) ShowToast(text);
    }

    /// What it asked for is done or over.
    public void Unsay(string text)
    {
        if (!toastQueue.Remove(text) && ToastShown != null && toast!.Text == text) toastUntil = MathF.Min(toastUntil, Time.Real + 1.25f * ToastLeave);
    }

    void BuildToast()
    {
        var back = UIBuild.Panel("Toast", root, ToastColour, raycast: false);
        bool kit = UIKit.Skin(back, "toast");
        if (kit) back.Color = White;
        else UIKit.Lift(back, UIKit.CreamRim);
        toastBack = UIBuild.Anchor(back.Rect, new(0.5f, 0), new(0, ToastFoot), new(600, 58));
        toastBack.Add(new StackLayout { Padding = new(ToastPadX / 2, 9, ToastPadX / 2, 7), Align = Align.Center, ControlWidth = true, ControlHeight = true });
        toastBack.Add(new SizeFitter { Width = true, Height = true });

        toast = UIBuild.Text("Text", toastBack, "", ToastSize, kit ? White : Palette.Ink);
        toast.Node.Get<LineFit>()?.DestroyNow();
        toastPill = toast.Node.Add(new PillFit { MaxWidth = ToastWidest, MaxLines = ToastLines, Floor = ToastSmallest / ToastSize });
        UIBuild.OwnCanvas(toastBack, clicks: false);
        toastBack.Active = false;
    }

    void ShowToast(string text)
    {
        toast!.Text = text;
        toastBack!.Active = true;
        SpotToast(now: true);
        Juice.PopIn(toastBack, ToastPop);
        (toastLeaves, toastBackAt, toastAt) = (false, 0, toastBack.Position);
        toastUntil = Time.Real + Math.Clamp(ToastBase + ToastLetter * text.Length, ToastLeast, ToastMost);
    }

    void StepToast()
    {
        if (!toast.Alive || !toastBack!.Active) return;
        if (Time.Real > toastUntil)
        {
            if (toastQueue.Count == 0)
            {
                toastBack.Active = false;
                return;
            }
            var next = toastQueue[0];
            toastQueue.RemoveAt(0);
            ShowToast(next);
        }
        SpotToast(now: false);
        if (Moved()) return;
        LeaveToast(toastQueue.Count == 0 && Time.Real > toastUntil - 1.25f * ToastLeave);
    }

    /// While the controls change places it waits out of sight, rather than leaping about with them.
    bool Moved()
    {
        var at = toastBack!.Position;
        if (Vector3.Distance(at, toastAt) > ToastLeap * Screen.Height)
        {
            toastBack.StopTweens();
            toastBack.Scale = default;
            toastBackAt = Time.Real + ToastRest;
        }
        toastAt = at;
        if (toastBackAt == 0) return false;
        if (Time.Real < toastBackAt) return true;
        toastBackAt = 0;
        toastLeaves = false;
        Juice.PopIn(toastBack, ToastPop);
        return false;
    }

    /// Shrinks away at the end of its time; comes back when it is posted again meanwhile.
    void LeaveToast(bool leaves)
    {
        if (leaves == toastLeaves) return;
        toastLeaves = leaves;
        toastBack!.StopTweens();
        toastBack!.ScaleTo(leaves ? 0 : 1, ToastLeave).Ease(leaves ? Ease.InBack : Ease.OutBack).Real().With(toastBack!);
    }
}
