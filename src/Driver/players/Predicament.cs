/*
 * Builds a text report of the running game from its shared managers and keeps nothing between
 * calls. Describe gives the open scenes and visible texts, and adds DescribeFilm's line only while
 * a story is in progress. That line includes DescribeQueue's list if a map content queue exists.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Describes what a game is doing that a player cannot get out of.</summary>
internal static class Predicament
{
    public static string Describe(GameRun run) =>
        $"Open: {string.Join(", ", run.Host.Scenes.All)}. He reads: {string.Join(" | ", run.Texts())}"
        + (SceneManager.Instance.StoryInProgress ? $"\n{DescribeFilm()}" : "");

    /// <summary>Lists what the film may be waiting for.</summary>
    private static string DescribeFilm()
    {
        var town = MapSceneManager.Instance;
        // Evaluated lazily: the filter, with its call to GetCurrentCutscene, runs only when
        // string.Join reads the names, so not without a cutscene in progress.
        var nodes = Runtime.Scenes.FindAll<MapCutsceneController>()
            .Select(static player => player.runtimeMapCutscene)
            .Where(run => run is not null && run.mapCutscene == town.GetCurrentCutscene())
            .SelectMany(static run => run!.ActiveNodes)
            .Select(static node => node.baseNode.name);
        // Without a camera manager, the text after "Camera moves: " stays blank, since null is
        // formatted as nothing.
        return $"Film: {QuestIntroOutroController.Instance.CurrentCutscenePath}, "
            + (town.IsCutsceneInProgress ? $"at {string.Join(", ", nodes)}. " : "not playing. ")
            + (MapContentQueue.InstanceExists ? $"{DescribeQueue(MapContentQueue.Instance!)}. " : "")
            + $"Calls about quests: {QuestManager.Instance.HasActiveRequests}. Camera moves: "
            + $"{MapCameraManager.InstanceOrNull?.IsCameraMovementOperationInProgress()}. "
            + $"Tutorial: {TutorialManager.Instance.ActiveTutorial}.";
    }

    private static string DescribeQueue(MapContentQueue queue)
    {
        var waiting = new List<string>();
        // Used to list, not to search: the callback notes each item it is given and answers false,
        // so it accepts none.
        queue.Queue.HasUpcomingContent(queued =>
        {
            waiting.Add($"{queued.content!.Type}{(queued.content.CanConsume() ? " (ready)" : "")}");
            return false;
        });
        return $"{queue.DebugStatusString}, waiting: {string.Join(", ", waiting)}, had news: {MapContentQueue.News.IsUsed}";
    }
}
