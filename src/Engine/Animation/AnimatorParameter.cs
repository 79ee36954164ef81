namespace Marrowick.Engine;

/// <summary>Something by which code leads an animator.</summary>
/// <param name="IsTrigger">Set once and used up; otherwise a truth value.</param>
public readonly record struct AnimatorParameter(string Name, bool IsTrigger);
