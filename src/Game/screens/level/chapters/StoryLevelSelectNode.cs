using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button of a level in the chapter menu, with its number and stars, or a lock.</summary>
public sealed class StoryLevelSelectNode : Component
{
    private static readonly StarPlace[] s_OneStar = [new(1, new Vector2(0, 87.3f), 1)];

    private static readonly StarPlace[] s_TwoStars =
        [new(0, new Vector2(-35.5f, 90), 1), new(2, new Vector2(35.5f, 90), 1)];

    private static readonly StarPlace[] s_ThreeStars =
        [new(0, new Vector2(-53.5f, 78), 0.85f), s_OneStar[0], new(2, new Vector2(53.5f, 78), 0.85f)];

    /// <summary>Left, centre and right.</summary>
    [Authored] internal Image[] m_StarImages = [];

    [Authored] internal Label m_LevelText;
    [Authored] internal Image m_EndConditionImage;
    [Authored] internal Button m_SelectButton;
    [Authored] internal LevelNodeLook m_Look;
    [Authored] internal NeighborhoodStarUIConfig m_NeighborhoodStarConfig;
    [Authored] internal Sprite m_TimedLevelImage;
    [Authored] internal Sprite m_UntimedLevelImage;
    [Authored] internal Sprite m_LockedLevelImage;
    [Authored] internal Sprite m_LockedStarImage;

    /// <summary>Star sprites for restaurants outside the story, whose goals earn no stars.</summary>
    [Authored] internal NeighborhoodStarUIConfig m_RestaurantRowStarConfig;

    [Authored] internal Sprite m_LockedRestaurantRowStarImage;

    /// <summary>Shown on levels in which the running episode's tokens can still be earned.</summary>
    [Authored] internal SceneObject m_EpisodeCurrencyParent;

    [Authored] internal Image m_EpisodeCurrencyImage;

    private readonly LevelIntroPusher m_IntroPusher = new();

    /// <summary>True for the next level in which the player can earn stars.</summary>
    public bool IsNext { get; private set; }

    /// <summary>Fills the button. Hides it when either argument is null.</summary>
    public void Populate(Chapter? chapterInfo, Level? levelInfo)
    {
        SceneNodeView.SetActive(this, chapterInfo is not null && levelInfo is not null);
        if (chapterInfo is null || levelInfo is null)
            return;
        (m_IntroPusher.ChapterId, m_IntroPusher.LevelId) = (chapterInfo.id, levelInfo.id);
        SceneObject.Name = $"LevelButton_{chapterInfo.id}_{levelInfo.id}";

        var isUnlocked = LevelSelectionController.IsFiniteLevelUnlocked(levelInfo.Path);
        var earned = WinConditionUtils.GetNumMet(levelInfo.winConditions, levelInfo);
        var total = levelInfo.winConditions.Length;
        // Restaurants outside the story have their own next level.
        var next = LevelSelectionController.Instance.SelectedVenue is { isRestaurantRow: true } venue
            ? VenueProgressUtils.FindLevelToEarnStarsForChapter(venue.id, chapterInfo.id, levelFilter: null)
            : VenueProgressUtils.FindLevelToEarnStars();
        IsNext = earned < total && next?.Path == levelInfo.Path;
        m_Look.Show(levelInfo.id, isUnlocked, earned > 0, IsNext);
        m_SelectButton.IsEnabled = isUnlocked;
        m_LevelText.Text = isUnlocked ? StringUtils.FormatNumber(levelInfo.id) : "";
        m_EndConditionImage.Sprite = !isUnlocked ? m_LockedLevelImage
            : levelInfo.endConditionType == Level.EndConditionType.seconds ? m_TimedLevelImage
            : m_UntimedLevelImage;
        ShowStars(earned, total, isUnlocked);
        SceneNodeView.SetActive(m_EpisodeCurrencyParent, false);
        if (isUnlocked)
            EpisodeUtils.LearnGoalRewards([levelInfo], () => ShowEpisodeCurrency(levelInfo.Path));
    }

    protected override void Enabled()
    {
        m_IntroPusher.SelectButton = m_SelectButton;
        m_IntroPusher.EnableButton();
    }

    protected override void Disabled() => m_IntroPusher.DisableButton();

    private void ShowStars(int earned, int total, bool isUnlocked)
    {
        var isBought = LevelSelectionController.Instance.SelectedVenue is { isRestaurantRow: true };
        var stars = isBought ? m_RestaurantRowStarConfig : m_NeighborhoodStarConfig;
        var places = total switch { 1 => s_OneStar, 2 => s_TwoStars, _ => s_ThreeStars };
        var neighborhood = isBought ? 1 : NeighborhoodStarController.Instance.SelectedNeighborhoodId;
        foreach (var (i, image) in m_StarImages.Index())
            SceneNodeView.SetActive(image, Array.Exists(places, place => place.Image == i));
        foreach (var (rank, place) in places.Index())
        {
            var image = m_StarImages[place.Image];
            image.Transform.AnchoredPosition = place.Position;
            image.Transform.LocalScale = new Vector3(place.Scale, place.Scale, 1);
            image.KeepsAspect = true;
            image.Sprite = !isUnlocked
                ? isBought ? m_LockedRestaurantRowStarImage : m_LockedStarImage
                : NeighborhoodStarUIConfig.Pick(
                    rank < earned ? stars.m_NeighborhoodStarSprites : stars.m_NeighborhoodStarOutlineSprites,
                    neighborhood);
        }
    }

    private void ShowEpisodeCurrency(LevelPath level)
    {
        if (this == null
            || !EpisodeUtils.DoesLevelHaveAvailablePassiveEpisodeCurrency(level.venueId, level.chapterId, level.levelId))
            return;
        EpisodeUtils.AsyncLoadEpisodeCurrencyIcon((_, sprite) =>
        {
            // The button may have been reused for another level while the sprite was loading.
            if (sprite == null || this == null
                || (m_IntroPusher.ChapterId, m_IntroPusher.LevelId) != (level.chapterId, level.levelId))
                return;
            m_EpisodeCurrencyImage.Sprite = sprite;
            SceneNodeView.SetActive(m_EpisodeCurrencyParent, true);
        });
    }

    private readonly record struct StarPlace(int Image, Vector2 Position, float Scale);
}
