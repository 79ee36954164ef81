/*
 * Creates the marketing component and initializes it at once, so that callers receive it ready for
 * use.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VeskaMarketingFactory
{
    /// <summary>Adds the module's component to the object.</summary>
    public IMarketing CreateMarketing(
        SceneObject gameObject, string jsonConfig, Dictionary<string, object?>? runtimeConfig)
    {
        // Both checks come before the component is added, so a refused call leaves the object
        // unchanged.
        ArgumentNullException.ThrowIfNull(gameObject);
        ArgumentNullException.ThrowIfNull(jsonConfig);
        var front = gameObject.AddComponent<AndroidMarketing>();
        front.Initialize(jsonConfig, runtimeConfig);
        return front;
    }
}
