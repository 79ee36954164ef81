namespace Marrowick.Game;

/// <summary>Parses a parameter or operator from the server. Returns None when it is unknown.</summary>
public delegate ParameterName ParseParameter(string name);
