namespace Engine;

public enum Overflow { Overflow, Ellipsis, Truncate, Masking, ScrollRect, Page, Linked }
