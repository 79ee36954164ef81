namespace Marrowick.Game;

/// <summary>
/// What a <see cref="NodeParam"/> means in one run. It is no copy: who changes the value changes it there.
/// </summary>
public readonly record struct RuntimeNodeParam(BindingValue? value);
