using Marrowick.Driver;
using Marrowick.Game;
using State = Marrowick.Game.MysteryBoxModal.MysteryBoxModalState;

namespace Marrowick.Play.Tests;

/// <summary>Opens purchased boxes by taps.</summary>
internal static class Boxes
{
    private const string Scene = "MysteryBoxModal";

    public static MysteryBoxModal Current =>
        SceneUtils.GetComponentInScene<MysteryBoxModal>(SceneManager.Instance.GetTopLoadedScene())!;

    /// <summary>Opens the box and waits until it has closed.</summary>
    /// <returns>Number of items that were revealed one by one.</returns>
    public static int Open(GameRun run)
    {
        var shown = 0;
        run.AwaitScene(Scene);
        while (run.TopScene == Scene)
        {
            run.Until(static () => Current.ModalState is State.Closed or State.Open or State.Complete, what: "a chance to tap");
            shown += Current.ModalState == State.Open ? 1 : 0;
            run.Tap("Tap");
            run.Wait(0.6);
        }
        run.AwaitScene("GlobalStore");
        return shown;
    }
}
