/*
 * Controls the wardrobe button's visibility, face and badge. Created hides the button while the
 * feature is locked and otherwise draws its first state. While enabled, the component listens for
 * purchases and badge updates, which all end in UpdateNotificationBadge, where the state is worked
 * out afresh from free rolls, set rewards and a stored preference.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Wardrobe button in town. It turns gold for a free roll.</summary>
public sealed class AvatarMapButtonEnabler : Component
{
    [Authored] internal Button m_MapButton;
    [Authored] internal SceneObject m_NotificationBadge;
    [Authored] internal Label m_NotificationLabel;
    [Authored] internal InfiniteModeImageSwapper m_InfiniteModeImageSwapper;
    [Authored] internal Sprite m_GoldButtonSprite;
    [Authored] internal Image m_FreeCollectionsImage;

    /// <summary>Image that shows the button's state.</summary>
    [Authored] internal Image m_Face;

    private Sprite? m_UsualSprite;

    public void UpdateNotificationBadge()
    {
        var hasRolls = CollectionUtils.HasFreeAvatarRolls;
        ShowFace(isGold: hasRolls);
        // Any one of three reasons is enough: a free roll, a set reward, or the mark that a
        // purchase leaves in the preferences.
        m_NotificationBadge.IsActive = hasRolls || AvatarDataUtils.HasSetReward()
            || Runtime.Preferences.GetInteger(PlayerDataController.AvatarNotificationKey) == 1;
        // Image and label exclude each other, so a free roll replaces the label even if another
        // reason applies too.
        SceneNodeView.SetActive(m_FreeCollectionsImage, hasRolls);
        SceneNodeView.SetActive(m_NotificationLabel, !hasRolls);
    }

    protected override void Created()
    {
        var isOpen = FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.AvatarStore);
        m_MapButton.SceneObject.IsActive = isOpen;
        if (isOpen)
            UpdateNotificationBadge();
    }

    protected override void Enabled()
    {
        GameEventManager.AddObserver<PurchaseAvatarItemCompleteEvent>(OnItemPurchased);
        GameEventManager.AddObserver<AvatarMapButtonBadgeUpdateEvent>(OnUpdateBadge);
        GameEventManager.AddObserver<CollectionsHUDUpdate>(OnUpdateBadge);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<PurchaseAvatarItemCompleteEvent>(OnItemPurchased);
        GameEventManager.RemoveObserver<AvatarMapButtonBadgeUpdateEvent>(OnUpdateBadge);
        GameEventManager.RemoveObserver<CollectionsHUDUpdate>(OnUpdateBadge);
    }

    private void OnItemPurchased(GameEvent purchased)
    {
        // Has to be stored before the update, which reads it back to decide on the badge.
        Runtime.Preferences.SetInteger(PlayerDataController.AvatarNotificationKey, 1);
        UpdateNotificationBadge();
    }

    private void OnUpdateBadge(GameEvent update) => UpdateNotificationBadge();

    private void ShowFace(bool isGold)
    {
        if (m_UsualSprite == null)
            m_UsualSprite = m_Face.Sprite;
        // Gold takes precedence over the swapper, which is switched off for that time. Without a
        // free roll the face comes from the swapper's current sprite.
        m_InfiniteModeImageSwapper.IsEnabled = !isGold;
        m_Face.Sprite = isGold ? m_GoldButtonSprite : m_InfiniteModeImageSwapper.GetCurrentSprite();
    }
}
