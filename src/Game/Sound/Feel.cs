namespace Pennyway;

/// <summary>What hands meet when they touch a product.</summary>
public enum Feel { Tin, Glass, Crinkle, Cardboard, Produce, Bread, Plastic, Eggs, Sack }

/// <summary>The family of sounds a product makes when it is put down.</summary>
public enum PlaceSound { Box, Can, Glass, Bag, Soft, Carton }
