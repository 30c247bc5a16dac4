namespace Pennyway.Content.People;

/// Has the other cuts of hair sewn as soon as the street shows.
sealed class SewsOn : Component
{
    protected override void Step()
    {
        Workroom.SewTheRest();
        Destroy();
    }
}
