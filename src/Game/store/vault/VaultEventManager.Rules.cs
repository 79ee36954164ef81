using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Rules for filling a vault, and its fill level.</remarks>
public sealed partial class VaultEventManager
{
    /// <summary>Skins of the jar, from nearly empty to full.</summary>
    public const string FillingLook = "filling", ReadyLook = "ready", FullLook = "full";

    private const string Starter = "starter";

    /// <summary>Returns the player's state, or null.</summary>
    public VaultEventState? GetEventProgress(int eventid) =>
        PlayerDataController.Instance.GetStateForVaultEventInstanceWithId(eventid);

    public ItemQuantity[]? GetCurrentItemQuantityInVault(int vaultId) => GetEventProgress(vaultId)?.m_Inventory;

    public VaultHook? GetVaultEventHook(int vaultId, string hookType) =>
        Array.Find(GetVaultEventWithId(vaultId)?.hooks ?? [], hook => hook.hookType == hookType);

    public bool HasStarterBonus(int vaultId) => GetVaultEventHook(vaultId, Starter) is not null;

    public bool CanCollectStarterBonus(int vaultId) =>
        GetEventProgress(vaultId) is { m_HookAwardedCounts: var counts }
        && GetVaultEventHook(vaultId, Starter) is { } hook
        && (hook.limit <= 0 || counts.Count == 0 || counts.TryGetValue(Starter, out var count) && count < hook.limit);

    /// <param name="star">Star of the current level, from 1. VIP levels have their own amount.</param>
    public int GetRewardAmountForStar(int vaultId, int star)
    {
        var hookId = GetHookIdForStar(star);
        return Array.Find(GetVaultEventWithId(vaultId)?.hooks ?? [], hook => hook.uniqueHookId == hookId)?.quantity ?? 0;
    }

    /// <summary>Name of the star on the server.</summary>
    /// <inheritdoc cref="GetRewardAmountForStar"/>
    public static string GetHookIdForStar(int star) =>
        VIPUtils.IsInVIPLevel() && VIPUtils.GetCurrentLevelId() + 1 is >= 0 and var level ? $"vipLevelPassed{level}"
        : EpisodeLevelUtils.IsInEpisodeLevel() ? $"episodeLevelPassed{star}"
        : $"newStar{star}";

    /// <summary>Amount from which the vault can be bought.</summary>
    public int GetMinTargetForVaultEvent(int vaultId) => FindTarget(vaultId)?.target ?? 0;

    public int GetMaxTargetForVaultEvent(int vaultId) => FindTarget(vaultId)?.max ?? 0;

    public bool IsVaultFull(int vaultid) =>
        GetCurrentItemQuantityInVault(vaultid) is [var first, ..] && first.quantity >= GetMaxTargetForVaultEvent(vaultid);

    public bool CanPurchaseVault(int eventid) =>
        GetVaultEventWithId(eventid) is { } vault
        && GetCurrentItemQuantityInVault(eventid) is { Length: > 0 } inventory
        && vault.targets.All(target =>
            inventory.All(item => item.refId != target.id || item.quantity >= target.target));

    /// <summary>Sets the skin of a jar for its amount.</summary>
    public void ShowFilling(SkeletonGraphic? jar, int vaultId, int quantity)
    {
        if (jar != null && FindTarget(vaultId) is { } target)
        {
            SkeletonUtils.SetSkin(
                jar,
                quantity >= target.max ? FullLook
                : quantity >= target.target ? ReadyLook
                : quantity >= target.target / 2 ? FillingLook
                : "default");
        }
    }

    private VaultTarget? FindTarget(int vaultId) => GetVaultEventWithId(vaultId)?.targets.FirstOrDefault();
}
