namespace Pennyway;

/// What may be planned for a shop day. Saved as numbers.
public enum ShopEvent { None, Pazar, SchoolTrip, Critic }
