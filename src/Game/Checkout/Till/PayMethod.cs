namespace Pennyway;

/// How a shopper pays.
public enum PayMethod { None, Card, Cash }
