using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>What a new star puts into the jar.</remarks>
public sealed partial class SingleStar
{
    [Authored] internal SceneObject? m_VaultRewardIcon;
    [Authored] internal Label? m_VaultEventRewardCountText;

    private PackAndSaveOutroPiggy? m_VaultPig;
    private CollectToHUD? m_CollectToHud;
    private bool m_CanCollectVaultRewards;
    private bool m_VaultRewardAnimTriggered;

    public SceneObject? GetVaultIconObject() => m_VaultRewardIcon;

    /// <param name="rewardAmount">That the star promises.</param>
    /// <param name="canCollectVaultRewards">It has really put something into the jar.</param>
    /// <param name="vipAlreadyEarned">The level pays once, and has done so.</param>
    public void ConfigureVaultEventEarnStates(
        int rewardAmount, bool canCollectVaultRewards, bool vipAlreadyEarned, CollectToHUD? collectToHud,
        PackAndSaveOutroPiggy? vaultPig)
    {
        (m_CollectToHud, m_VaultPig) = (collectToHud, vaultPig);
        (m_CanCollectVaultRewards, m_VaultRewardAnimTriggered) = (canCollectVaultRewards, false);
        var isShown = !vipAlreadyEarned && rewardAmount > 0 && StateType != EarnStateType.AlreadyEarned
            && VaultEventManager.Instance.IsAnEventActive() && !LTEventUtils.IsInEventLevel();
        ShowVaultReward(isShown);
        if (m_VaultEventRewardCountText != null)
            m_VaultEventRewardCountText.Text = $"{rewardAmount}";
    }

    /// <param name="onProcessDone">When it has arrived, or at once when nothing flies.</param>
    public void PlayVaultRewardCollectAnim(int starIndex, Action? onProcessDone)
    {
        if (!m_CanCollectVaultRewards || m_VaultRewardAnimTriggered || StateType != EarnStateType.JustEarned
            || VaultEventManager.Instance.GetFirstActiveVaultEvent() is not { } vault)
        {
            InvokeUtils.ProtectedInvoke(onProcessDone);
            return;
        }
        var amount = VaultEventManager.Instance.GetRewardAmountForStar(vault.id, starIndex + 1);
        m_VaultRewardAnimTriggered = m_VaultRewardIcon != null && m_CollectToHud != null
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
