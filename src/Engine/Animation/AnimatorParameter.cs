namespace Marrowick.Engine;

/// <summary>A parameter through which code controls an animator.</summary>
/// <param name="IsTrigger">A trigger is reset when a transition uses it; other parameters are flags.</param>
public readonly record struct AnimatorParameter(string Name, bool IsTrigger);
