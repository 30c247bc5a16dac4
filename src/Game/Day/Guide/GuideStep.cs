namespace Pennyway;

/// <summary>What the first-day guide asks for next. Saved as numbers.</summary>
public enum GuideStep
{
    Welcome, Build, LeaveBuild,
    Order, Van, TakeBox, ToShelf, Stock, Prices, BackToShop,
    Open, FirstShopper, GoToTill, Scan, Pay, FirstSale,
    Evening, Done,
}
