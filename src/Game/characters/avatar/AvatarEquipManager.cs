using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Knows what Nell wears, and dresses one of her figures at a time. She can try on items that the player does not own;
/// the server is only told about owned ones.
/// </summary>
public sealed partial class AvatarEquipManager : ASingleton<AvatarEquipManager>
{
    private const int NoOutfit = -1;

    /// <summary>In the order in which they were put on.</summary>
    private readonly OrderedDictionary<int, AvatarItemAsset> m_EquippedAccessories = [];

    /// <summary>
    /// Her own, in the order in which they were put on. Some may be covered by what she tries on, or by a later one.
    /// </summary>
    private readonly OrderedDictionary<int, AvatarItemAsset> m_LastEquippedAccessoriesOwned = [];

    /// <summary>Pictures of the item pieces on the current skeleton.</summary>
    private readonly Dictionary<AvatarItemAsset.AvatarItemPieceAsset, SkeletonPicture> m_CachedAttachments = [];

    private (int Id, AvatarItemAsset? Asset) m_EquippedOutfit = (NoOutfit, null);
    private (int Id, AvatarItemAsset? Asset) m_LastEquippedOutfitOwned = (NoOutfit, null);

    /// <summary>What the last whole set replaced.</summary>
    private (int Id, AvatarItemAsset Asset)[] m_OwnedBeforeSet = [];

    private AvatarEquipsComponent? m_Target;

    /// <summary>Sets the figure that later calls dress. Clears the accessories but keeps the outfit.</summary>
    public void SetTarget(SceneObject? avatarObject)
    {
        m_CachedAttachments.Clear();
        m_EquippedAccessories.Clear();
        m_Target = avatarObject == null ? null : avatarObject.GetComponent<AvatarEquipsComponent>();
    }

