using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Knows what the heroine wears, and dresses one of her figures at a time.</summary>
public sealed class AvatarEquipManager : ASingleton<AvatarEquipManager>
{
    private readonly OrderedDictionary<int, AvatarItemAsset> m_EquippedAccessories = [];
    private (int Id, AvatarItemAsset Asset)? m_EquippedOutfit;
    private AvatarEquipsComponent? m_Target;

    /// <summary>Whom later operations dress. Accessories are forgotten, the outfit is not.</summary>
    public void SetTarget(SceneObject? avatarObject)
    {
        m_EquippedAccessories.Clear();
        m_Target = avatarObject == null ? null : avatarObject.GetComponent<AvatarEquipsComponent>();
    }

    /// <summary>All that the player's record names, or nothing.</summary>
    /// <param name="callback">
    /// Hears false when an item's bundle is not open yet: then a later call can do better.
    /// </param>
    public bool TryEquipSavedOutfit(Action<bool>? callback = null)
    {
        if (m_Target == null || PlayerDataController.Instance.Player?.AvatarState?.itemIds is not [_, ..] ids)
            return false;
        var items = new List<(int Id, AvatarItemAsset Asset)>();
        foreach (var id in ids)
        {
            if (StaticConfigController.Instance.GetAvatarItemById(id) is not { } item)
                return false;
            var asset = AvatarDataUtils.GetAvatarItemAsset(item);
            if (asset == null)
            {
                OpenBundle(item);
                InvokeUtils.ProtectedInvoke(callback, false);
                return false;
            }
            items.Add((id, asset));
        }

        foreach (var (id, asset) in items)
        {
            if (asset.avatarEquipType == AvatarEquipType.kOutfit)
                EquipOutfit(id, asset);
            else
                EquipAccessory(id, asset);
        }
        return true;
    }

    /// <summary>Finishes what was put on. Its pictures lie in atlases already, so there is nothing to pack.</summary>
    public void Optimize()
    {
        if (m_Target != null)
            m_Target.Refresh();
    }

    /// <summary>The outfit first.</summary>
    public List<int> GetEquippedAvatarIds() =>
        m_EquippedOutfit is { } outfit ? [outfit.Id, .. m_EquippedAccessories.Keys] : [.. m_EquippedAccessories.Keys];

    private static void OpenBundle(AvatarItem item)
    {
        var queue = DLCController.Instance.BundleQueue;
        if (item.GetPrefab()?.bundle is { } bundle
            && queue.IsDownloaded(bundle) && !queue.IsOpened(bundle) && !queue.IsBundleQueuedForOpen(bundle))
            queue.QueueForOpen(bundle, BundleQueue.kLoadPriorityNormal, null);
    }

    private void EquipOutfit(int itemId, AvatarItemAsset item)
    {
        m_EquippedOutfit = (itemId, item);
        BuildAvatar();
    }

    private void EquipAccessory(int itemId, AvatarItemAsset item)
    {
        foreach (var (id, _) in m_EquippedAccessories.Where(worn => item.Displaces(worn.Value)).ToArray())
            m_EquippedAccessories.Remove(id);
        m_EquippedAccessories.Add(itemId, item);
        BuildAvatar();
    }

    private void BuildAvatar()
    {
        var target = m_Target!;
        target.EquipSkin(
            m_EquippedOutfit?.Asset.templateSkin ?? AvatarEquipsComponent.NormalSkin, resetEquipsSkin: true);
        if (m_EquippedOutfit is { } outfit)
            target.Equip(outfit.Asset);
        foreach (var accessory in m_EquippedAccessories.Values)
        {
            target.EquipSkin(accessory.templateSkin, resetEquipsSkin: false);
            target.Equip(accessory);
        }
        target.Refresh();
    }
}
