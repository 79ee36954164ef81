/*
 * Builds the support module for VudUDI and initializes it before returning it, so the caller can
 * send requests at once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VeskaCustomerSupportFactory
{
    /// <summary>Adds the module's component to the object.</summary>
    public ICustomerSupport CreateCustomerSupport(
        SceneObject gameObject, string jsonConfig, IReadOnlyDictionary<string, object?>? runtimeConfig)
    {
        // Both checks precede AddComponent, so a null argument leaves no uninitialized component
        // behind.
        ArgumentNullException.ThrowIfNull(gameObject);
        ArgumentNullException.ThrowIfNull(jsonConfig);
        var front = gameObject.AddComponent<AndroidCustomerSupport>();
        front.Initialize(jsonConfig, runtimeConfig);
        return front;
    }
}
