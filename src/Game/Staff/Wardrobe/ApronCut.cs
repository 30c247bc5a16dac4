namespace Pennyway;

/// Full: with a bib; Waist: short; Vest: two front panels; Long: to the shins; Work: many pockets; Striped: seven bands.
public enum ApronCut { None, Full, Waist, Vest, Long, Work, Striped }
