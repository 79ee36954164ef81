/*
 * Picks the map asset for a guest from the guest's id, the stored skin and any status rule, and
 * loads it. GetRequired settles the skin and idle animation for both LoadSpinePrefab and
 * ReloadSkinIfNeeded, so the two agree. The first records the asset it requests in
 * m_LoadedAssetInfo, and the second compares against that record to decide whether a reload is
 * needed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Guest in town, in the outfit chosen by the player.</summary>
public sealed class SpineSkinnedMapCharacter : SpineMapCharacter
{
    /// <summary>Id of the guest.</summary>
    [Authored] internal int serverCharacterId;

    /// <summary>Fixed outfit; 0 for the one chosen by the player.</summary>
    [Authored] internal int serverCharacterSkinOverride;

    /// <summary>
    /// Set when a load is requested, not when it ends, and left as it was if no asset is found.
    /// </summary>
    private AssetInfo? m_LoadedAssetInfo;

    public int ServerCharacterId => serverCharacterId;

    public int ServerCharacterSkinOverride => serverCharacterSkinOverride;

    public SpineStatusOverrideRule? GetStatusOveride()
    {
        var status = GetComponent<SpineStatusOverride>();
        return status == null ? null : status.GetOverrideStatus();
    }

    /// <param name="skinId">0 for the outfit chosen by the player. Negative values change nothing.</param>
    public void UpdateSkin(int skinId)
    {
        if (skinId < 0)
            return;
        serverCharacterSkinOverride = skinId;
        ReloadSkinIfNeeded();
    }

    public void ReloadSkinIfNeeded()
    {
        var (skinId, animation) = GetRequired();
        var asset = CharacterDataUtils.GetMapAssetForCharacter(serverCharacterId, skinId);
        // Compares paths, so two skins that share an asset cause no reload. Then only the idle
        // animation is replaced, and an empty one leaves the current one in place.
        if (asset?.Path != m_LoadedAssetInfo?.Path)
            ReloadSpineCharacter();
        else if (animation.Length > 0)
            animIdle = animation;
    }

    protected override void LoadSpinePrefab(Action<SceneObject?> onComplete) =>
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            // Leaves without calling onComplete, whereas a missing asset below reports null.
            if (this == null || StaticConfigController.InstanceOrNull?.Config is null)
                return;
            var (skinId, animation) = GetRequired();
            if (animation.Length > 0)
                animIdle = animation;
            if (CharacterDataUtils.GetMapAssetForCharacter(serverCharacterId, skinId) is not { } asset)
            {
                ReportMissing(skinId);
                onComplete(null);
                return;
            }
            m_LoadedAssetInfo = asset;
            DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
                asset.Path, (_, template) => onComplete(template));
        });

    private (int SkinId, string Animation) GetRequired()
    {
        // A rule's skin wins from 0 up: with serverCharacterSkinOverride 5, a rule skin of 0 gives
        // 0, while -1 or no rule gives 5.
        var rule = GetStatusOveride();
        return (rule is { skinId: >= 0 and var skin } ? skin : serverCharacterSkinOverride, rule?.defaultAnimation ?? "");
    }

    private void ReportMissing(int requiredSkinId)
    {
        var (id, data) = (serverCharacterId, CharacterDataUtils.GetCharacterData(serverCharacterId));
        var config = StaticConfigController.Instance.GetCharacterById(id);
        var scale = CharacterDataUtils.GetCurrentAssetForCharacter(id, requiredSkinId, "default");
        // For the log only: -1 without character data, otherwise a nonzero OwnedSkinOverrideId
        // before CurrentSkinId.
        var skin = data is null ? -1 : data.OwnedSkinOverrideId != 0 ? data.OwnedSkinOverrideId : data.CurrentSkinId;
        DebugUtils.LogError(
            $"AssetInfo not found for character id[{id}] skin override[{requiredSkinId}] bigScale[{Tell(scale)}] "
            + $"cData[{Tell(data)}] cConfig[{Tell(config)}] skinId[{skin}]",
            maxRepetitions: 1);

        static string Tell(object? found) => found is null ? "null" : "notnull";
    }
}
