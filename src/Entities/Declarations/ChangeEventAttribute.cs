namespace Marrowick.Entities;

/// <summary>
/// Listeners hear when this component is added or replaced. For <c>QuantityComponent</c> this generates
/// <c>IQuantityListener</c>, <c>QuantityListenerComponent</c>, which must stand in the table too,
/// and <c>QuantityEventSystem</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ChangeEventAttribute(ListenerTarget target) : Attribute
{
    public ListenerTarget Target { get; } = target;

    /// <summary>The event system is written by hand, because it does more than tell the listeners.</summary>
    public bool OwnSystem { get; init; }
}
