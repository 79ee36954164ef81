using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window above the roll screen with all items of the collection and their odds.</summary>
public sealed class CollectionOddsModal : Component
{
    [Authored] internal SceneObject m_ModalContainer;
    [Authored] internal Label m_TitleTextObj;
    [Authored] internal SceneObject m_TimedContainer;
    [Authored] internal Label m_TimedText;
    [Authored] internal ChanceList m_Chances = null!;

    /// <summary>Wears the clothes of the collection. For a collection of guests there is a picture instead.</summary>
    [Authored] internal SkeletonGraphic m_AvatarAnim;
    [Authored] internal AsyncImageLAF m_Picture;
    [Authored] internal CollectionPinataScene m_PinataScene;
    [Authored] internal CollectionPinataCharacterContainer m_Stage;

    private Collection m_Collection;
    private AvatarItemAsset[] m_AvatarItemAssets = [];

    public bool IsOpen => m_ModalContainer.IsActive;

    private static StringManager Texts => StringManager.Instance;

    public void OnInfoButton()
    {
        Show(true);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    public void OnInfoCloseButton()
    {
        Show(false);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
    }

    public void SetRewardsAndAssets(Collection collection, AvatarItemAsset[] assets)
    {
        (m_Collection, m_AvatarItemAssets) = (collection, assets);
        m_TitleTextObj.Localize(collection.locIdName);
    }

    /// <summary>Lists all items. The odds are those of the items that the player does not own yet.</summary>
    public void UpdateText()
    {
        if (!m_Collection.Valid || m_Collection.items.Length == 0)
            return;
        var total = Math.Max(CollectionUtils.GetTotalWeightOfUnownedItems(m_Collection), 1);
        m_Chances.Show(m_Collection.items.Select(entry => m_Collection.ownedItemIds.Contains(entry.id)
            ? new Chance(NameOf(entry), entry.item?.GetIcon(), 0, Texts.GetString("Collections:Owned"))
            : new Chance(NameOf(entry), entry.item?.GetIcon(), (float)entry.weight / total)));
        ShowWhoIsInIt();
    }

    /// <summary>
    /// Dresses her in all items of the collection. The figure on the stage is dressed again afterwards.
    /// </summary>
    public void EquipAvatarItems()
    {
        if (m_Collection.Valid && CollectionUtils.IsAvatarCollection(m_Collection))
            StartRoutine(Dress());
    }

    protected override void Started()
    {
        // She is dressed before the window opens.
        m_AvatarAnim.Initialise(overwrite: false);
        ManualAvatarEquipsComponent.InitializeFor(m_AvatarAnim);
    }

    protected override void Frame()
    {
        SceneNodeView.SetActive(m_TimedContainer, m_Collection is { Valid: true, endDate: not 0 });
        var seconds = (m_Collection.endDate - ServerTimeController.Instance.GetServerTimeMS()) / 1000;
        m_TimedText.Text = m_Collection is { Valid: true, endDate: not 0 }
            ? TimeFormatUtils.TextFormatTimeLeft((int)Math.Clamp(seconds, 0, int.MaxValue))
            : "";
    }

    private void Show(bool isOpen)
    {
        SceneNodeView.SetActive(m_ModalContainer, isOpen);
        m_PinataScene.UpdatePinataTouch();
    }

    /// <summary>Clothes of guests are all called like their collection, so they go by the guests' names.</summary>
    private static string NameOf(CollectionItem entry) =>
        entry.item is { type: AwardableItemType.CharacterSkin, refId: var skin }
        && StaticConfigController.Instance.GetCharacterBySkinId(skin) is { } guest
            ? Texts.GetString("Collections:Clothes", [Texts.GetString(guest.LocIdName)])
            : entry.item?.GetName(displayQuantity: false) ?? "";

    private void ShowWhoIsInIt()
    {
        var isForNell = CollectionUtils.IsAvatarCollection(m_Collection);
        SceneNodeView.SetActive(m_AvatarAnim, isForNell);
        SceneNodeView.SetActive(m_Picture, !isForNell);
        if (!isForNell)
            m_Picture.SetSpriteAsync(m_Collection.items[0].item?.GetLargeIcon());
    }

    private IEnumerator<Wait> Dress()
    {
        yield return Wait.NextFrame;
        var wardrobe = AvatarEquipManager.Instance;
        wardrobe.SetTarget(m_AvatarAnim.SceneObject);
        wardrobe.UnEquipAll(true);
        foreach (var item in CollectionUtils.GetAvatarItemsFromCollection(m_Collection))
        {
            var asset = Array.Find(m_AvatarItemAssets, asset => asset.Name == item.GetPrefab()?.name);
            if (asset != null)
                wardrobe.Equip(item.id, asset);
        }
        m_Stage.SetAvatarAsEquipTarget();
        m_PinataScene.EquipAvatarItems();
    }
}
