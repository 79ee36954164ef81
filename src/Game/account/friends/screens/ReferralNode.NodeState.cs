/*
 * Holds the objects for one look of a friend's row and fills or switches them. Show writes the
 * friend's data without making anything visible; SetActive decides on visibility and on the
 * shaking of the reward. Parts that a look does not have may be left unset.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class ReferralNode
{
    /// <summary>Objects visible in one state of a row.</summary>
    public sealed class NodeState
    {
        public SceneObject? m_Root;
        public Label[] m_PlayerNameLabels = [];
        public AsyncImageLAF? m_PlayerIcon;
        public RewardDisplay? m_RewardDisplay;

        private ShakeGameObject? Shaker =>
            m_RewardDisplay == null ? null : m_RewardDisplay.SceneObject.GetComponent<ShakeGameObject>();

        public void Show(Referral referral, RewardForClient? reward)
        {
            foreach (var label in m_PlayerNameLabels)
                label.Text = referral.FriendName;
            if (m_PlayerIcon != null)
                m_PlayerIcon.SetSpriteAsync(MementoIcons.Find(referral.MementoId) ?? MementoIcons.None);
            // Without a reward, the display keeps its present content.
            if (m_RewardDisplay != null && reward is not null)
                m_RewardDisplay.Populate(reward, "x", null);
        }

        /// <param name="isShaking">Set when the reward can be collected.</param>
        public void SetActive(bool isActive, bool isShaking)
        {
            GameObjectUtils.LazySetActive(m_Root, isActive);
            var shaker = Shaker;
            if (shaker == null)
                return;
            // Handler and shaking are cleared on each call before they are set again. Repeated
            // calls therefore play the sound once per shake, and a row that is hidden or no longer
            // collectable stops shaking.
            shaker.OnRotationShake -= PlayShake;
            shaker.StopShake();
            if (!isActive || !isShaking)
                return;
            shaker.OnRotationShake += PlayShake;
            shaker.DoShake();
        }

        private static void PlayShake() =>
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_transition_cooldown");
    }
}
