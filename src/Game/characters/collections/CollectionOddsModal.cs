using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Window above the roll screen with all items of the collection and their odds.</summary>
public sealed class CollectionOddsModal : Component
{
    private const float Margin = 10;

    [Authored] internal SceneObject? m_ModalContainer;
    [Authored] internal Label? m_TitleTextObj;
    [Authored] internal SceneObject? m_TimedContainer;
    [Authored] internal Label? m_TimedText;
    [Authored] internal CanvasTransform? m_ScrollViewContent;

    /// <summary>First line, which is copied for the others.</summary>
    [Authored] internal Label? m_ItemInfoTextObj;

    [Authored] internal SkeletonGraphic? m_AvatarAnim;
    [Authored] internal CollectionPinataScene? m_PinataScene;
    [Authored] internal CollectionPinataCharacterContainer? m_Stage;

    private Label[]? m_ItemInfoTextObjs;
    private Collection m_Collection;
    private AvatarItemAsset[] m_AvatarItemAssets = [];

    public bool IsOpen => m_ModalContainer != null && m_ModalContainer.IsActive;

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
        if (m_TitleTextObj != null)
            m_TitleTextObj.Text = Texts.GetString(collection.locIdName);
    }

    public void UpdateText()
    {
        if (!m_Collection.Valid || m_Collection.items.Length == 0 || m_ItemInfoTextObj == null)
            return;
        var totalWeight = CollectionUtils.GetTotalWeightOfUnownedItems(m_Collection);
        UpdateTextItem(m_ItemInfoTextObj, 0, totalWeight);
        m_ItemInfoTextObjs ??= MakeLines(m_Collection.items.Length - 1);
        foreach (var (i, line) in m_ItemInfoTextObjs.Index())
            UpdateTextItem(line, i + 1, totalWeight);
    }

    /// <param name="totalWeight">Total weight of the items that the player does not own.</param>
    public void UpdateTextItem(Label label, int itemIndex, int totalWeight)
    {
        var entry = m_Collection.items[itemIndex];
        var name = StringUtils.FirstToUpper(entry.item?.GetName(displayQuantity: false));
        label.Text = m_Collection.ownedItemIds.Contains(entry.id)
            ? $"{name}: {Texts.GetString("TownHall:Sets:Owned")}"
            : string.Format(StringUtils.NumberFormat, "{0}: {1:0.00}%", name, 100f * entry.weight / totalWeight);
    }

    /// <summary>
    /// Dresses her in all items of the collection. The figure on the stage is dressed again afterwards.
    /// </summary>
    public void EquipAvatarItems()
    {
        if (m_AvatarAnim != null && m_Collection.Valid && CollectionUtils.IsAvatarCollection(m_Collection))
            StartRoutine(Dress());
    }

    protected override void Started()
    {
        // She is dressed before the window opens.
        if (m_AvatarAnim != null)
            m_AvatarAnim.Initialise(overwrite: false);
        ManualAvatarEquipsComponent.InitializeFor(m_AvatarAnim);
    }

    protected override void Frame()
    {
        SceneNodeView.SetActive(m_TimedContainer, m_Collection is { Valid: true, endDate: not 0 });
        if (m_TimedText == null)
            return;
        var seconds = (m_Collection.endDate - ServerTimeController.Instance.GetServerTimeMS()) / 1000;
        m_TimedText.Text = m_Collection is { Valid: true, endDate: not 0 }
            ? TimeFormatUtils.TextFormatTimeToTwoUnits((int)Math.Clamp(seconds, 0, int.MaxValue))
            : "";
    }

    private void Show(bool isOpen)
    {
        SceneNodeView.SetActive(m_ModalContainer, isOpen);
        if (m_PinataScene != null)
            m_PinataScene.UpdatePinataTouch();
    }

    private Label[] MakeLines(int count)
    {
        var first = m_ItemInfoTextObj!.Transform;
        var (place, height) = (first.LocalPosition, first.Size.Y);
        if (m_ScrollViewContent != null)
            m_ScrollViewContent.SetSize(Axis.Vertical, Math.Max(
                m_ScrollViewContent.Size.Y, Math.Abs(place.Y) + height * (count + 1) + Margin));
        var lines = new Label[count];
        for (var i = 0; i < count; i++)
        {
            lines[i] = m_ItemInfoTextObj.SceneObject.CopyUnder(m_ItemInfoTextObj.SceneObject.Parent!).GetComponent<Label>()!;
            lines[i].Transform.LocalPosition = place - new Vector3(0, height * (i + 1), 0);
        }
        return lines;
    }

    private IEnumerator<Wait> Dress()
    {
        yield return Wait.NextFrame;
        var wardrobe = AvatarEquipManager.Instance;
        wardrobe.SetTarget(m_AvatarAnim!.SceneObject);
        wardrobe.UnEquipAll(true);
        foreach (var item in CollectionUtils.GetAvatarItemsFromCollection(m_Collection))
        {
            var asset = Array.Find(m_AvatarItemAssets, asset => asset.Name == item.GetPrefab()?.name);
            if (asset != null)
                wardrobe.Equip(item.id, asset);
        }
        if (m_Stage != null)
            m_Stage.SetAvatarAsEquipTarget();
        if (m_PinataScene != null)
            m_PinataScene.EquipAvatarItems();
    }
}
