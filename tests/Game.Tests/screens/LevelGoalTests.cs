using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class LevelGoalTests : GameTest
{
    public LevelGoalTests()
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1 1.1.2 2.1.1");
    }

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 3)]
    [InlineData(3, 3)]
    public void The_browser_shows_the_earned_stars_and_marks_the_next_or_the_last(int stars, int marked)
    {
        Town.Play($"1.1.1:{stars}");
        Selection.SelectVenueChapterLevelByIds(1, 1, 1);
        var root = SceneObject.Draft("Goals", null, new CanvasTransform());
        var browser = root.AddComponent<WinConditionsBrowser>();
        browser.m_Goals = [.. Enumerable.Range(0, 3).Select(_ => new WinConditionsBrowser.Goal
        {
            m_AchievedImage = SceneObject.Draft("Star", root).AddComponent<Image>(),
            m_MarkerParent = SceneObject.Draft("Marker", root),
            m_InfoButton = SceneObject.Draft("Button", root).AddComponent<Button>(),
        })];
        root.Complete().Enter();

        Assert.Equal(stars, browser.m_Goals.Count(goal => goal.m_AchievedImage!.SceneObject.IsActive));
        Assert.Equal([marked], Marked());
        browser.m_Goals[1].m_InfoButton!.Clicked.Raise();
        Assert.Equal([2], Marked());

        IEnumerable<int> Marked() => Enumerable.Range(1, 3).Where(n => browser.m_Goals[n - 1].m_MarkerParent!.IsActive);
    }

    [Fact]
    public void A_level_with_more_stars_than_there_are_templates_gets_the_last_one_once()
    {
        Selection.SelectVenueChapterLevelByIds(1, 1, 1);
        var root = SceneObject.Draft("Goals");
        root.AddComponent<NumWinConditionsInstantiator>().m_PrefabToInstantiateByNumWinConditions =
            [SceneObject.Draft("None"), SceneObject.Draft("Some")];
        root.Enter();
        root.IsActive = false;
        root.IsActive = true;

        Assert.StartsWith("Some", Assert.Single(root.Children).Name);
    }

    [Fact]
    public void The_stars_are_those_of_the_selected_venue_unless_others_are_forced_until_it_is_left()
    {
        Selection.SelectVenueChapterLevelByIds(2, 1, 1);
        var stars = NeighborhoodStarController.Instance;
        Assert.Equal((1, -2), (stars.SelectedStarNeighborhoodId, stars.SelectedProjectPointId));

        stars.SetOverrideNeighborhoodId(3);
        Assert.Equal(3, stars.SelectedNeighborhoodId);

        Selection.DeselectVenue();
        Assert.Equal((-1, -1), (stars.SelectedNeighborhoodId, stars.SelectedProjectPointId));
    }

    [Theory]
    [InlineData(-1, 0)]
    [InlineData(2, 1)]
    [InlineData(5, 1)]
    public void Stars_take_the_nearest_look_and_other_empty_ones_fall_back_on_the_first(int spriteId, int shown)
    {
        var texture = new Texture(1, 1, new PackedColour[1]);
        Sprite[] sprites =
            [.. Enumerable.Range(0, 4).Select(_ => new Sprite(texture, new Rect(0, 0, 1, 1), default, 100))];
        var root = SceneObject.Draft("Stars", null, new CanvasTransform());
        var setter = root.AddComponent<NeighborhoodStarSetter>();
        setter.m_StarImages = [SceneObject.Draft("Full", root).AddComponent<Image>()];
        setter.m_Outline2Images = [SceneObject.Draft("Empty", root).AddComponent<Image>()];

        setter.ReplaceAssets(
            new() { m_NeighborhoodStarSprites = sprites[..2], m_NeighborhoodStarOutlineSprites = sprites[2..] },
            spriteId);

        Assert.Same(sprites[shown], setter.m_StarImages[0].Sprite);
        Assert.Same(sprites[2 + shown], setter.m_Outline2Images[0].Sprite);
    }

    [Theory]
    [InlineData(2, new[] { 1, 3, 7 })]
    [InlineData(1, new[] { 3, 2, 7 })]
    [InlineData(9, new[] { 1, 2, 7, 3 })]
    public void The_last_reward_takes_the_place_of_one_that_is_not_shown(int excluded, int[] shown)
    {
        var rewards = LevelFinishRewardsController.Instance;
        rewards.ExcludedCurrencyTypes = [(StaticConfig.CurrencyType)excluded];
        rewards.Rewards = [.. new[] { 1, 2, 7, 3 }.Select(id => new ItemQuantity(AwardableItemType.Currency, id, 1))];

        Assert.Equal(shown, rewards.Rewards.Select(reward => reward.refId));
    }
}
