namespace Marrowick.Engine;

/// <summary>A parameter through which code controls an animator.</summary>
/// <param name="IsTrigger">A trigger is reset when a transition uses it; other parameters are flags.</param>
/// <remarks>Not a struct: its collections would have to be compiled while the first window opens.</remarks>
public sealed record AnimatorParameter(string Name, bool IsTrigger);
