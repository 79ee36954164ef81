/*
 * Declares the components that the tables of KitchenContext and GardenContext refer to, and from
 * which the accessors used in the tests are generated. Attributes, fields and their order decide
 * the shape of those accessors, so an edit here changes the members that tests can call.
 */
namespace Marrowick.Entities.Tests;

/// <summary>One component of each supported kind.</summary>
public static class KitchenComponents
{
    public sealed class OpenComponent : IComponent;

    [ChangeEvent(ListenerTarget.Self)]
    public sealed class HeatComponent : IComponent
    {
        public int degrees;
    }

    [ChangeEvent(ListenerTarget.Any)]
    public sealed class OrderComponent : IComponent
    {
        public string dish = "";
        public KitchenEntity? guest;
    }

    [ChangeEvent(ListenerTarget.Self)]
    public sealed class BurntComponent : IComponent;

    /// <summary>
    /// Without fields a component becomes a flag such as isOpen; the attribute gives this one
    /// AddStove and hasStove instead.
    /// </summary>
    [DataKind]
    public sealed class StoveComponent : IComponent;

    [Unique]
    public sealed class PausedComponent : IComponent;

    [Unique]
    public sealed class ScoreComponent : IComponent
    {
        public int value;
    }

    [CapitalName]
    public sealed class HatchComponent : IComponent
    {
        public List<int> plates = [];
        public System.Timers.Timer? bell;
    }

    [ChangeEvent(ListenerTarget.Self, OwnSystem = true)]
    public sealed class GuestComponent : IComponent
    {
        public string name = "";
    }

    public sealed class PriceComponent : IComponent
    {
        public int amount;
        public int each;
        [Derived] public int total;
    }

    public abstract class ToolComponent : IComponent
    {
        public string owner = "";
    }

    /// <summary>
    /// Own fields come before inherited ones in the accessor: AddKnife(20, "Ana") sets length, then
    /// owner.
    /// </summary>
    public sealed class KnifeComponent : ToolComponent
    {
        public int length;
    }

    public sealed class Case : IComponent
    {
        public string @event = "";
    }
}
