namespace Pennyway;

/// What hands meet when they touch a product.
public enum Feel { Tin, Glass, Crinkle, Cardboard, Produce, Bread, Plastic, Eggs, Sack }
