/*
 * Checks the suggestion that the list of quests makes to a player who has finished the story.
 * OpenWithStars prepares one unfinished level and an exact number of stars before it opens the
 * list. With stars, the button leads to something to buy, and without them it leads to that level.
 */
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests what the list of quests suggests after the story.</summary>
public sealed class StoryEndTests : PlayTest
{
    private const int Stars = 7;

    [Theory]
    [InlineData("en", "Now stars are for decorating")]
    [InlineData("de", "Sterne sind jetzt für Deko")]
    public void What_stars_can_buy_comes_before_levels_with_stars_left(string language, string use)
    {
        OpenWithStars(12, language);
        Run.Until(() => Run.Texts().Contains(use), 3);
        Picture($"story-end-{language}-stars");

        Run.Tap(Run.Host.Scenes.Find<QuestProgresBar>()!.m_GoOnButton.SceneObject);
        // Either window will do, as both offer something to spend stars on.
        Run.Until(() => Run.TopScene is "TownHallModal" or "MapCatalogModal", what: "something to buy");
    }

    [Theory]
    [InlineData("en", "Stars for decorating:\n")]
    [InlineData("de", "Sterne zum Dekorieren:\n")]
    public void Without_stars_the_next_level_with_stars_left_is_a_click_away(string language, string suggestion)
    {
        OpenWithStars(0, language);
        Run.Until(() => Run.Texts().Any(text => text.StartsWith(suggestion, StringComparison.Ordinal)), 3);
        Picture($"story-end-{language}");
        Run.Tap(Run.Host.Scenes.Find<QuestProgresBar>()!.m_GoOnButton.SceneObject);

        Run.AwaitScene("LevelIntro");
        // This is the level that OpenWithStars left unfinished: level 3 of chapter 1, 2.
        Assert.Equal(new LevelPath(1, 2, 3), LevelSelectionController.Instance.SelectedLevel!.Path);
        Picture($"story-end-{language}-level");
    }

    /// <summary>Opens the list after the story, with one level whose stars are not all won.</summary>
    private void OpenWithStars(int count, string language)
    {
        Options = Options with { Player = "3-4-2", Language = language };
        Run.StartInTown();
        // Level 3 keeps just the first of its fulfilled conditions, so it has stars left to win.
        var levels = VenueProgressUtils.GetLevelProgressMapForChapter(1, 2)!;
        levels[3] = new LevelProgress(3, levels[3].winConditionsMet[..1], 1);
        // Adds the difference to reach the exact number: for 12 stars and a balance of 5 it adds
        // 7, and for 0 stars it takes 5 away.
        Player.ChangeQuantity(AwardableItemType.Currency, Stars, count - Player.GetCurrencyBalance(Stars));
        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");
    }
}
