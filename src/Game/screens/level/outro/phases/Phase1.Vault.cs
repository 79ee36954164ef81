/*
 * Ties the stars of the phase to the active vault event. StartPhase calls SetupPackAndSave, which
 * decides whether the jar is visible, while ConfigureVaultReward hands a star its vault amount and
 * the jar. Both read the same progress, the first entry in Outro.VaultsProgress.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Savings jar to which new stars add something.</remarks>
public sealed partial class Phase1
{
    [Authored] internal SceneObject m_PackAndSaveNode;
    [Authored] internal PackAndSaveOutroPiggy m_VaultPig;

    /// <summary>True once the player has started the jar by collecting its first bonus.</summary>
    private static bool CanFillVault =>
        VaultEventManager.Instance.GetFirstActiveVaultEvent() is { } vault
        && !VaultEventManager.Instance.CanCollectStarterBonus(vault.id)
        && !VovadazTreasureManager.Instance.IsInVovadazLevel();

    private static VaultEventProgressUpdate? VaultProgress => Outro.VaultsProgress?.FirstOrDefault();

    private void SetupPackAndSave()
    {
        m_PackAndSaveNode.IsActive =
            CanFillVault && !LTEventUtils.IsInEventLevel() && !CookingUtils.IsInCookingLevel() && VaultProgress is not null;
        // Runs even when the node stays hidden, so the progress passed here can be null.
        m_VaultPig.Configure(VaultProgress);
    }

    private void ConfigureVaultReward(SingleStar star, int index)
    {
        var vaults = VaultEventManager.Instance;
        // Stars count from 1 but index from 0, so index 0 asks for star 1. CanFillVault has just
        // found an event, which justifies the null-forgiving operator.
        var amount = CanFillVault
            ? vaults.GetRewardAmountForStar(vaults.GetFirstActiveVaultEvent()!.id, index + 1)
            : 0;
        // Null without progress or an entry for this star, which then counts as not given below.
        var given = VaultProgress?.m_VaultRewards.GetValueOrDefault(VaultEventManager.GetHookIdForStar(index + 1));
        var wasVipWon = VIPUtils.IsInVIPLevel()
            && PlayerDataController.Instance.GetNumWinConditionsMet(LevelSelectionController.Instance.SelectedLevel) > 0;
        star.ConfigureVaultEventEarnStates(
            amount, given is [{ quantity: > 0 }, ..], wasVipWon, m_CollectToHud, m_VaultPig);
    }
}
