namespace Pennyway;

/// A card of the wholesaler's sheet. The list reuses it for whichever line comes into sight.
sealed class OrderCard
{
    public required RectNode Root, Body, Teaser;
    public required Image Back, Icon, Tag, Pill, TeaserIcon;
    public required Label Name, Price, Info, Count, TagText, PillText, TeaserTitle, TeaserLine;
    public required Button Plus, ToShelf;                                 // the latter from goods that no shelf has room for

    public OrderLine? Line;
    public bool Full;                                                     // the "+" is greyed
    public bool Tagged;                                                   // cheap or dear this week
    public StockStatus PillShown;
}
