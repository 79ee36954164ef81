/*
 * Loads the items of a set and turns item assets into pictures on the figure's skeleton.
 * TryUnequipAllAndEquipSetById starts the loads and counts them down; the last one triggers
 * EquipSet, which retargets the manager, clears it and equips item by item. Equip leads to
 * BuildAvatar, which calls SetupEquip for each worn asset. The pictures are kept in
 * m_CachedAttachments, which is only valid for the current skeleton.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Loads items and fits them to the skeleton.</remarks>
public sealed partial class AvatarEquipManager
{
    /// <summary>Replaces everything Nell wears by a complete set, once all its items have loaded.</summary>
    public void TryUnequipAllAndEquipSetById(int avatarSetId, SceneObject? avatar)
    {
        if (StaticConfigController.Instance.GetAvatarSet(avatarSetId) is not { } set)
        {
            DebugUtils.LogError("Avatar Set is null", maxRepetitions: 1);
            return;
        }
        if (avatar == null)
        {
            DebugUtils.LogError("PimsyAvatar is null", maxRepetitions: 1, unrepeatedDetails: set.ToString());
            return;
        }
        // Holds the full count before any load starts, so a callback that runs at once cannot
        // reach zero while items remain.
        var numLoading = set.avatarItems.Count;
        // With no items the loop never counts down, so an empty set must be equipped here.
        if (numLoading == 0)
            EquipSet(set, avatar);
        foreach (var item in set.avatarItems)
        {
            if (item.GetPrefab() is not { } prefab)
            {
                // An item without a prefab still has to count, or the total would never reach zero
                // and nothing would be equipped.
                CountDown();
                continue;
            }
            DLCController.Instance.AssetLoader.LoadAsync<AvatarItemAsset>(prefab.Path, (_, _) => CountDown());
        }

        void CountDown()
        {
            numLoading--;
            // The figure may have been destroyed while the items were loading.
            if (numLoading == 0 && Live.Exists(avatar))
                EquipSet(set, avatar);
        }
    }

    private static void OpenBundle(AvatarItem item)
    {
        var queue = DLCController.Instance.BundleQueue;
        // Queues only a bundle that is downloaded but neither open nor already waiting, so
        // repeated calls add no duplicates.
        if (item.GetPrefab()?.bundle is { } bundle
            && queue.IsDownloaded(bundle) && !queue.IsOpened(bundle) && !queue.IsBundleQueuedForOpen(bundle))
            queue.QueueForOpen(bundle, BundleQueue.kLoadPriorityNormal, null);
    }

    private void EquipSet(AvatarSet set, SceneObject avatar)
    {
        // The target comes first, because UnEquipAll rebuilds whichever figure is the target.
        SetTarget(avatar);
        UnEquipAll(true);
        ForceRefresh();
        foreach (var item in set.avatarItems)
        {
            var asset = AvatarDataUtils.GetAvatarItemAsset(item);
            // A missing asset is logged and skipped; the rest of the set still goes on.
            if (asset == null)
                DebugUtils.LogError("AvatarItemAsset is null in UpdatePimsyOutfit", maxRepetitions: 1);
            else
                Equip(item.id, asset);
        }
        // Baking comes last, since equipping an item rebuilds the skin.
        Optimize();
    }

    /// <summary>Skips pieces without a sprite or template.</summary>
    private AvatarRigItem SetupEquip(AvatarItemAsset item)
    {
        var rig = new AvatarRigItem { templateSkin = item.templateSkin, equipType = item.avatarEquipType };
        // BuildAvatar has already returned if there is no target. Without a skeleton the rig has
        // no pieces.
        if (m_Target!.Skeleton is not { } skeleton)
            return rig;
        foreach (var piece in item.assetPieces)
        {
            if (GenerateAttachmentFromItemPieceAsset(skeleton.Data, item, piece) is { } attachment)
                rig.pieces.Add(new(attachment.Slot, piece.templateAttachmentName, attachment));
        }
        return rig;
    }

    private SkeletonPicture? GenerateAttachmentFromItemPieceAsset(
        SkeletonData skeleton, AvatarItemAsset item, AvatarItemAsset.AvatarItemPieceAsset piece)
    {
        // The key is the piece alone, so the cache must be cleared whenever the target changes, as
        // SetTarget does. Failures are not stored and are tried again.
        if (m_CachedAttachments.TryGetValue(piece, out var known))
            return known;
        var slot = skeleton.FindSlot(piece.slotType.ToString());
        if (piece.sprite == null
            || skeleton.FindSkin(item.templateSkin)?.Find(slot, piece.templateAttachmentName) is not { } template)
            return null;
        // A sprite of the same name in the finer skin takes precedence over the piece's own.
        var finer = skeleton.FindSkin(AvatarEquipsComponent.FinerSkin)?.Find(slot, piece.sprite.Name)?.Sprite;
        return m_CachedAttachments[piece] = template.With(finer == null ? piece.sprite : finer);
    }
}
