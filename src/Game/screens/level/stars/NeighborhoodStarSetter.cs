/*
 * Dresses a screen's star images, toggles and marks in the artwork that fits the selected level.
 * Created runs once: ChooseArtwork turns the current selection into a config and a 1-based sprite
 * id, and ReplaceAssets applies both. Later changes of the selection are not followed. Images take
 * the nearest sprite for an id out of range, while toggles and marks then keep their authored
 * look. Positions are moved relative to where they are, so applying a config again to the same
 * objects moves them again.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets the look of a screen's stars for the selected level when the screen opens.</summary>
public sealed class NeighborhoodStarSetter : Component
{
    /// <summary>
    /// Used when no special case applies, with the district as the id.
    /// </summary>
    [Authored] internal NeighborhoodStarUIConfig? m_NeighborhoodStarConfig;
    [Authored] internal NeighborhoodStarUIConfig? m_ProjectPointConfig;
    /// <summary>
    /// Chosen in a VIP level even if it is not set, in which case the authored look stays. The
    /// other special configs are skipped when missing, and the next case is tried.
    /// </summary>
    [Authored] internal NeighborhoodStarUIConfig? m_VIPConfig;
    [Authored] internal NeighborhoodStarUIConfig? m_EpisodeGoalConfig;
    [Authored] internal NeighborhoodStarUIConfig? m_VovadazBiscuitConfig;
    [Authored] internal NeighborhoodStarUIConfig? m_RestaurantRowConfig;

    [Authored] internal Image[] m_StarImages = [];
    [Authored] internal Image[] m_Star2Images = [];
    [Authored] internal Image[] m_Star3Images = [];
    /// <summary>
    /// These take the first star's sprite only; the config's scale and offset are not applied to
    /// them.
    /// </summary>
    [Authored] internal SpriteRenderer[] m_StarSpriteRenderers = [];
    [Authored] internal Image[] m_OutlineImages = [];
    [Authored] internal Image[] m_Outline2Images = [];
    [Authored] internal Image[] m_Outline3Images = [];
    [Authored] internal ToggleImageComponentView[] m_ToggleImageComponentViews = [];

    /// <summary>Marks that change between full and empty, like the toggles.</summary>
    [Authored] internal StarMark[] m_StarMarks = [];

    /// <summary>
    /// The containers, check marks and vault rewards below are only shifted, to suit the shape of
    /// the chosen star.
    /// </summary>
    [Authored] internal SceneObject[] m_CurrencyContainersLeft = [];
    [Authored] internal SceneObject[] m_CurrencyContainersCenter = [];
    [Authored] internal SceneObject[] m_CurrencyContainersRight = [];
    [Authored] internal SceneObject[] m_CheckMarkLeft = [];
    [Authored] internal SceneObject[] m_CheckMarkCenter = [];
    [Authored] internal SceneObject[] m_CheckMarkRight = [];
    [Authored] internal SceneObject[] m_VaultRewardContainersLeft = [];
    [Authored] internal SceneObject[] m_VaultRewardContainersCenter = [];
    [Authored] internal SceneObject[] m_VaultRewardContainersRight = [];

    /// <summary>
    /// Offsets are added to the current positions, whereas sprites and scales are simply set. Call
    /// it once per set of objects unless a further shift is wanted.
    /// </summary>
    public void ReplaceAssets(NeighborhoodStarUIConfig config, int spriteId)
    {
        ReplaceStars(config, spriteId);
        ReplaceToggles(config, spriteId);
        OffsetGameObjects(config.m_CurrencyOffsetLeft, m_CurrencyContainersLeft);
        OffsetGameObjects(config.m_CurrencyOffsetCenter, m_CurrencyContainersCenter);
        OffsetGameObjects(config.m_CurrencyOffsetRight, m_CurrencyContainersRight);
        OffsetGameObjects(config.m_CheckMarkOffsetLeft, m_CheckMarkLeft);
        OffsetGameObjects(config.m_CheckMarkOffsetCenter, m_CheckMarkCenter);
        OffsetGameObjects(config.m_CheckMarkOffsetRight, m_CheckMarkRight);
        OffsetGameObjects(config.m_VaultRewardOffsetLeft, m_VaultRewardContainersLeft);
        OffsetGameObjects(config.m_VaultRewardOffsetCenter, m_VaultRewardContainersCenter);
        OffsetGameObjects(config.m_VaultRewardOffsetRight, m_VaultRewardContainersRight);
    }

    protected override void Created()
    {
        var (config, spriteId) = ChooseArtwork();
        if (config != null)
            ReplaceAssets(config, spriteId);
    }

    /// <summary>
    /// The order of the checks is the priority, since several can hold at once: an episode level
    /// may lie in a restaurant row venue, for instance. Configs with a single look use id 1.
    /// </summary>
    private (NeighborhoodStarUIConfig? Config, int SpriteId) ChooseArtwork()
    {
        var (selection, stars) = (LevelSelectionController.Instance, NeighborhoodStarController.Instance);
        var isInEpisode = EpisodeLevelUtils.IsActiveEpisodeLevel(selection.SelectedLevel);
        if (VIPUtils.IsInVIPLevel())
            return (m_VIPConfig, 1);
        // There, a single goal earns the prize of the table.
        var isAtSupper = LTEventUtils.IsInEventLevel(Level.LevelType.vve);
        // The supper qualifies by itself. The episode and quick play exclusions apply only to the
        // venue test, because && binds tighter than ||.
        if (m_RestaurantRowConfig != null
            && (isAtSupper || selection.SelectedVenue is { isRestaurantRow: true } && !isInEpisode
                && !InfiniteQuickPlayCache.Instance.GetStatus().IsSelectionOrLevelInProgress()))
            return (m_RestaurantRowConfig, 1);
        // The supper test matters only when the restaurant row config is missing; otherwise the
        // supper has already returned above.
        if (m_ProjectPointConfig != null && stars.IsProjectPointSelected() && !isAtSupper)
            return (m_ProjectPointConfig, stars.SelectedProjectPointId);
        if (m_EpisodeGoalConfig != null && isInEpisode)
        {
            var tag = selection.SelectedChapter?.GetTag()?.id;
            // The tag's position gives the id: found at index 2, it becomes 3. If a tag is listed
            // twice, the last one counts. An unknown tag gives −1, for which images fall back to
            // the first sprite and toggles stay as they are.
            var place = Array.LastIndexOf(m_EpisodeGoalConfig!.m_EpisodeTagForStarIndex, tag);
            return (m_EpisodeGoalConfig, place < 0 ? -1 : place + 1);
        }
        if (m_VovadazBiscuitConfig != null && VovadazTreasureManager.Instance.IsInVovadazLevel())
            return (m_VovadazBiscuitConfig, 1);
        return (m_NeighborhoodStarConfig, stars.SelectedNeighborhoodId);
    }

    private void ReplaceStars(NeighborhoodStarUIConfig c, int spriteId)
    {
        var outlines = c.m_NeighborhoodStarOutlineSprites;
        Replace(m_StarImages, c.m_NeighborhoodStarSprites, c.m_StarSprite1Scale, c.m_StarSprite1Offset);
        Replace(m_Star2Images, c.m_NeighborhoodStar2Sprites, c.m_StarSprite2Scale, c.m_StarSprite2Offset);
        Replace(m_Star3Images, c.m_NeighborhoodStar3Sprites, c.m_StarSprite3Scale, c.m_StarSprite3Offset);
        Replace(m_OutlineImages, outlines, c.m_StarOutlineSpriteScale, c.m_StarOutlineSpriteOffset);
        // The second and third outlines may be left empty in the config and then share the first
        // list. Their scales and offsets remain their own.
        Replace(
            m_Outline2Images, OrOutlines(c.m_NeighborhoodStarOutline2Sprites), c.m_StarOutline2SpriteScale,
            c.m_StarOutline2SpriteOffset);
        Replace(
            m_Outline3Images, OrOutlines(c.m_NeighborhoodStarOutline3Sprites), c.m_StarOutline3SpriteScale,
            c.m_StarOutline3SpriteOffset);
        if (NeighborhoodStarUIConfig.Pick(c.m_NeighborhoodStarSprites, spriteId) is var star && star != null)
        {
            foreach (var renderer in m_StarSpriteRenderers.Where(static renderer => renderer != null))
                renderer.Sprite = star;
        }

        Sprite[] OrOutlines(Sprite[] sprites) => sprites.Length > 0 ? sprites : outlines;

        void Replace(Image[] images, Sprite[] sprites, float scale, Vector2 offset)
        {
            // Pick clamps the id, so id 7 in a list of five gives the fifth sprite. It is null
            // only for an empty list or an empty entry; the image then keeps its sprite but is
            // still scaled and moved.
            var sprite = NeighborhoodStarUIConfig.Pick(sprites, spriteId);
            foreach (var image in images.Where(static image => image != null))
            {
                if (sprite != null)
                    image.Sprite = sprite;
                image.Transform.LocalScale = new Vector3(scale, scale, 1);
                image.Transform.LocalPosition += new Vector3(offset, 0);
            }
        }
    }

    /// <summary>Replaces the toggles' sprites, if there are any for the id.</summary>
    private void ReplaceToggles(NeighborhoodStarUIConfig config, int spriteId)
    {
        // Unlike Pick, this does not clamp: id 7 in a list of five, or an id below 1, gives null.
        var on = config.m_NeighborhoodStarSprites.ElementAtOrDefault(spriteId - 1);
        var off = config.m_NeighborhoodStarOutlineSprites.ElementAtOrDefault(spriteId - 1);
        // Both sprites are needed, so that a toggle never mixes a new full star with an old empty
        // one.
        if (on == null || off == null)
            return;
        foreach (var view in m_ToggleImageComponentViews.Where(static view => view != null))
            (view.Component.toggleOnImage, view.Component.toggleOffImage) = (on, off);
        foreach (var mark in m_StarMarks.Where(static mark => mark != null))
            mark.SetLook(on, off);
    }

    private static void OffsetGameObjects(Vector2 offset, SceneObject[] objects)
    {
        // Unfilled slots of the authored arrays are skipped, and a zero offset leaves the object
        // where it is.
        foreach (var target in objects.Where(static target => target != null))
            target.Transform.LocalPosition += new Vector3(offset, 0);
    }
}
