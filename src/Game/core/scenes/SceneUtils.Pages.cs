/*
 * Shows a page in the reader scene, refilling a Reader that is already loaded or else pushing the
 * scene with a callback that fills it.
 */
namespace Marrowick.Game;

public static partial class SceneUtils
{
    /// <summary>Opens a page of the game, replacing another open page.</summary>
    public static void DisplayPage(string page)
    {
        var scenes = SceneManager.Instance;
        var open = scenes.IsSceneLoaded(ScenePaths.kReader)
            ? GetComponentInScene<Reader>(scenes.GetSceneAtIndex(scenes.GetSceneIndex(ScenePaths.kReader)))
            : null;
        if (open != null)
            open.Populate(page);
        else
            PushAndFill<Reader>(ScenePaths.kReader, reader => reader.Populate(page));
    }
}
