/*
 * Shows an offerwall button if the constants enable it, which is decided once, in Started; a press
 * opens the wall for the episode placement.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button for partner offers that pay the currency of the running episode.</summary>
public sealed class EpisodeCurencyOfferwall : Component
{
    [Authored] internal AsyncImageLAF icon;

    public void OnOfferwallButtonPressed() =>
        VeskaAdsManager.Instance.ShowOfferwall(VeskaAdsManager.EpOfferwallPlacement);

    protected override void Started()
    {
        SceneObject.IsActive = StaticConfigController.Instance.GetConstants() is { episodeOfferwallEnabled: true };
        // Without an active episode currency or an icon for it, the button stays visible and keeps
        // its authored picture.
        if (SceneObject.IsActive && CurrencyUtils.GetActiveEpisodeCurrency()?.GetIcon("default") is { } asset)
            icon.SetSpriteAsync(asset);
    }
}
