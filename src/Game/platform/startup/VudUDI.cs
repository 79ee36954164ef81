using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes the modules through which the game talks to outside services, and holds them.</summary>
public sealed class VudUDI : Component
{
    public static VudUDI Instance => Survivor.Get<VudUDI>();

    /// <summary>Null until the modules have been started, and when it could not be started.</summary>
    public IVeskaCentralServices? VeskaCentralServices { get; private set; }

    /// <summary>Null until the modules have been started.</summary>
    public IVeskaAnalytics? VeskaAnalytics { get; private set; }

    /// <summary>Null until the modules have been started, and when it could not be started.</summary>
    public ICustomerSupport? VeskaCustomerSupport { get; private set; }

    public IMarketing VeskaMarketing { get; } = new LocalMarketing();

    /// <param name="runtimeConfig">What all modules are told.</param>
    [Unbuilt("modules")]
    public void Initialize(Dictionary<string, object?> runtimeConfig)
    {
        try
        {
            VeskaCentralServices = new VeskaCentralServicesFactory().Create(SceneObject, "", runtimeConfig);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "VudUDI.Initialize: the central services could not be started.", forwardedException: fault);
        }
        try
        {
            // A module in this very process has nothing to be configured.
            VeskaAnalytics = new VeskaAnalyticsFactory().CreateVeskaAnalytics(SceneObject, "", runtimeConfig);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError("VudUDI.Initialize: analytics could not be started.", forwardedException: fault);
            VeskaAnalytics = SceneObject.AddComponent<DummyVeskaAnalytics>();
        }
        try
        {
            VeskaCustomerSupport =
                new VeskaCustomerSupportFactory().CreateCustomerSupport(SceneObject, "", runtimeConfig);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError("VudUDI.Initialize: support could not be started.", forwardedException: fault);
        }
    }

    /// <summary>Tells the modules who plays.</summary>
    public void SetUserID(string userID) => VeskaCentralServices?.SetUserID(userID);
}
