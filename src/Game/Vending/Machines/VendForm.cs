namespace Pennyway;

/// The pack a vending product comes in.
public enum VendForm { Can, Bottle, Bar, Bag, Box }
