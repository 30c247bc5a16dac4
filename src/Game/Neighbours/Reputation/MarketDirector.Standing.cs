namespace Pennyway;

/// The shop's good name as it shows in the room and over the door.
partial class MarketDirector
{
    FacadeStars? facadeStars;
    NoticeClippings? clippings;
    StreakPlaque? plaque;

    void ShowStanding()
    {
        facadeStars = FacadeStars.Create(Node, Catalog);
        facadeStars?.Show(Math.Min(State.Data.starsShown, RepStars));
        clippings = NoticeClippings.Create(Node, Catalog);
        ShowClippings();
        plaque = StreakPlaque.Create(Node, Catalog);
        plaque?.Show(State.Data.bestStreak, animate: false);
    }

    void RevealStar(int star) => facadeStars?.Reveal(star);
    void ShowClippings() => clippings?.Show(State.Data.clippings);

}
