namespace Pennyway;

/// Anybody on foot in the shop or on its street.
public partial class Walker : Component;
