/*
 * Finds the banner link in the static configuration at the start, shows its description and opens
 * its address in a web view when pressed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Banner with a link to a video.</summary>
public sealed class YoutubeContentCell : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal Label m_MerchandiseContentDescription = null!;

    private ExternalLink? m_MerchandisingLink;

    public void OnButtonPressed()
    {
        // Fails for a missing link as well as for an empty address. Both are logged and answered
        // with the negative sound, and nothing opens.
        if (m_MerchandisingLink is not { url.Length: > 0 } link)
        {
            DebugUtils.LogError("Tried to open m_MerchandisingLink.url but it's null or empty");
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");
            return;
        }
        VeskaAnalyticsManager.Instance.LogPassthroughEvent(
            "PROG", "EXTERNAL_LINK_CLICK", "", $"{link.id}", "", "", new Dictionary<string, object?> { ["url"] = link.url });
        DeepLinkManager.OpenWebView(link.url);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive");
    }

    protected override void Started()
    {
        m_MerchandisingLink = StaticConfigController.Instance.FindExternalLinkOfType(ExternalLink.ExternalLinkType.Banner);
        // Without a banner link the label keeps its text from the scene, and a press ends in the
        // error branch of OnButtonPressed.
        if (m_MerchandisingLink is not null)
            m_MerchandiseContentDescription.Text =
                StringManager.Instance.GetStringOrEmpty(m_MerchandisingLink.locIdDescription);
    }
}
