namespace Pennyway;

/// The family of sounds a product makes when it is put down.
public enum PlaceSound { Box, Can, Glass, Bag, Soft, Carton }
