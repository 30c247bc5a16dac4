namespace Pennyway;

/// What the till waits for while a shopper pays.
public enum PayStep { None, Offer, Change, Swipe, Keypad }
