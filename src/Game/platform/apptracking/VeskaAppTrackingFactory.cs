/*
 * Creates app tracking as a component of the given scene object, and runs Init before returning
 * it, so callers receive an instance that can already take calls.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VeskaAppTrackingFactory
{
    /// <summary>Adds the module's component to the object.</summary>
    public IVeskaAppTracking CreateAppTracking(
        SceneObject gameObject, string? jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        ArgumentNullException.ThrowIfNull(gameObject);
        var front = gameObject.AddComponent<AndroidAppTracking>();
        front.Init(jsonConfig, runtimeConfig ?? []);
        return front;
    }
}
