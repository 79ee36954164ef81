namespace Marrowick.Game;

/// <summary>The modules for outside services.</summary>
public enum VudUDIComponent
{
    VeskaAds,
    VeskaAnalytics,
    VeskaAppTracking,
    VeskaCentralServices,
    VeskaMarketing = 5,
    VeskaCustomerSupport,
}
