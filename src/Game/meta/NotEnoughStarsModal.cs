/*
 * Shows how many stars are required, with a fitting star icon, and takes the player to a suggested
 * level. PushModal opens the scene and passes both values to Populate. The main button leaves the
 * window and then navigates, while the close button and Android's back button share OnCloseButton,
 * which is registered for as long as the component is enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player that more stars are needed, and leads to where they can be earned.</summary>
public sealed class NotEnoughStarsModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_RequiredStarsText = null!;
    [Authored] internal Image m_StarIcon;
    [Authored] internal NeighborhoodStarUIConfig m_StarAssets;

    private LevelSelection m_SuggestedLevelPath;

    public static void PushModal(int requiredStars, LevelSelection suggestedLevelSelection) =>
        SceneUtils.PushAndFill<NotEnoughStarsModal>(
            ScenePaths.kNotEnoughStarsModal, modal => modal.Populate(requiredStars, suggestedLevelSelection));

    public void Populate(int requiredStars, LevelSelection suggestedLevelPath)
    {
        m_RequiredStarsText.Localize("ProgressModal:NotEnoughStars:Stars", requiredStars);
        // Must be set before UpdateStarIcon, which derives the neighborhood from this field.
        m_SuggestedLevelPath = suggestedLevelPath;
        UpdateStarIcon();
    }

    /// <summary>Shows the star icon for the level's part of the town.</summary>
    public void UpdateStarIcon() => m_StarIcon.Sprite = GetNeighborhoodStarSprite();

    public void OnButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        m_Window.Leave(() => DeepLinkHelper.NavigateFromMapToVenue(m_SuggestedLevelPath));
    }

    public void OnCloseButton()
    {
        // The back button can arrive while the window is already on its way out, for instance
        // after OnButtonPressed; a second Leave is avoided here.
        if (!m_Window.IsClosing)
            m_Window.Leave();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButton, popActionOnBackButtonPressed: true);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButton);

    /// <summary>
    /// Ids count from 1 and the array from 0, so id 3 takes sprites[2]. An empty array or an id of
    /// 0 or less gives null. With five sprites, id 6 logs an error and falls back to sprites[0].
    /// </summary>
    private Sprite? GetNeighborhoodStarSprite()
    {
        if (m_StarAssets.m_NeighborhoodStarSprites is not { Length: > 0 } sprites)
            return null;
        var id = NeighborhoodStarController.GetNeighborhoodIdForLevelSelection(m_SuggestedLevelPath);
        if (id <= 0)
            return null;
        if (id <= sprites.Length)
            return sprites[id - 1];
        DebugUtils.LogError(
            $"No asset defined for neighborhood with id '{id}' for the 'not enough stars' modal! You may need to add an "
            + "entry to the star UI config for this neighborhood. As a fallback, the star asset for neighborhood 1 will "
            + "be used instead.",
            maxRepetitions: 1);
        return sprites[0];
    }
}
