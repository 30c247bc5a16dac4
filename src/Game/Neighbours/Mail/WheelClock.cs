namespace Pennyway;

/// Counts down to the wheel's next free turn on an open card, which is built anew when it has come.
sealed class WheelClock(Mailbox mail, Label line, Action due) : Component
{
    float next = Time.Real + 1;

    protected override void Step()
    {
        if (Time.Real < next) return;
        next = Time.Real + 1;
        if (!mail.WheelWaits) line.Text = mail.UntilWheel;
        else
        {
            mail.Refresh();
            due();
        }
    }
}
