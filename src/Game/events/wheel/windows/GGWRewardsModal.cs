/*
 * Presents one item in either a token or a general layout, with a follow-up button where the item
 * has a screen to go to. Open stores the data before Populate reads it, then posts a block on
 * spinning that is lifted once the scene has been popped. Both buttons close through the same
 * method; the go button merely swaps the action that runs afterwards.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the prize of a spin, or a reward bought with tokens.</summary>
public sealed class GGWRewardsModal : Component
{
    [Authored] internal Label m_Label;
    [Authored] internal SceneObject m_TokenContainer = null!;
    [Authored] internal AsyncImageLAF m_TokenIcon;
    [Authored] internal SceneObject m_OtherContainer = null!;
    [Authored] internal AsyncImageLAF m_OtherIcon;
    [Authored] internal Label m_Quantity = null!;

    /// <summary>Opens the screen where the item can be used.</summary>
    [Authored] internal SceneObject m_GoButton = null!;

    [Authored] internal GGWPurchaseSpinOrPlay m_PurchaseSpinOrPlay = null!;

    /// <summary>
    /// Runs only after a successful pop. GoButtonClicked may replace it, which drops the caller's
    /// callback.
    /// </summary>
    private Action? m_ActionOnClose;
    private GGWReward? m_GGWReward;
    private ItemQuantity m_Reward = null!;

    private static StringManager Texts => StringManager.Instance;

    /// <summary>True when the item can be worn or placed.</summary>
    private bool CanEquip =>
        m_Reward.type is AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem or AwardableItemType.MapItem;

    private bool IsToken => m_Reward.type == AwardableItemType.RewardPool;

    /// <param name="ggwId">Id of the wheel; −1 for a bought reward.</param>
    /// <param name="actionOnClose">Not called when the player goes on to another screen.</param>
    public static void Open(ItemQuantity reward, GGWReward? ggwReward, int ggwId, Action? actionOnClose) =>
        SceneUtils.PushAndFill<GGWRewardsModal>(ScenePaths.kGGWRewardModal, modal =>
        {
            (modal.m_Reward, modal.m_GGWReward, modal.m_ActionOnClose) = (reward, ggwReward, actionOnClose);
            // A null wheel makes the embedded offer hide its buttons.
            modal.Populate(GGWUtils.GetGGWheelOfId(ggwId));
            BlockGGWSpin.Post(true);
        });

    public void GoButtonClicked()
    {
        // The redirect is only stored here, so the next screen opens after this one has gone. An
        // equippable item leads to its own screen, tokens to the tabs for the given reward.
        if (CanEquip)
            m_ActionOnClose = () => GGWUtils.RedirectToOtherUI(m_Reward);
        else if (IsToken)
            m_ActionOnClose = () => GGWUtils.OpenGGWTabs(m_GGWReward);
        OnCloseButtonClicked();
    }

    /// <summary>Ignores a second tap while the window closes, which would unblock the wheel twice.</summary>
    public void OnCloseButtonClicked() => SceneManager.Instance.PopScene(
        SceneObject.Scene,
        onPopSceneSucceeded: _ =>
        {
            // The block is lifted before the action, which may open another screen or spin again.
            BlockGGWSpin.Post(false);
            InvokeUtils.ProtectedInvoke(m_ActionOnClose);
        });

    protected override void Started() => AudioManager.Instance.PlaySound("event:/sfx/gGW/WheelWinStinger");

    private void Populate(GGWheel? wheel)
    {
        m_PurchaseSpinOrPlay.UpdateUI(wheel);
        (m_TokenContainer.IsActive, m_OtherContainer.IsActive) = (IsToken, !IsToken);
        // A duration takes precedence over the count; without one, a quantity of 3 reads x3.
        m_Quantity.Text = m_Reward.GetDurationText() ?? StringUtils.FormatNumbers($"x{m_Reward.quantity}");
        // The parent is hidden along with the label. A single item without a duration needs no
        // badge, but a single item with one keeps it.
        m_Quantity.SceneObject.Parent!.IsActive = m_Reward.quantity != 1 || m_Reward.GetDurationText() is not null;
        m_GoButton.IsActive = CanEquip || IsToken;
        // The second line is the equip hint for things to wear or place. Other items get their
        // effect text there, and with no such text the line break is left out too.
        m_Label.Text =
            Texts.GetString(
                IsToken ? "ggw:ggwrewardsmodal:tokentitledesc" : "ggw:ggwrewardsmodal:rewardtitledesc",
                [StringUtils.FirstToUpper(m_Reward.GetName(displayQuantity: false))])
            + (CanEquip ? "<br>" + Texts.GetString("ggwewwardsview:rewardslot:equipittext")
                : m_Reward.GetEffectOfGift() is { Length: > 0 } effect ? $"<br><size=66%>{effect}</size>" : "");
        // Only the icon of the visible container is loaded. A token's picture comes from its
        // reward type, found through refId.
        if (IsToken)
            m_TokenIcon.SetSpriteAsync(GGWUtils.GetGGWRewardTypeOfId(m_Reward.refId)?.GetIcon());
        else
            m_OtherIcon.SetSpriteAsync(m_Reward.GetLargeIcon());
    }
}
