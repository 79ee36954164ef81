namespace Marrowick.Entities;

/// <summary>
/// Generates listeners for changes of this component. For <c>QuantityComponent</c> these are <c>IQuantityListener</c>,
/// <c>QuantityListenerComponent</c>, which must be in the component table, too, and <c>QuantityEventSystem</c>.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ChangeEventAttribute(ListenerTarget target) : Attribute
{
    public ListenerTarget Target { get; } = target;

    /// <summary>True for a hand-written event system, which does more than notify the listeners.</summary>
    public bool OwnSystem { get; init; }
}
