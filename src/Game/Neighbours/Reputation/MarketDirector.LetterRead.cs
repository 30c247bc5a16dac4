namespace Pennyway;

/// A letter that was read makes the shop dearer to the neighbourhood.
partial class MarketDirector
{
    partial void LetterRead(RegularDefinition regular, int letter)
    {
        AddReputation(2);
        Week.letters++;
        Keepsakes.Arrived(regular);
    }
}
