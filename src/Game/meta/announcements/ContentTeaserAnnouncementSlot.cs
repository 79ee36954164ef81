/*
 * Fills one announcement card from its config and opens the config's link when the button is
 * pressed. Populate has to run first, because it stores the link that OnGoButtonPressed reads. It
 * also sets the texts, starts loading the pictures and picks the date the timer counts down to.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Card that announces something and leads to it.</summary>
public sealed class ContentTeaserAnnouncementSlot : Component
{
    [Authored] internal Label m_TitleLabel = null!;
    [Authored] internal Label m_DescriptionLabel = null!;
    [Authored] internal Label m_GoButtonLabel = null!;
    [Authored] internal ButtonAdv m_GoButton = null!;
    [Authored] internal Image m_SlotImage = null!;
    [Authored] internal Image m_MainImage = null!;
    [Authored] internal Image m_BannerImage = null!;
    [Authored] internal MarrowickUITimer m_Timer = null!;

    private string m_DeepLinkString = "";

    public void Populate(AnnouncementConfig config)
    {
        m_DeepLinkString = config.deeplink;
        m_TitleLabel.Localize(config.locIdTitle);
        m_DescriptionLabel.SceneObject.IsActive = config.locIdDescription.Length > 0;
        if (config.locIdDescription.Length > 0)
            m_DescriptionLabel.Localize(config.locIdDescription);
        // The button needs both a link and a caption. If either is empty, it is hidden.
        m_GoButton.SceneObject.IsActive = config.deeplink.Length > 0 && config.buttonTitle.Length > 0;
        if (config.buttonTitle.Length > 0)
            m_GoButtonLabel.Localize(config.buttonTitle);
        if (config.GetBackgroundOverride() is { } background)
            IconUtils.LoadImageAsync(m_SlotImage, background, null);
        if (config.GetMainImageOverride("default") is { } picture)
            IconUtils.ShowWhenLoaded(m_MainImage, picture);
        // An unreadable tint gives white, while an empty one leaves the banner's colour as it is.
        if (config.secondaryTint.Length > 0)
            m_BannerImage.Colour = Colour.TryParse(config.secondaryTint, null, out var tint) ? tint : Colour.White;
        var now = ServerTimeController.Instance.GetServerDateTime();
        var hasBegun = config.startDate <= now;
        if (!hasBegun)
            m_Timer.m_TimerStringKey = "news:begins";
        // The timer runs to the start of a future announcement, then to its end. With a start on
        // day 5 and an end on day 8, it counts to day 5 on day 3, to day 8 on day 6, and is hidden
        // on day 9.
        if (config.endDate < now)
            m_Timer.SceneObject.IsActive = false;
        else
            m_Timer.PopulateEndDateMS(
                DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(hasBegun ? config.endDate : config.startDate));
    }

    public void OnGoButtonPressed()
    {
        // Web links are recognised by their prefix in any letter case. An empty link does nothing.
        if (m_DeepLinkString.StartsWith("http", StringComparison.OrdinalIgnoreCase))
            DeepLinkManager.OpenWebView(m_DeepLinkString);
        else if (m_DeepLinkString.Length > 0)
            DeepLinkManager.HandleUrl(m_DeepLinkString, allowOpenUrlFallback: true);
    }
}
