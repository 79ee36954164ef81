/*
 * Attaches the native implementation to a scene object and initializes it, so callers receive it
 * behind its interface with the handle requested.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VeskaCentralServicesFactory
{
    /// <summary>Adds the module's component to the object.</summary>
    public IVeskaCentralServices Create(
        SceneObject gameObject, string jsonConfig, IReadOnlyDictionary<string, object?>? runtimeConfig)
    {
        ArgumentNullException.ThrowIfNull(gameObject);
        ArgumentNullException.ThrowIfNull(jsonConfig);
        var front = gameObject.AddComponent<NativeVeskaCentralServices>();
        // Has to come before the component is handed out, because its other calls pass the handle.
        front.Initialize(jsonConfig, runtimeConfig);
        return front;
    }
}
