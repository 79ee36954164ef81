namespace Marrowick.Game;

/// <summary>Finds the parameter, comparison or sum that a text of the server means; None for others.</summary>
public delegate ParameterName ParseParameter(string name);
