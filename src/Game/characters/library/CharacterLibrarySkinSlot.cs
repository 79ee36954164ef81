/*
 * Displays one skin of a guest and posts a selection event when tapped. Populate stores the skin
 * and the guest and sets the images, marks and badge; before that a tap does nothing. While
 * enabled, the slot updates its badge when the number of unviewed skins changes. It also listens
 * for the reset of the preview, on which the slot with the guest's shown skin selects itself
 * through the same method as a tap.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Skin of a guest. Tapping shows the guest in it.</summary>
public sealed class CharacterLibrarySkinSlot : Component
{
    [Authored] internal AsyncImageLAF m_UnselectedImage, m_SelectedImage;

    /// <summary>Icon of the event currency with which the skin can be won.</summary>
    [Authored] internal AsyncImageLAF m_NIPProjectPointImage;

    /// <summary>Set when the player does not own the skin and can only preview it.</summary>
    [Authored] internal bool m_Locked;

    /// <summary>Marks a locked skin that the player wins elsewhere, or tells which level of the guest brings it.</summary>
    [Authored] internal SceneObject? m_LockImage, m_LevelImage;

    [Authored] internal Label? m_LevelText;
    [Authored] internal SceneObject m_NotificationBadge;

    private Character.Skin? m_SkinConfig;
    private Character? m_CharacterConfig;

    /// <summary>Returns whether the skin has this icon.</summary>
    public static bool TrySetSprite(AsyncImageLAF? image, Character.Skin? skin, string iconTag)
    {
        if (skin?.GetIcon(iconTag) is not { } icon)
            return false;
        // A null image is allowed; the call then only tells whether the icon exists.
        if (image != null)
            image.SetSpriteAsync(icon);
        return true;
    }

    /// <summary>
    /// Gives the first of the skin's events, but only while its tags place it in the present by
    /// server time. A skin without events, or one outside that time, gives null.
    /// </summary>
    public static LTEvent? GetFirstNIPEventWithActiveLootDropsForSkin(Character.Skin skin) =>
        skin.lootNIPEvents.Length > 0
        && TagUtils.DetermineTimeTenseForTags(skin.tags, ServerTimeController.Instance.GetServerDateTime())
            == TimeTense.Present
            ? skin.lootNIPEvents[0]
            : null;

    public void Populate(Character.Skin skin, Character character)
    {
        (m_SkinConfig, m_CharacterConfig) = (skin, character);
        Show(m_UnselectedImage, "default");
        Show(m_SelectedImage, "selected");
        // A locked slot shows no event currency, even if the skin has a current event.
        var ltEvent = m_Locked ? null : GetFirstNIPEventWithActiveLootDropsForSkin(skin);
        SceneNodeView.SetActive(m_NIPProjectPointImage, ltEvent is not null);
        if (ltEvent is not null)
            m_NIPProjectPointImage.SetSpriteAsync(
                StaticConfigController.Instance.GetCurrencyById(ltEvent.currencyId)?.GetIcon());
        UpdateNotificationBadge();
        // Both marks follow from this value: a skin found at level 5 shows the level mark with 5,
        // and one that no level brings shows the lock.
        var level = CharacterDataUtils.FindLevelWithSkin(character, skin);
        SceneNodeView.SetActive(m_LockImage, level is null);
        SceneNodeView.SetActive(m_LevelImage, level is not null);
        if (m_LevelText != null && level is { } number)
            m_LevelText.Text = StringUtils.FormatNumber(number);

        void Show(AsyncImageLAF image, string tag)
        {
            // Without an icon the image is disabled, so that a sprite set for an earlier skin does
            // not remain visible.
            var isThere = TrySetSprite(image, skin, tag);
            image.IsEnabled = isThere;
        }
    }

    /// <summary>
    /// Also runs as the handler for the unviewed count, possibly before Populate; without a skin
    /// the badge is off.
    /// </summary>
    public void UpdateNotificationBadge() => GameObjectUtils.LazySetActive(
        m_NotificationBadge, m_SkinConfig is { } skin && LocalSaveManager.Instance.IsCharacterSkinIdUnviewed(skin.id));

    public void OnButtonPressed()
    {
        if (m_SkinConfig is not null && m_CharacterConfig is not null)
            CharacterLibrarySkinSelectedEvent.Post(m_SkinConfig, m_CharacterConfig, m_Locked);
    }

    protected override void Enabled()
    {
        GameEventManager.AddObserver<CharacterLibraryResetPreviewSkinEvent>(OnResetPreviewSkinEvent);
        LocalSaveManager.Instance.CharacterSkinsUnviewedCountChangedEvent += UpdateNotificationBadge;
    }

    protected override void Disabled()
    {
        // Has to mirror Enabled, or a disabled slot would go on reacting and would be registered
        // twice when enabled again.
        GameEventManager.RemoveObserver<CharacterLibraryResetPreviewSkinEvent>(OnResetPreviewSkinEvent);
        LocalSaveManager.Instance.CharacterSkinsUnviewedCountChangedEvent -= UpdateNotificationBadge;
    }

    /// <summary>Selects this slot if it shows the guest's own skin.</summary>
    private void OnResetPreviewSkinEvent(GameEvent e)
    {
        // The event reaches all enabled skin slots, so those without a skin or with a different
        // one drop out here.
        if (m_SkinConfig is not { } skin
            || CharacterDataUtils.GetShownSkinId(((CharacterLibraryResetPreviewSkinEvent)e).characterData) != skin.id)
            return;
        // The tab is optional; the skin is selected with or without it.
        var tab = GetComponent<UISingleTab>();
        if (tab != null)
            UITabPressedEvent.Post(tab);
        OnButtonPressed();
    }
}
