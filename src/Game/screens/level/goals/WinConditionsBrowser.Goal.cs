/*
 * Holds the widgets for one star and fills them when the enclosing browser asks. The browser calls
 * ShowCondition when the conditions change and ShowAchieved when the progress does, then
 * ShowPassiveCurrency or ShowGift for goals not yet reached. It hides the currency and gift
 * parents before that, since the methods here only switch them on. Icons and quantities go through
 * ShowGain, which accepts missing widgets. Listen connects the info button and StopListening
 * releases it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class WinConditionsBrowser
{
    /// <summary>Goal of one star. A scene may leave out any of its parts.</summary>
    public sealed class Goal
    {
        [Authored] internal Button? m_InfoButton;
        [Authored] internal Image? m_AchievedImage;
        [Authored] internal Image? m_NotAchievedImage;
        [Authored] internal Label? m_NotAchievedQuantity;

        /// <summary>Amount required for this star.</summary>
        [Authored] internal Label? m_Target;

        /// <summary>Shows the reward's icon and quantity until the goal is reached.</summary>
        [Authored] internal bool m_GetIconAndQuantityFromReward;

        /// <summary>Shown while the goal is selected.</summary>
        [Authored] internal SceneObject? m_MarkerParent;

        /// <summary>Animator state for levels in which this is the last goal.</summary>
        [Authored] internal string m_AnimationName = "";

        [Authored] internal SceneObject? m_PassiveCurrencyParent;
        [Authored] internal Image? m_PassiveCurrencyImage;
        [Authored] internal Label? m_PassiveCurrencyQuantity;

        /// <summary>What the goal pays in place of a star.</summary>
        [Authored] internal SceneObject? m_GiftParent;

        [Authored] internal Image? m_GiftImage;
        [Authored] internal Label? m_GiftQuantity;

        /// <summary>
        /// Kept so that StopListening can remove the same delegate that Listen added.
        /// </summary>
        private Action? m_OnClick;

        internal void Listen(Action onClick)
        {
            if (m_InfoButton != null)
                m_InfoButton.Clicked.Add(m_OnClick = onClick);
        }

        internal void StopListening()
        {
            if (m_InfoButton != null && m_OnClick is not null)
                m_InfoButton.Clicked.Remove(m_OnClick);
        }

        internal void ShowCondition(Level.WinCondition condition)
        {
            if (m_Target != null)
                m_Target.Text = StringUtils.FormatNumber(WinConditionUtils.GetPreviousHighScoreOrTarget(condition));
            // The reward is delivered to a callback, so the icon and quantity may be filled in
            // after this method has returned.
            if (m_GetIconAndQuantityFromReward)
                RewardManager.Instance.GetRewardAsync(condition.rewardId, reward =>
                {
                    // Needs at least one item. The quantity is that of the first item, while the
                    // icon is the one of the reward as a whole.
                    if (reward is { contents: [var item, ..] })
                        ShowGain(m_NotAchievedImage, reward.GetIcon(), m_NotAchievedQuantity, item.quantity);
                });
        }

        internal void ShowAchieved(bool isAchieved)
        {
            SceneNodeView.SetActive(m_AchievedImage, isAchieved);
            SceneNodeView.SetActive(m_NotAchievedImage, !isAchieved);
            SceneNodeView.SetActive(m_NotAchievedQuantity, !isAchieved);
        }

        internal void ShowPassiveCurrency(Level.WinCondition condition)
        {
            var count = RewardManager.Instance.CountActiveEpisodeCurrencyInReward(condition.rewardId);
            // Returning here leaves the parent hidden, as SetAchievements has switched it off
            // beforehand.
            if (count <= 0 || CurrencyUtils.GetActiveEpisodeCurrency()?.GetIcon() is not { } icon)
                return;
            SceneNodeView.SetActive(m_PassiveCurrencyParent, true);
            ShowGain(m_PassiveCurrencyImage, icon, m_PassiveCurrencyQuantity, count);
            // Replaces the plain gain text, such as "+3" for a count of 3, that ShowGain has just
            // written to the same label, so it must follow that call.
            if (m_PassiveCurrencyQuantity != null)
                m_PassiveCurrencyQuantity.Text = EpisodeUtils.FormatGain(count);
        }

        internal void ShowGift(RewardForClient? reward)
        {
            // Accepts only a reward with exactly one item; with null, no items or several, the
            // gift stays hidden.
            if (reward is not { contents: [var item] })
                return;
            SceneNodeView.SetActive(m_GiftParent, true);
            ShowGain(m_GiftImage, item.GetItemQuantity().GetAssetInfo(), m_GiftQuantity, item.quantity);
        }

        private static void ShowGain(Image? image, AssetInfo? icon, Label? label, int quantity)
        {
            // Label and image are handled independently, so the quantity is written even when
            // there is no icon.
            if (label != null)
                label.Text = StringUtils.FormatNumbers($"+{quantity}");
            if (image != null && icon is not null)
                IconUtils.LoadImageAsync(image, icon, null);
        }
    }
}
