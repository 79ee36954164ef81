/*
 * Claims the leftover rewards with one request. A tap hides the speech bubble and sends
 * rewardIndex; a failure brings the bubble back for another try, while success shows the items,
 * reloads the board and hides the modal.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hands out everything left on the tasting board after its end.</summary>
public sealed class BriskoDelightCollectAllRewardScreen : Component
{
    /// <summary>−1 for everything left.</summary>
    public int rewardIndex = -1;

    [Authored] internal AnimatedModal m_BriskoDelightScreenAnimatedModal;
    [Authored] internal AnimatedModal m_CollectRewardSpeechBubble;

    private bool m_IsClaiming;

    public void OnCollectAllRewardButtonPressed()
    {
        // Ignores further taps until the response arrives.
        if (m_IsClaiming)
            return;
        m_IsClaiming = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
        m_CollectRewardSpeechBubble.Hide();
        BriskoDelightManager.Instance.CollectBriskoDelightReward(rewardIndex, (items, succeeded) =>
        {
            m_IsClaiming = false;
            if (!succeeded)
            {
                if (Live.Exists(this))
                    m_CollectRewardSpeechBubble.Show();
                return;
            }
            // Must precede the reload: the window lists rewards still marked ready in the cached
            // state, and collecting with −1 marks none of them.
            BriskoDelightManager.Instance.DisplayBriskoDelightRewardsModel(items ?? []);
            // The response does not contain which rewards were collected.
            BriskoDelightManager.Instance.GetBriskoDelightMilestoneState(null, forceUpdate: true);
            m_BriskoDelightScreenAnimatedModal.Hide();
        });
    }

    protected override void Started() => m_CollectRewardSpeechBubble.Show();
}
