namespace Marrowick.Game;

/// <summary>Resolved value of a <see cref="NodeParam"/> in one run. Not a copy: changes affect the original.</summary>
public readonly record struct RuntimeNodeParam(BindingValue? value);
