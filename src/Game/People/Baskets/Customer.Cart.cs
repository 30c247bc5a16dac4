namespace Pennyway;

/// What a shopper with a trolley tells the tills about it.
partial class Customer
{
    public bool CartUser { get; set; }
    /// The trolley takes the whole row before the counter.
    public bool CartHoldsRow { get; set; }
}
