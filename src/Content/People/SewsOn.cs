namespace Pennyway.Content.People;

/// <summary>Has the other cuts of hair sewn as soon as the street shows.</summary>
sealed class SewsOn : Component
{
    protected override void Step()
    {
        Workroom.SewTheRest();
        Destroy();
    }
}
