/*
 * Adds an AndroidAdvertising component to a scene object and returns it ready for use.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VeskaAdsFactory
{
    /// <summary>Adds the module's component to the object.</summary>
    public IAdvertising CreateAdvertising(
        SceneObject gameObject, string jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        ArgumentNullException.ThrowIfNull(gameObject);
        ArgumentNullException.ThrowIfNull(jsonConfig);
        var front = gameObject.AddComponent<AndroidAdvertising>();
        // Has to come before the component is returned, since its calls need the objects created
        // here.
        front.Initialize(jsonConfig, runtimeConfig);
        return front;
    }
}
