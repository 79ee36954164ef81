using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VeskaCustomerSupportFactory
{
    /// <summary>Adds the front of the module to the object.</summary>
    public ICustomerSupport CreateCustomerSupport(
        SceneObject gameObject, string jsonConfig, IReadOnlyDictionary<string, object?>? runtimeConfig)
    {
        ArgumentNullException.ThrowIfNull(gameObject);
        ArgumentNullException.ThrowIfNull(jsonConfig);
        var front = gameObject.AddComponent<AndroidCustomerSupport>();
        front.Initialize(jsonConfig, runtimeConfig);
        return front;
    }
}
