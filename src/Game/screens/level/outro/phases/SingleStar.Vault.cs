using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Contribution of a new star to the savings jar.</remarks>
public sealed partial class SingleStar
{
    [Authored] internal SceneObject m_VaultRewardIcon;
    [Authored] internal Label m_VaultEventRewardCountText;

    private PackAndSaveOutroPiggy? m_VaultPig;
    private CollectToHUD? m_CollectToHud;
    private bool m_CanCollectVaultRewards;
    private bool m_VaultRewardAnimTriggered;

    public SceneObject GetVaultIconObject() => m_VaultRewardIcon;

    /// <param name="rewardAmount">Amount that the star offers.</param>
    /// <param name="canCollectVaultRewards">Whether the star has actually added something to the jar.</param>
    /// <param name="vipAlreadyEarned">Whether the level, which pays only once, has already paid.</param>
    public void ConfigureVaultEventEarnStates(
        int rewardAmount, bool canCollectVaultRewards, bool vipAlreadyEarned, CollectToHUD? collectToHud,
        PackAndSaveOutroPiggy? vaultPig)
    {
        (m_CollectToHud, m_VaultPig) = (collectToHud, vaultPig);
        (m_CanCollectVaultRewards, m_VaultRewardAnimTriggered) = (canCollectVaultRewards, false);
        var isShown = !vipAlreadyEarned && rewardAmount > 0 && StateType != EarnStateType.AlreadyEarned
            && VaultEventManager.Instance.IsAnEventActive() && !LTEventUtils.IsInEventLevel();
        ShowVaultReward(isShown);
        m_VaultEventRewardCountText.Text = StringUtils.FormatNumber(rewardAmount);
    }

    /// <param name="onProcessDone">Called when the reward has arrived, or at once when there is nothing to fly.</param>
    public void PlayVaultRewardCollectAnim(int starIndex, Action? onProcessDone)
    {
        if (!m_CanCollectVaultRewards || m_VaultRewardAnimTriggered || StateType != EarnStateType.JustEarned
            || VaultEventManager.Instance.GetFirstActiveVaultEvent() is not { } vault)
        {
            InvokeUtils.ProtectedInvoke(onProcessDone);
            return;
        }
        var amount = VaultEventManager.Instance.GetRewardAmountForStar(vault.id, starIndex + 1);
        m_VaultRewardAnimTriggered = m_CollectToHud != null
            && m_CollectToHud.SpawnEarnedItem(
                m_VaultRewardIcon.Transform, FlyToTargetType.VaultGems, amount, null, (_, _) =>
                {
                    if (m_VaultPig != null)
                        m_VaultPig.PlayCollectAnim(starIndex);
                    AudioManager.Instance.PlaySound("event:/sfx/general_ui/gem_hit_hud");
                    InvokeUtils.ProtectedInvoke(onProcessDone);
                }) > 0;
        if (!m_VaultRewardAnimTriggered)
            InvokeUtils.ProtectedInvoke(onProcessDone);
        ShowVaultReward(false);
    }

    private void ShowVaultReward(bool isShown)
    {
        GameObjectUtils.LazySetActive(m_VaultRewardIcon, isShown);
        GameObjectUtils.LazySetActive(m_VaultEventRewardCountText, isShown);
    }
}
