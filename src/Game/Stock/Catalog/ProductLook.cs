namespace Pennyway;

/// <summary>How a product is drawn: the family of shapes it belongs to,
/// its two colours by palette code, and the printed picture or variant.</summary>
public readonly record struct ProductLook(string Family, string Main, string Second, string Motif);
