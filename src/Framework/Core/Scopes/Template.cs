namespace Tarn;

/// Builds an authored object onto an empty, inactive node.
public delegate void Template(Node node);
