/*
 * Shared spellings for traces, their attributes and sample placements, kept as compile-time
 * constants so that the places that use them agree on the text.
 */
namespace Marrowick.Game;

/// <summary>Names of performance traces and their attributes.</summary>
public static class PerformanceTraceConstants
{
    public const string kOpenBundleTraceName = "open_bundle";
    public const string kNetworkInProgressModalShownTraceName = "network_in_progress_modal_shown";
    public const string kPlayButtonPressedTraceName = "play_button_pressed";
    public const string kOpenBundleStatusAttribute = "status";
    /// <summary>
    /// This and the next constant are values for the status attribute, not attributes themselves.
    /// </summary>
    public const string kOpenBundleStatusSuccessAttribute = "success";
    public const string kOpenBundleStatusFailAttribute = "fail";
    public const string kBundleNameTraceAttribute = "bundle_name";
    public const string kBreadcrumbTraceAttribute = "breadcrumb";
    public const string kEndpointTraceAttribute = "endpoint";
    /// <summary>
    /// PerformanceSampler matches placements by exact text, case included, so a sample must begin
    /// and end with the same constant.
    /// </summary>
    public const string kStartUpPlacement = "StartUp";
    public const string kLandingScreenPlacement = "LandingScreen";
    public const string kMapInitialLoadPlacement = "MapInitialLoad";
    public const string kVenueGameplayPlacement = "VenueGameplay";
}
