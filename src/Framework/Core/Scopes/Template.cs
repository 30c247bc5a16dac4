namespace Tarn;

/// <summary>Builds an authored object onto an empty, inactive node.</summary>
public delegate void Template(Node node);
