/*
 * Starts each external module that has a configuration, then forwards the user id, custom
 * properties and privacy settings to the modules that take them. Initialize fills the properties
 * through its local function Start, which turns a missing configuration or an exception into null,
 * so the forwarding methods use null-conditional calls to skip absent modules. Privacy settings
 * travel as custom properties and are read back from the analytics module. Dispose destroys the
 * scene object, and Destroyed then disposes the modules and clears the properties.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Creates and holds the modules for external services. Each is null until it has started. If that fails, it stays null
/// unless it has a dummy.
/// </summary>
public sealed class VudUDI : Component
{
    public static VudUDI Instance => Survivor.Get<VudUDI>();

    public IVeskaCentralServices? VeskaCentralServices { get; private set; }

    public IVeskaAnalytics? VeskaAnalytics { get; private set; }

    public IVeskaAppTracking? VeskaAppTracking { get; private set; }

    public IAdvertising? VeskaAds { get; private set; }

    public IMarketing? VeskaMarketing { get; private set; }

    public ICustomerSupport? VeskaCustomerSupport { get; private set; }

    /// <param name="jsonConfigs">Only the modules in it are started.</param>
    /// <param name="runtimeConfig">Values passed to all modules.</param>
    public void Initialize(
        IReadOnlyDictionary<VudUDIComponent, string> jsonConfigs, Dictionary<string, object?> runtimeConfig)
    {
        VeskaCentralServices = Start(
            VudUDIComponent.VeskaCentralServices,
            config => new VeskaCentralServicesFactory().Create(SceneObject, config, runtimeConfig));
        // The dummy also steps in when the module has no configuration, so this property is not
        // null after Initialize. It is created outside Start, so an exception from it would reach
        // the caller.
        VeskaAnalytics = Start(
            VudUDIComponent.VeskaAnalytics,
            config => new VeskaAnalyticsFactory().CreateVeskaAnalytics(SceneObject, config, runtimeConfig))
            ?? SceneObject.AddComponent<DummyVeskaAnalytics>();
        VeskaAppTracking = Start(
            VudUDIComponent.VeskaAppTracking,
            config => new VeskaAppTrackingFactory().CreateAppTracking(SceneObject, config, runtimeConfig))
            ?? new DummyAppTracking();
        VeskaAds = Start(
            VudUDIComponent.VeskaAds,
            config => new VeskaAdsFactory().CreateAdvertising(SceneObject, config, runtimeConfig));
        VeskaMarketing = Start(
            VudUDIComponent.VeskaMarketing,
            config => new VeskaMarketingFactory().CreateMarketing(SceneObject, config, runtimeConfig));
        VeskaCustomerSupport = Start(
            VudUDIComponent.VeskaCustomerSupport,
            config => new VeskaCustomerSupportFactory().CreateCustomerSupport(SceneObject, config, runtimeConfig));

        // Null can mean that there is no configuration, that the factory returned null or that it
        // threw. Only the last case is logged here.
        T? Start<T>(VudUDIComponent module, Func<string, T?> create) where T : class
        {
            try
            {
                return jsonConfigs.TryGetValue(module, out var config) ? create(config) : null;
            }
            catch (Exception fault)
            {
                // Logged instead of rethrown, so that one failure does not stop the rest: if the
                // ads fail, marketing and customer support are still tried.
                DebugUtils.LogError(
                    $"VudUDI.Initialize: {module} could not be started.", forwardedException: fault);
                return null;
            }
        }
    }

    /// <summary>Passes the player id to the modules.</summary>
    public void SetUserID(string userID)
    {
        VeskaCentralServices?.SetUserID(userID);
        VeskaAnalytics?.SetUserIdentifier(userID);
    }

    public void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties)
    {
        VeskaAnalytics?.SetCustomProperties(properties);
        VeskaAds?.SetCustomProperties(properties);
        VeskaAppTracking?.SetCustomProperties(properties);
    }

    /// <summary>Returns null without an analytics module.</summary>
    public Dictionary<string, object?>? GetCustomProperties() => VeskaAnalytics?.GetCustomProperties();

    public void SetPrivacyStatus(PrivacySetting type, bool state)
    {
        // A setting without a key is ignored. Otherwise a dictionary with this single entry goes
        // to analytics, ads and app tracking.
        if (FindKey(type) is { } key)
            SetCustomProperties(new Dictionary<string, object?> { [key] = state });
    }

    /// <summary>
    /// False does not prove that the player refused: it is also returned for a setting without a
    /// key, without an analytics module, and when the property is missing or not a bool.
    /// </summary>
    public bool GetPrivacyStatus(PrivacySetting type) =>
        FindKey(type) is { } key && GetCustomProperties()?.GetValueOrDefault(key) is true;

    /// <summary>Destroys all modules immediately.</summary>
    public void Dispose() => SceneObject.DestroyNow();

    /// <summary>
    /// Disposes before clearing, because the references are needed for it. Afterwards the
    /// forwarding methods do nothing.
    /// </summary>
    protected override void Destroyed()
    {
        VeskaAds?.Dispose();
        VeskaAnalytics?.Dispose();
        VeskaAppTracking?.Dispose();
        VeskaCentralServices?.Dispose();
        VeskaMarketing?.Dispose();
        VeskaCustomerSupport?.Dispose();
        (VeskaAds, VeskaAnalytics, VeskaAppTracking) = (null, null, null);
        (VeskaCentralServices, VeskaMarketing, VeskaCustomerSupport) = (null, null, null);
    }

    /// <summary>
    /// A new setting needs an arm here before either privacy method handles it.
    /// </summary>
    private static string? FindKey(PrivacySetting type) => type switch
    {
        PrivacySetting.usageSharing => PrivacySwitches.UsageSharingKey,
        PrivacySetting.internalTargetedAds => PrivacySwitches.InternalTargetedAdsKey,
        _ => null,
    };
}
