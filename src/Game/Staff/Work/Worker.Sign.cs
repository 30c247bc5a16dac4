namespace Pennyway;

// The sign over somebody of the staff for a moment after a tap or a new task:
// the name, then the badge of the job. All day long it would hide goods and faces.
partial class Worker
{
    const float NameSeconds = 4;                                          // seconds
    const float BadgeSeconds = 5;                                         // seconds

    Node? named, badge;
    float namedUntil;

    public void HangSigns(Node name, Node job)
    {
        (named, badge) = (name, job);
        Introduce();
    }

    void Introduce() => namedUntil = Time.Now + NameSeconds;

    // Neither in the staff room nor at a till: the one who serves there needs no badge, and it would hide the display.
    void ShowSign()
    {
        var seen = !Inside && Doing is not (Activity.Aside or Activity.AtTill) && sheer is not { IsSheer: true };
        var name = Time.Now < namedUntil;
        named?.Active = seen && name;
        badge?.Active = seen && !name && Time.Now < namedUntil + BadgeSeconds;
    }
}
