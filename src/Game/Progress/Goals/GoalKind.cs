namespace Pennyway;

/// What a goal is about.
public enum GoalKind { None, Unit, License, Level, Star, Week, Floor, Project, Decor, Upgrade, Quest, Stock, Helper, Room, Treat, Hands }
