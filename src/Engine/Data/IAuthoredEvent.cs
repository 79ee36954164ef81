namespace Marrowick.Engine;

/// <summary>An <see cref="AuthoredEvent{TListener}"/> with any argument.</summary>
public interface IAuthoredEvent
{
    bool HasListeners { get; }

    /// <summary>Names of the methods that the event calls, such as "MapHUD.OpenShop". A lambda has that of its method.</summary>
    IEnumerable<string> ListenerNames { get; }
}
