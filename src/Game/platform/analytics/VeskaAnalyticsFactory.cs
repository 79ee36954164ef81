using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class VeskaAnalyticsFactory
{
    /// <summary>Adds the module's component to the object.</summary>
    /// <param name="runtimeConfig">Shared by all modules; the engine version is added to it.</param>
    public IVeskaAnalytics CreateVeskaAnalytics(
        SceneObject gameObject, string jsonConfig, Dictionary<string, object?> runtimeConfig)
    {
        ArgumentNullException.ThrowIfNull(gameObject);
        ArgumentNullException.ThrowIfNull(jsonConfig);
        runtimeConfig.Add("ostrelVer", DeviceFacts.EngineVersion);
        var front = gameObject.AddComponent<AndroidVeskaAnalytics>();
        front.Initialize(jsonConfig, runtimeConfig);
        return front;
    }
}
