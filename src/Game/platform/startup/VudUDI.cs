using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Makes the modules through which the game talks to outside services, and holds them. Each is null until it has been
/// started, and when that has failed, unless something stands in for it.
/// </summary>
public sealed class VudUDI : Component
{
    public static VudUDI Instance => Survivor.Get<VudUDI>();

    public IVeskaCentralServices? VeskaCentralServices { get; private set; }

    public IVeskaAnalytics? VeskaAnalytics { get; private set; }

    public IVeskaAppTracking? VeskaAppTracking { get; private set; }

    public IMarketing? VeskaMarketing { get; private set; }

    public ICustomerSupport? VeskaCustomerSupport { get; private set; }

    /// <param name="runtimeConfig">What all modules are told.</param>
    [Unbuilt("modules")]
    public void Initialize(Dictionary<string, object?> runtimeConfig)
    {
        // Modules in this very process have nothing to be configured.
        VeskaCentralServices = Start(
            "central services", () => new VeskaCentralServicesFactory().Create(SceneObject, "", runtimeConfig));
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
        VeskaCustomerSupport = Start(
            "support", () => new VeskaCustomerSupportFactory().CreateCustomerSupport(SceneObject, "", runtimeConfig));
    }

    /// <summary>Tells the modules who plays.</summary>
    public void SetUserID(string userID) => VeskaCentralServices?.SetUserID(userID);

    /// <returns>Null when the module could not be started.</returns>
    private static T? Start<T>(string module, Func<T?> create) where T : class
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
