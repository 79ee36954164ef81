/*
 * Writes the latest AssetSetLoadingStatus into labels. While enabled it listens to the static
 * event of AssetSetLoader, so it follows whichever load reports.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows developers which bundles the next place is waiting for.</summary>
public sealed class AssetSetLoaderInspector : Component
{
    [Authored] internal Label m_LoaderNameText;
    [Authored] internal Label m_NumPendingBundlesText;
    [Authored] internal Label m_NumFailedBundlesText;
    [Authored] internal Label m_PendingBundlesText;
    [Authored] internal Label m_LastResponseBundleText;
    [Authored] internal Label m_LastResponseResultText;
    [Authored] internal Label m_LastResponseBreadcrumbText;

    protected override void Enabled()
    {
        // Clears what an earlier activation left; progress made while disabled appears only with
        // the next event.
        Show(AssetSetLoadingStatus.Unknown);
        AssetSetLoader.OnLoadingUpdated += Show;
    }

    protected override void Disabled() => AssetSetLoader.OnLoadingUpdated -= Show;

    private void Show(AssetSetLoadingStatus status)
    {
        m_LoaderNameText.Text = status.loaderName ?? "";
        // After 3 of 5 bundles have opened this reads "2 of 5".
        m_NumPendingBundlesText.Text = $"{status.numPending} of {status.totalPending}";
        // Counts attempts, so it can exceed the number of bundles. A failure shows up only with
        // the next published status.
        m_NumFailedBundlesText.Text = status.numFailed.ToString();
        m_PendingBundlesText.Text = string.Join(", ", status.pendingBundles ?? []);
        m_LastResponseBundleText.Text = status.lastResponseBundle;
        m_LastResponseResultText.Text = status.lastResponseResult.ToString();
        m_LastResponseBreadcrumbText.Text = status.lastResponseBreadcrumb.ToString();
    }
}
