using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Noticeboard in town: the poster of the day plays a clip, which is rewarded once a day.</summary>
public sealed class Noticeboard : Component
{
    internal static readonly AssetPath s_Path = new("bundle_clips", "Noticeboard");

    /// <summary>Id in the server's table of rewards for clips.</summary>
    private const int RewardId = 1000;

    private const string PaidDayKey = "noticeboardPaidDay";

    [Authored] internal WindowMotion m_Window;

    /// <summary>Same order as <see cref="ClipShops"/>.</summary>
    [Authored] internal SceneObject[] m_Posters = [];

    [Authored] internal RewardDisplay m_Reward;

    /// <summary>Shown while today's clip is available.</summary>
    [Authored] internal SceneObject m_Offer;

    /// <summary>Shown when today's clip has been watched.</summary>
    [Authored] internal SceneObject m_Tomorrow;

    private string m_Placement = "";

    /// <summary>Whether today's clip has been rewarded, as far as this device knows.</summary>
    internal static bool IsPaidToday
    {
        get => LocalSaveManager.Instance.GetLongValue(PaidDayKey) == ClipShops.Today;
        set => LocalSaveManager.Instance.SetLongValue(PaidDayKey, value ? ClipShops.Today : 0);
    }

    public void Populate(string placement)
    {
        m_Placement = placement;
        foreach (var (shop, poster) in m_Posters.Index())
            poster.IsActive = shop == ClipShops.OfToday;
        UpdateOffer();
        LoadReward(item =>
        {
            if (this != null)
                m_Reward.Populate(item);
        });
    }

    /// <param name="callback">Not called when the reward could not be loaded.</param>
    internal static void LoadReward(Action<ItemQuantity> callback) =>
        RewardManager.Instance.GetRewardAsync(RewardId, reward =>
        {
            if (reward?.GetItemQuantities().FirstOrDefault() is { } item)
                callback(item);
        });

    public void UpdateOffer()
    {
        var isPaid = IsPaidToday;
        SceneNodeView.SetActive(m_Offer, !isPaid);
        SceneNodeView.SetActive(m_Tomorrow, isPaid);
    }

    public void OnWatchPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        VeskaAdsManager.Instance.ShowOfferwall(m_Placement);
    }

    public void OnClosePressed()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.Leave();
    }
}
