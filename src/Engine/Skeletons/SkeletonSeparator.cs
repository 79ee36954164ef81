namespace Marrowick.Engine;

/// <summary>
/// Divides the skeleton on its object, so that something can be drawn between its parts: the skeleton's renderer draws
/// the back, a <see cref="SkeletonFrontRenderer"/> below it the front.
/// </summary>
public sealed class SkeletonSeparator : Component
{
    /// <summary>First slot of the front part.</summary>
    public string Slot = "";
}
