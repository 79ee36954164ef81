/*
 * Fills a reward popup and reports back once the player dismisses it. Populate stores the callback
 * and, if there is a reward, makes the back key act like the button. Pressing either plays a sound
 * and starts the window's exit, which is handed the callback to run.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the reward for watching a video.</summary>
public sealed class AdRewardModal : Component
{
    [Authored] internal WindowMotion m_Window;
    [Authored] internal Label m_Title;
    [Authored] internal Label m_Message;
    [Authored] internal Label m_ButtonText;
    [Authored] internal Label m_RewardNumber;
    [Authored] internal AsyncImageLAF m_RewardIcon;

    private SceneUtils.MessagePopupClosedDelegate? m_MessagePopupClosedDelegate;

    public void Populate(ItemQuantity? reward, SceneUtils.MessagePopupClosedDelegate? messagePopupClosedDelegate)
    {
        m_Title.Localize("AdRewardModal:Title");
        m_Message.Localize("AdRewardModal:Message");
        m_ButtonText.Localize("AdRewardModal:Button");
        m_MessagePopupClosedDelegate = messagePopupClosedDelegate;
        if (reward is null)
            return;
        // The "gacha" icon wins and the default one is the fallback; the error is logged only if
        // both are missing.
        var icon = reward.GetIcon("gacha") ?? reward.GetIcon();
        if (icon is null)
            DebugUtils.LogError(
                $"Reward of type '{reward.type}' with refId '{reward.refId}' has no icon to display! (it should have "
                + "one for here!)");
        else
            m_RewardIcon.SetSpriteAsync(icon);
        m_RewardNumber.Localize("AdRewardModal:Number", [StringUtils.FormatNumber(reward.quantity)]);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnButtonPressed, true);
    }

    public void OnButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        // The field is read when the exit calls back; with a null delegate the window just leaves.
        m_Window.Leave(() => m_MessagePopupClosedDelegate?.Invoke());
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnButtonPressed);
}