    /// <summary>Puts on everything in the player data, or nothing.</summary>
    /// <param name="callback">
    /// Called with false while an item's bundle is not open yet. A later call may succeed.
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
            Equip(id, asset);
        return true;
    }

    /// <summary>Dresses a figure in the player's saved outfit, without changing the target of later calls.</summary>
    public void DressOther(SceneObject avatarObject) => DressOther(avatarObject, () =>
    {
        TryEquipSavedOutfit();
        Optimize();
    });

    /// <summary>Dresses a figure in these items only, without changing the target of later calls.</summary>
    public void DressOther(SceneObject avatarObject, IEnumerable<(int Id, AvatarItemAsset Asset)> items) =>
        DressOther(avatarObject, () =>
        {
            UnEquipAll(true);
            foreach (var (id, asset) in items)
                Equip(id, asset);
        });

    /// <summary>Bakes the current clothes into one texture for faster drawing.</summary>
    public void Optimize()
    {
        if (m_Target == null)
            return;
        if (m_EquippedOutfit.Asset != null || m_EquippedAccessories.Count > 0)
            m_Target.OptimizeSkin();
        else
            m_Target.Refresh();
    }

    public void ForceRefresh()
    {
        if (m_Target != null)
            m_Target.Refresh();
    }

    /// <summary>Rebuilds the skin of the figure.</summary>
    public void BuildAvatar()
    {
        if (m_Target == null)
            return;
        var outfit = m_EquippedOutfit.Asset;
        m_Target.EquipSkin(
            outfit == null ? AvatarEquipsComponent.NormalSkin : outfit.templateSkin, resetEquipsSkin: true);
        if (outfit != null)
            m_Target.Equip(SetupEquip(outfit));
        foreach (var accessory in m_EquippedAccessories.Values)
        {
            m_Target.EquipSkin(accessory.templateSkin, resetEquipsSkin: false);
            m_Target.Equip(SetupEquip(accessory));
        }
        m_Target.Refresh();
    }

    /// <summary>Puts on an outfit or an accessory.</summary>
    public void Equip(int itemId, AvatarItemAsset item)
    {
        EquipOutfit(itemId, item);
        EquipAccessory(itemId, item);
    }

    /// <summary>Ignores accessories.</summary>
    public void EquipOutfit(int itemId, AvatarItemAsset item)
    {
        if (item.avatarEquipType != AvatarEquipType.kOutfit)
            return;
        m_EquippedOutfit = (itemId, item);
        if (AvatarDataUtils.IsAvatarItemOwned(itemId))
            m_LastEquippedOutfitOwned = m_EquippedOutfit;
        BuildAvatar();
    }

    /// <summary>Takes off incompatible accessories. Ignores outfits.</summary>
    public void EquipAccessory(int itemId, AvatarItemAsset item)
    {
        if (item.avatarEquipType == AvatarEquipType.kOutfit || m_EquippedAccessories.ContainsKey(itemId))
            return;
        foreach (var (id, _) in m_EquippedAccessories.Where(worn => item.Displaces(worn.Value)).ToArray())
            m_EquippedAccessories.Remove(id);
        m_EquippedAccessories.Add(itemId, item);
        if (AvatarDataUtils.IsAvatarItemOwned(itemId))
        {
            foreach (var (id, _) in m_LastEquippedAccessoriesOwned
                .Where(own => own.Value.avatarEquipType == item.avatarEquipType).ToArray())
                m_LastEquippedAccessoriesOwned.Remove(id);
            m_LastEquippedAccessoriesOwned.Add(itemId, item);
        }
        BuildAvatar();
    }

    /// <summary>
    /// Puts her own clothes back on where nothing covers them any more. Without an outfit she wears her first one.
    /// </summary>
    public void PutBackOwned()
    {
        if (m_LastEquippedOutfitOwned.Id < 0 && AvatarDataUtils.GetFirstOutfit() is { } first
            && AvatarDataUtils.GetAvatarItemAsset(first) is var asset && asset != null)
            m_LastEquippedOutfitOwned = (first.id, asset);
        if (m_EquippedOutfit.Id < 0)
            m_EquippedOutfit = m_LastEquippedOutfitOwned;
        foreach (var (id, item) in m_LastEquippedAccessoriesOwned.Reverse())
        {
            if (!m_EquippedAccessories.ContainsKey(id) && !m_EquippedAccessories.Values.Any(item.Displaces))
                m_EquippedAccessories.Add(id, item);
        }
        BuildAvatar();
    }

    /// <summary>Makes what she wears her own if the player owns it meanwhile.</summary>
    public void KeepWornOwned()
    {
        if (AvatarDataUtils.IsAvatarItemOwned(m_EquippedOutfit.Id))
            m_LastEquippedOutfitOwned = m_EquippedOutfit;
        foreach (var (id, item) in m_EquippedAccessories.Where(static worn => AvatarDataUtils.IsAvatarItemOwned(worn.Key)))
            m_LastEquippedAccessoriesOwned.TryAdd(id, item);
    }

    /// <summary>Takes off an outfit or an accessory.</summary>
    public void UnEquip(int itemId, AvatarItemAsset item)
    {
        if (item.avatarEquipType == AvatarEquipType.kOutfit)
            UnEquipOutfit(itemId);
        else
            UnEquipAccessory(itemId);
    }

    /// <summary>Takes off the current outfit, whatever the id.</summary>
    public void UnEquipOutfit(int itemId)
    {
        m_EquippedOutfit = (NoOutfit, null);
        if (itemId == m_LastEquippedOutfitOwned.Id)
            m_LastEquippedOutfitOwned = (NoOutfit, null);
        BuildAvatar();
    }

    public void UnEquipAccessory(int itemId)
    {
        m_EquippedAccessories.Remove(itemId);
        m_LastEquippedAccessoriesOwned.Remove(itemId);
        BuildAvatar();
    }

    /// <summary>Puts on a whole set. What goes with it stays on.</summary>
    public void ChangeInto(IEnumerable<(int Id, AvatarItemAsset Asset)> set)
    {
        var before = m_LastEquippedAccessoriesOwned.Select(static own => (Id: own.Key, Asset: own.Value)).ToList();
        if (m_EquippedOutfit.Id >= 0 && m_LastEquippedOutfitOwned.Id >= 0)
            before.Insert(0, (m_LastEquippedOutfitOwned.Id, m_LastEquippedOutfitOwned.Asset!));
        var ids = new HashSet<int>();
        foreach (var (itemId, item) in set)
        {
            ids.Add(itemId);
            Equip(itemId, item);
        }
        // What she already wore of the set stays on afterwards, too.
        m_OwnedBeforeSet = [.. before.Where(own => ids.Contains(own.Id) || !IsOn(own.Id))];

        bool IsOn(int id) => id == m_LastEquippedOutfitOwned.Id || m_LastEquippedAccessoriesOwned.ContainsKey(id);
    }

    /// <summary>
    /// Takes a whole set off, and puts on what it replaced, or her first outfit. Everything else stays on.
    /// </summary>
    public void ChangeBack(IEnumerable<int> set)
    {
        foreach (var id in set)
        {
            if (m_EquippedOutfit.Id == id)
                m_EquippedOutfit = (NoOutfit, null);
            if (m_LastEquippedOutfitOwned.Id == id)
                m_LastEquippedOutfitOwned = (NoOutfit, null);
            m_EquippedAccessories.Remove(id);
            m_LastEquippedAccessoriesOwned.Remove(id);
        }
        foreach (var (id, item) in m_OwnedBeforeSet)
        {
            if (item.avatarEquipType != AvatarEquipType.kOutfit)
            {
                if (!m_LastEquippedAccessoriesOwned.Values.Any(own => own.avatarEquipType == item.avatarEquipType))
                    m_LastEquippedAccessoriesOwned.Add(id, item);
            }
            else if (m_LastEquippedOutfitOwned.Id < 0)
                m_LastEquippedOutfitOwned = (id, item);
        }
        m_OwnedBeforeSet = [];
        PutBackOwned();
    }

    /// <summary>Does not forget the last owned outfit.</summary>
    public void UnEquipAll(bool buildAvatar)
    {
        m_EquippedOutfit = (NoOutfit, null);
        m_EquippedAccessories.Clear();
        m_LastEquippedAccessoriesOwned.Clear();
        m_CachedAttachments.Clear();
        if (buildAvatar)
            BuildAvatar();
    }

    /// <summary>
    /// Clears the last owned outfit too, because other screens may have dressed her in something else.
    /// </summary>
    public void Forget()
    {
        UnEquipAll(false);
        m_LastEquippedOutfitOwned = (NoOutfit, null);
    }

    public bool IsAvatarItemEquipped(int avatarItemAssetId) =>
        m_EquippedOutfit.Id == avatarItemAssetId || m_EquippedAccessories.ContainsKey(avatarItemAssetId);

    /// <summary>Returns the outfit first.</summary>
    public List<int> GetEquippedAvatarIds() => m_EquippedOutfit.Id >= 0
        ? [m_EquippedOutfit.Id, .. m_EquippedAccessories.Keys]
        : [.. m_EquippedAccessories.Keys];

    /// <summary>
    /// Returns her own clothes, also those that are covered now, without what she only tries on.
    /// </summary>
    public List<int> GetOwnedAvatarIds() => m_EquippedOutfit.Id >= 0 && m_LastEquippedOutfitOwned.Id >= 0
        ? [m_LastEquippedOutfitOwned.Id, .. m_LastEquippedAccessoriesOwned.Keys]
        : [.. m_LastEquippedAccessoriesOwned.Keys];

    /// <summary>Returns assets in the same order as the ids.</summary>
    public List<AvatarItemAsset> GetEquippedAvatarAssets() => m_EquippedOutfit.Asset != null
        ? [m_EquippedOutfit.Asset, .. m_EquippedAccessories.Values]
        : [.. m_EquippedAccessories.Values];

    /// <summary>
    /// Sends the owned items that she wears. Replaces an outfit that the player does not own by the last owned one.
    /// </summary>
    public void NotifyServerWithTargetUpdates()
    {
        if (m_EquippedOutfit.Id < 0)
            m_LastEquippedOutfitOwned = (NoOutfit, null);
        m_EquippedOutfit = m_LastEquippedOutfitOwned;
        m_EquippedAccessories.Clear();
        PutBackOwned();
        AvatarHttpController.Instance.IssueAvatarUpdateRequest(
            GetEquippedAvatarIds().Where(AvatarDataUtils.IsAvatarItemOwned), OnAvatarUpdateRequestFinished);
    }

    /// <summary>Sends her own clothes, also those that are covered now. What she tries on stays on.</summary>
    public void SaveOwned() => DressOther(null, NotifyServerWithTargetUpdates);

    /// <summary>Does nothing, because Nell already wears the items.</summary>
    public void OnAvatarUpdateRequestFinished(bool succeeded, AvatarStateResponse? response) { }

    /// <summary>Lets the calls in the action dress another figure, without changing the target of later calls.</summary>
    public void DressOther(SceneObject? avatarObject, Action dress)
    {
        var (target, outfit, ownOutfit) = (m_Target, m_EquippedOutfit, m_LastEquippedOutfitOwned);
        var (accessories, ownAccessories) = (m_EquippedAccessories.ToArray(), m_LastEquippedAccessoriesOwned.ToArray());
        SetTarget(avatarObject);
        dress();

        m_CachedAttachments.Clear();
        (m_Target, m_EquippedOutfit, m_LastEquippedOutfitOwned) = (target, outfit, ownOutfit);
        Restore(m_EquippedAccessories, accessories);
        Restore(m_LastEquippedAccessoriesOwned, ownAccessories);

        static void Restore(
            OrderedDictionary<int, AvatarItemAsset> items, KeyValuePair<int, AvatarItemAsset>[] before)
        {
            items.Clear();
            foreach (var (id, item) in before)
                items.Add(id, item);
        }
    }
}
