using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the player's stars of a restaurant on its sign, or how many are left to win on the screen.</summary>
public sealed class MapVenueStars : Component
{
    [Authored] internal int m_VenueId;
    [Authored] internal WorldLabel? m_Label;
    [Authored] internal Label? m_LabelOnScreen;

    /// <summary>Visible while rewards for upgrades wait in the restaurant's store.</summary>
    [Authored] internal SceneObject? m_Gift;

    [Authored] internal WorldLabel? m_GiftCount;

    private int m_Shown = -1;

    public void OnGiftTapped() =>
        MapTapUtils.OpenFromTown(() => DeepLinkManager.HandleUrl($"marrowick://store?venue={m_VenueId}"));

    /// <summary>Checks every frame, since a delayed level report may add stars while the player is in town.</summary>
    protected override void Frame()
    {
        if (!SessionManager.Instance.IsConfigLoaded)
            return;
        ShowGifts();
        var earned = PlayerDataController.Instance.GetStarEarnedCount(m_VenueId);
        if (earned == m_Shown || StaticConfigController.Instance.GetVenueById(m_VenueId) is null)
            return;
        m_Shown = earned;
        var all = StaticConfigController.Instance.GetStarsForVenue(m_VenueId);
        if (m_Label != null)
            m_Label.Text = StringUtils.FormatNumbers($"{earned}/{all}");
        if (m_LabelOnScreen != null)
            m_LabelOnScreen.Text = StringUtils.FormatNumber(all - earned);
    }

    private void ShowGifts()
    {
        if (m_Gift == null || m_GiftCount == null)
            return;
        var gifts = PlayerDataController.Instance.GetVenueProgress(m_VenueId)?.upgradeMilestonesToCollect ?? 0;
        m_Gift.IsActive = gifts > 0;
        m_GiftCount.Text = StringUtils.FormatNumber(gifts);
    }
}
