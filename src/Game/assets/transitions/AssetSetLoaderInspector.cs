using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows developers which bundles the next place is waiting for.</summary>
public sealed class AssetSetLoaderInspector : Component
{
    [Authored] internal Label? m_LoaderNameText;
    [Authored] internal Label? m_NumPendingBundlesText;
    [Authored] internal Label? m_NumFailedBundlesText;
    [Authored] internal Label? m_PendingBundlesText;
    [Authored] internal Label? m_LastResponseBundleText;
    [Authored] internal Label? m_LastResponseResultText;
    [Authored] internal Label? m_LastResponseBreadcrumbText;

    protected override void Enabled()
    {
        Show(AssetSetLoadingStatus.Unknown);
        AssetSetLoader.OnLoadingUpdated += Show;
    }

    protected override void Disabled() => AssetSetLoader.OnLoadingUpdated -= Show;

    private void Show(AssetSetLoadingStatus status)
    {
        Write(m_LoaderNameText, status.loaderName ?? "");
        Write(m_NumPendingBundlesText, $"{status.numPending} of {status.totalPending}");
        Write(m_NumFailedBundlesText, status.numFailed.ToString());
        Write(m_PendingBundlesText, string.Join(", ", status.pendingBundles ?? []));
        Write(m_LastResponseBundleText, status.lastResponseBundle);
        Write(m_LastResponseResultText, status.lastResponseResult.ToString());
        Write(m_LastResponseBreadcrumbText, status.lastResponseBreadcrumb.ToString());
    }

    private static void Write(Label? label, string text)
    {
        if (label != null)
            label.Text = text;
    }
}
