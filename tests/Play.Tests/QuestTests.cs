/*
 * Follows quests from the talk in town to their reward, and plays the cutscenes of all quests one
 * after the other. The tests tap as a player would, then compare balances, finished quests and the
 * state of map groups with what they were or should be. Steps that depend on the server are
 * awaited with Run.Until, since their result comes frames later.
 */
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>The story, as the player meets it in town.</summary>
public sealed class QuestTests : PlayTest
{
    private const int Terrace = 102;

    private static int Stars => Player.GetCurrencyBalance(7);

    private static int Coins => Player.GetCurrencyBalance(1);

    private static bool HasFinished(int quest) => QuestManager.Instance.CompletedQuestIds.Contains(quest);

    [Fact]
    public void After_the_first_level_Odette_wants_to_sit_and_the_terrace_pays()
    {
        Run.StartInTown();
        Run.ReachLevel(2);
        AwaitTalk("Odette");
        Picture("quest-talk");
        Run.Tap("ConversationModal/Skip");

        Run.AwaitScene("ProgressModal", 60);
        Run.Settle();
        Picture("quest-log");
        // Taken before the task is paid for, because the assertion below checks the change: one
        // star less, 100 coins more.
        var (stars, coins) = (Stars, Coins);
        Run.Tap($"quest_{Terrace}_Large Action Button");
        Run.Tap("coral_mapgroupselect_button");
        Run.Tap("Confirm");
        Run.Until(() => HasFinished(Terrace), 60, "the end of the first task");

        Assert.Equal((stars - 1, coins + 100), (Stars, Coins));
        // Finishing the task must also bring up its successor, which may take some frames more.
        Run.Until(() => QuestManager.Instance.GetQuestById(103).IsValid, what: "the next task");
    }

    [Fact]
    public void Lamps_are_lit_for_stars_once_even_if_the_answer_is_lost()
    {
        Options = Options with { Player = "1-1-4" };
        Run.StartInTown();
        Run.Tap("Quests");
        Run.Tap("quest_104_Large Action Button");
        Run.AwaitScene("SpendStarsModal");
        Run.Settle();
        Picture("quest-lamps");
        var stars = Stars;

        // Must be set before the tap that sends the request. The request then goes out again
        // through Retry, and the three stars may be gone once, not twice.
        BadLine.LoseNextAnswer<QuestSpendRequest>();
        Run.Tap("Panel/3");
        Run.Tap("Retry", 60);
        Run.Until(() => HasFinished(104), 90, "light");

        Assert.Equal(stars - 3, Stars);
        Assert.Equal("lit", MapSceneManager.Instance.GetGroupState("lamps"));
        Assert.NotEqual("default", MapSceneManager.Instance.GetGroupState("diner_terrace"));
        // Dispose fails the test on any error still in the queue, so those logged up to here are
        // taken out.
        TakeErrors();
    }

    /// <summary>Each finds its people and places, also where the town is still in ruins.</summary>
    [Fact]
    public void All_scenes_of_the_story_come_to_their_end()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Wait(1);
        // Quests may lack a scene or share one, so invalid entries and repeated paths are dropped.
        var scenes = StaticConfigController.Instance.Config!.questConfigs.Values
            .SelectMany(static quest => new[] { quest.GetIntroCutscene(), quest.GetOutroCutscene() })
            .Where(AssetInfo.IsValid)
            .Select(static scene => scene!.Path)
            .Distinct()
            .ToArray();
        // Guards against a configuration that yields hardly any scenes, with which the loop below
        // would pass without proof.
        Assert.InRange(scenes.Length, 30, 100);
        foreach (var path in scenes)
        {
            // Stays null until the cutscene calls back, and that is what the wait below looks for.
            // Being declared in the loop, it starts afresh for every scene.
            SuccessFailCancel? end = null;
            DLCController.Instance.AssetLoader.LoadAsync<MapCutscene>(
                path, (_, scene) => MapSceneManager.Instance.PlayCutscene(scene, result => end = result));
            var pictures = 0;
            Run.Until(
                () =>
                {
                    // Talks are skipped as soon as they are at rest, or the scene would wait for a
                    // player. The other passes are counted, and every 120th takes a picture.
                    if (Run.TopScene == "ConversationModal" && Run.IsAtRest)
                        Run.TryTap("ConversationModal/Skip");
                    else if (++pictures % 120 == 0)
                        Picture($"{path.name}-{pictures / 120}");
                    return end is not null;
                },
                seconds: 60, what: $"the end of {path.name}");
            // The name stands on both sides so that a failure tells which scene it was.
            Assert.Equal((path.name, SuccessFailCancel.Success), (path.name, end));
        }
    }

    /// <summary>
    /// The window alone is not enough: its button must be there, and some text on the screen must
    /// contain the name.
    /// </summary>
    private void AwaitTalk(string who)
    {
        Run.AwaitScene("ConversationModal", 60);
        Run.Await("Next");
        Run.Until(() => Run.Texts().Exists(text => text.Contains(who)), what: who);
    }
}
