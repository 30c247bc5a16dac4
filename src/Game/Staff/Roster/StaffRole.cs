namespace Pennyway;

/// What a member of staff does. Saved as numbers; cleaners are not hired any more.
public enum StaffRole { Stocker, Cashier, Manager, Cleaner, Barista, Clerk, Janitor, Guard }
