/*
 * Opens conversations and cut-scenes by their name in the game's data; Begin returns once the
 * conversation shows Next, while Play only starts a cut-scene.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class TalkStops
{
    [Stop("ConversationModal", From = "Map")]
    public static void ToConversation(GameRun run) => Begin(run, "statue");

    /// <summary>Opens a conversation over the town, without the cut-scene around it.</summary>
    public static void Begin(GameRun run, string name)
    {
        var path = ScenePaths.kConversationModal;
        SceneManager.Instance.PushScene(path, _ =>
        {
            var modal = ConversationModal.CurrentInstance!;
            // Pops the same path that was pushed, as no cut-scene is there to close the modal.
            modal.OnConversationEnded = () => SceneManager.Instance.PopScene(path);
            // An unknown name yields a null id and throws before anything is loaded.
            modal.LoadConversationWithId(StaticConfigController.Instance.GetConversationByName(name)?.id
                ?? throw new ArgumentException($"There is no conversation {name}.", nameof(name)));
        });
        run.Await("Next");
        run.Wait(1);
    }

    /// <summary>Starts a cut-scene in town.</summary>
    public static void Play(string name) => MapSceneManager.Instance.PlayCutscene(
        new MapCutsceneContainer { cutsceneBundleName = "bundle_story", cutsceneAssetName = name }, onComplete: null);
}
