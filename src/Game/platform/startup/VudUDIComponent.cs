/*
 * Keys the configurations from which VudUDI.Initialize chooses the modules to start.
 */
namespace Marrowick.Game;

/// <summary>Modules for external services.</summary>
public enum VudUDIComponent
{
    VeskaAds,
    VeskaAnalytics,
    VeskaAppTracking,
    VeskaCentralServices,
    /// <summary>
    /// Skips 4, so the next member is 6.
    /// </summary>
    VeskaMarketing = 5,
    VeskaCustomerSupport,
}
