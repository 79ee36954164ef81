using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests what the list of quests suggests after the story.</summary>
public sealed class StoryEndTests : PlayTest
{
    [Theory]
    [InlineData("en", "Stars for decorating:\n")]
    [InlineData("de", "Sterne zum Dekorieren:\n")]
    public void The_next_level_with_stars_left_is_a_click_away(string language, string suggestion)
    {
        Options = Options with { Player = "3-4-2", Language = language };
        Run.StartInTown();
        var levels = VenueProgressUtils.GetLevelProgressMapForChapter(1, 2)!;
        levels[3] = new LevelProgress(3, levels[3].winConditionsMet[..1], 1);

        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");
        Run.Until(() => Run.Texts().Any(text => text.StartsWith(suggestion, StringComparison.Ordinal)), 3);
        Picture($"story-end-{language}");
        Run.Tap(Run.Host.Scenes.Find<QuestProgresBar>()!.m_GoOnButton.SceneObject);

        Run.AwaitScene("LevelIntro");
        Assert.Equal(new LevelPath(1, 2, 3), LevelSelectionController.Instance.SelectedLevel!.Path);
        Picture($"story-end-{language}-level");
    }
}
