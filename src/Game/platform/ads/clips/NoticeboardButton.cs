/*
 * Opens the offerwall for one fixed placement when pressed, and sets the button's visibility from
 * the AdQuests unlock state, which it reads only when the component is created.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the noticeboard. Hidden until the feature is unlocked.</summary>
public sealed class NoticeboardButton : Component
{
    public void OnPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        VeskaAdsManager.Instance.ShowOfferwall(VeskaAdsManager.HcOfferwallPlacement);
    }

    protected override void Created() =>
        SceneObject.IsActive = FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.AdQuests);
}
