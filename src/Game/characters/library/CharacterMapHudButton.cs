using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Opens the guest library from town. It turns gold for a free roll, and otherwise has a badge when a guest can reach a new
/// level that the player has not seen in the library yet. New skins are only marked there.
/// </summary>
public sealed class CharacterMapHudButton : Component
{
    private const string FreeRolls = "FreeCharacterCollectionRolls";

    [Authored] internal SceneObject m_NotificationBadge;

    /// <summary>Shown in the badge for guests who can reach a new level.</summary>
    [Authored] internal SceneObject m_LevelUpMark;

    [Authored] internal InfiniteModeImageSwapper m_InfiniteModeImageSwapper;
    [Authored] internal Sprite m_GoldButtonSprite;
    [Authored] internal Image m_FreeCollectionsImage;

    [Authored] internal Image m_ButtonImage;

    public static int GetIntValueOfKey(string key) => LocalSaveManager.Instance.GetIntValue(key, 0);

    public static int DetermineNotificationCount() =>
        CharacterDataUtils.GetNumCharactersCanLevelUp(excludeAlreadyViewed: true);

    public void Refresh()
    {
        var hasRolls = GetIntValueOfKey(FreeRolls) > 0;
        m_InfiniteModeImageSwapper.IsEnabled = !hasRolls;
        if (hasRolls)
            m_ButtonImage.Sprite = m_GoldButtonSprite;
        else
            m_ButtonImage.Sprite = m_InfiniteModeImageSwapper.GetCurrentSprite();

        m_NotificationBadge.IsActive = hasRolls || DetermineNotificationCount() > 0;
        SceneNodeView.SetActive(m_FreeCollectionsImage, hasRolls);
        m_LevelUpMark.IsActive = !hasRolls;
    }

    protected override void Started()
    {
        GameEventManager.AddObserver<MapEnteredEvent>(OnChanged);
        GameEventManager.AddObserver<CharacterDataUpdateEvent>(OnChanged);
        GameEventManager.AddObserver<ChangePlayerCurrencyEvent>(OnChanged);
        GameEventManager.AddObserver<CollectionsHUDUpdate>(OnChanged);
        Refresh();
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<MapEnteredEvent>(OnChanged);
        GameEventManager.RemoveObserver<CharacterDataUpdateEvent>(OnChanged);
        GameEventManager.RemoveObserver<ChangePlayerCurrencyEvent>(OnChanged);
        GameEventManager.RemoveObserver<CollectionsHUDUpdate>(OnChanged);
    }

    private void OnChanged(GameEvent e) => Refresh();
}
