/*
 * Connects the buying of passes to the state of the menu. OpenPurchaseModal opens the offer and
 * passes OnSecretMenuPurchased and OnSMPPurchased as callbacks, which record the purchase in
 * m_DashboardResponse, redraw the menu and collect what has become available. The flags for
 * opening windows keep repeated events from opening one twice.
 */
namespace Marrowick.Game;

/// <remarks>Sells the passes and opens windows above the rewards.</remarks>
public sealed partial class SecretMenuModal
{
    public void OnPurchaseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/store/global_store_popup");
        OpenPurchaseModal();
    }

    public void OnSecretMenuPurchased()
    {
        if (m_DashboardResponse is not { } dashboard)
            return;
        // The answer in hand is changed first, so the menu shows the new pass without waiting for
        // the server. With both packages null, no offer is shown or can be opened until the forced
        // request below has returned.
        dashboard.IsPaidMeterUnlocked = true;
        (dashboard.AvailableSecretMenuPackage, dashboard.SMPAvailableSecretMenuPackage) = (null, null);
        LTEventManager.Instance.RefreshEventInstances(force: true);
        if (this == null)
            return;
        OnDashboardResponseUpdated();
        CollectTogether(dashboard, mostSingle: 1, delay: 1.5f);
        // Players with one pass are offered the next.
        DashboardManager.Instance.GetDashboardData(
            (succeeded, response) =>
            {
                if (!succeeded || this == null)
                    return;
                m_DashboardResponse = response;
                OnDashboardResponseUpdated();
            },
            force: true);
    }

    public void OnSMPPurchased()
    {
        // Set before the common part runs, since that part looks for rewards in the rows already
        // unlocked.
        if (m_DashboardResponse is { } dashboard)
            dashboard.IsPaidSMPMeterUnlocked = true;
        OnSecretMenuPurchased();
    }

    private void OnShowPurchaseModal(GameEvent gameEvent) => OpenPurchaseModal();

    private void OpenPurchaseModal()
    {
        // The ordinary pass comes first; the SMP package takes its place only when there is none.
        if (m_IsOpeningPurchaseModal || !SecretMenuUtils.IsEpisodeActive(m_EpisodeConfig, 1)
            || m_DashboardResponse is not { } dashboard
            || (dashboard.AvailableSecretMenuPackage ?? dashboard.SMPAvailableSecretMenuPackage) is not { } package)
            return;
        m_Scroller.ScrollToEnd();
        m_IsOpeningPurchaseModal = true;
        SecretMenuPurchaseModal.Open(
            package, dashboard.SMPAvailableSecretMenuPackage, m_EpisodeConfig, _ => m_IsOpeningPurchaseModal = false,
            OnSecretMenuPurchased, OnSMPPurchased);
    }

    private void OnShowCompleteModal(GameEvent gameEvent)
    {
        // Several rewards are collected together, which shows the last one as well. Afterwards this would seem to bring more.
        if (m_IsOpeningCompleteModal || m_DashboardResponse is { } dashboard && FindLasting(dashboard).Length > 1)
            return;
        m_IsOpeningCompleteModal = true;
        SceneManager.Instance.TryPushScene(
            ScenePaths.kSecretMenuCompleteModal, _ => m_IsOpeningCompleteModal = false);
    }
}
