namespace Marrowick.Engine;

/// <summary>
/// Order of a component class within the frame: lower numbers run first, equal ones in order of creation. Only the
/// services (first) and the level's entity tick (last) need it.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class FrameOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
