/*
 * Opens the screens for the player's name and picture, the first two by pushing them directly.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class NameStops
{
    [Stop("NameEntryModal", From = "Map")]
    public static void ToName(GameRun run) => SceneManager.Instance.ForcePushScene(ScenePaths.kNameEntryModal);

    [Stop("IconSelectModal", From = "Map", Player = "pizzeria")]
    public static void ToPicture(GameRun run) => SceneManager.Instance.ForcePushScene(ScenePaths.kIconSelectModal);

    [Stop("NameChangeModal", From = "IconSelectModal")]
    public static void ToNewName(GameRun run)
    {
        // While the name is free, the button leads to NameEntryModal instead. Entering one leads
        // back to the pictures, and the second tap on the same button then opens NameChangeModal.
        if (NameEntryModal.IsNameFree())
        {
            run.Tap("IconSelectModal/Change name");
            run.AwaitScene("NameEntryModal");
            run.Do("type Skipper");
            run.Tap("NameEntryModal/That's me!");
            run.AwaitScene("IconSelectModal");
        }
        run.Tap("IconSelectModal/Change name");
    }
}
