using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the modules through which the game talks to outside services, and holds them.</summary>
public sealed class VudUDI : Component
{
    public static VudUDI Instance => Survivor.Get<VudUDI>();

    /// <summary>Null until the modules have been started.</summary>
    public IVeskaAnalytics? VeskaAnalytics { get; private set; }

    /// <summary>Null until the modules have been started.</summary>
    public IVeskaAppTracking? VeskaAppTracking { get; private set; }

    /// <summary>Null until the modules have been started.</summary>
    public IMarketing? VeskaMarketing { get; private set; }

    /// <param name="runtimeConfig">What all modules are told.</param>
    [Unbuilt("modules")]
    public void Initialize(Dictionary<string, object?> runtimeConfig)
    {
        // Modules in this very process have nothing to be configured.
        VeskaAnalytics =
            Start("analytics", () => new VeskaAnalyticsFactory().CreateVeskaAnalytics(SceneObject, "", runtimeConfig))
            ?? SceneObject.AddComponent<DummyVeskaAnalytics>();
        VeskaAppTracking =
            Start("app tracking", () => new VeskaAppTrackingFactory().CreateAppTracking(SceneObject, "", runtimeConfig))
            ?? new DummyAppTracking();
        VeskaMarketing = Start(
            "marketing",
            () => new VeskaMarketingFactory().CreateMarketing(
                SceneObject, VeskaMarketingManager.GetSdkConfig(), runtimeConfig));
    }

    /// <returns>Null when the module could not be started.</returns>
    private static T? Start<T>(string module, Func<T> create) where T : class
    {
        try
        {
            return create();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError($"VudUDI.Initialize: {module} could not be started.", forwardedException: fault);
            return null;
        }
    }
}
