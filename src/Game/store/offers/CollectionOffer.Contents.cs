/*
 * Draws the figures of a collection offer: one skeleton dressed in downloaded avatar items, or
 * character sprites placed in a layout. For avatars, LoadAvatarAssets fills an array in item
 * order, and Dress starts when no download is outstanding. Dress plays the first fidget, after
 * which PlayFidget and ScheduleFidget keep each other going. For characters, ChooseLayout has to
 * run before LoadCharacterIcons, which puts its sprites into the chosen layout.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Nell in the clothes of the collection, or guests in its skins.</remarks>
public sealed partial class CollectionOffer
{
    private const string Idle = "Idle1";

    [Authored] internal SkeletonGraphic m_AvatarAnim;

    /// <summary>Idle animations played now and then.</summary>
    [Authored] internal string[] m_FidgetLabels = [];

    /// <summary>Range of whole seconds between idle animations. If both are 0, one plays once.</summary>
    [Authored] internal int m_MinFidgetTime;
    [Authored] internal int m_MaxFidgetTime;

    /// <summary>One layout per number of guests.</summary>
    [Authored] internal SceneObject[] m_LayoutSlots = [];

    /// <summary>Stands in front of the guests, whose pictures end at the waist.</summary>
    [Authored] internal SceneObject m_Counter;

    private List<AvatarItem> m_AvatarItems = [];

    /// <summary>In item order; null until loaded.</summary>
    private AvatarItemAsset?[] m_AvatarItemAssets = [];

    /// <summary>
    /// Downloads still awaited. Items without a prefab are not counted.
    /// </summary>
    private int m_NumAssetsDownloading;
    /// <summary>
    /// True while a fidget is waiting for its delay, which keeps a second chain of fidgets from
    /// starting beside it.
    /// </summary>
    private bool m_DelayCallbackSet;
    private SceneObject? m_CollectionIconLayout;

    private IEnumerable<CollectionItem> Skins =>
        m_Collection.items.Where(static entry => entry.item?.type == AwardableItemType.CharacterSkin);

    private void LoadAvatarAssets()
    {
        m_AvatarItemAssets = new AvatarItemAsset[m_AvatarItems.Count];
        foreach (var (i, item) in m_AvatarItems.Index())
        {
            if (item.GetPrefab() is not { } prefab)
                continue;
            m_NumAssetsDownloading++;
            DLCController.Instance.AssetLoader.LoadAsync<AvatarItemAsset>(prefab.Path, (_, asset) =>
            {
                if (!Live.Exists(this) || asset == null)
                    return;
                // The index belongs to this item, so the asset lands beside it in whatever order
                // the downloads finish.
                m_AvatarItemAssets[i] = asset;
                m_NumAssetsDownloading--;
                if (m_NumAssetsDownloading == 0)
                    StartRoutine(Dress());
            });
        }
    }

    private IEnumerator<Wait> Dress()
    {
        yield return Wait.NextFrame;
        ManualAvatarEquipsComponent.InitializeFor(m_AvatarAnim);
        // Pairs items and assets by position, leaving out those without an asset.
        AvatarEquipManager.Instance.DressOther(
            m_AvatarAnim.SceneObject,
            from pair in m_AvatarItems.Zip(m_AvatarItemAssets)
            where pair.Second != null
            select (pair.First.id, pair.Second));
        PlayFidget();
    }

    private void PlayFidget()
    {
        if (m_FidgetLabels.Length == 0)
            return;
        var fidget = m_FidgetLabels[RandomUtils.GlobalRNG.Range(0, m_FidgetLabels.Length)];
        SkeletonUtils.Play(m_AvatarAnim, fidget, false, _ =>
        {
            SkeletonUtils.Play(m_AvatarAnim, Idle, true, null);
            ScheduleFidget();
        });
    }

    private void ScheduleFidget()
    {
        if (m_DelayCallbackSet || (m_MinFidgetTime <= 0 && m_MaxFidgetTime <= 0))
            return;
        m_DelayCallbackSet = true;
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            if (!Live.Exists(this))
                return;
            // Cleared before playing, or ScheduleFidget would refuse the next round.
            m_DelayCallbackSet = false;
            // The upper bound is at least one above the lower: 5 and 5 become 5 and 6, so the
            // range is not empty.
            PlayFidget();
        }, RandomUtils.GlobalRNG.Range(m_MinFidgetTime, Math.Max(m_MaxFidgetTime, m_MinFidgetTime + 1)));
    }

    private void ChooseLayout()
    {
        var numSkins = Skins.Count();
        foreach (var layout in m_LayoutSlots)
        {
            // The number of children decides: three skins activate the layout with three places.
            layout.IsActive = layout.Children.Count == numSkins;
            if (layout.IsActive)
                m_CollectionIconLayout = layout;
        }
    }

    private void LoadCharacterIcons()
    {
        foreach (var (i, entry) in Skins.Index())
        {
            var skin = StaticConfigController.Instance.GetCharacterSkinById(entry.item!.refId);
            // The skin's position among the skins selects the child, so both must keep the same
            // order.
            var spot = m_CollectionIconLayout == null ? null : m_CollectionIconLayout.Children[i];
            // The "full" icon is preferred to the large one. A skin with neither leaves its place
            // empty.
            if (spot == null || (skin?.GetIcon("full") ?? skin?.GetLargeIcon()) is not { } icon)
                continue;
            DLCController.Instance.AssetLoader.LoadAsync<Sprite>(icon.Path, (_, sprite) =>
            {
                // A place that already has a picture keeps it, so populating again does not stack
                // a second one.
                if (!Live.Exists(this) || sprite == null || spot.Children.Count > 0)
                    return;
                var image = SceneObject.Create(sprite.Name, spot, new CanvasTransform()).AddComponent<Image>();
                (image.Sprite, image.TakesRays) = (sprite, false);
                // Follows the assignment of the sprite, from which the size is taken.
                image.TakeNativeSize();
                image.Transform.AnchoredPosition = Vector2.Zero;
            });
        }
    }
}
