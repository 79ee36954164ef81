namespace Marrowick.Engine;

/// <summary>
/// Cuts the figure on its object in two, so that something can lie between its parts: its renderer draws the back, a
/// <see cref="SkeletonFrontRenderer"/> below draws the front.
/// </summary>
public sealed class SkeletonSeparator : Component
{
    /// <summary>The hindmost slot of the front.</summary>
    public string Slot = "";
}
