using Marrowick.Game;

namespace Marrowick.Driver;

/// <remarks>The way to the fish van.</remarks>
public sealed partial class GameRun
{
    private const int SecondsPerDay = 24 * 3600;

    /// <summary>From the town to the window before its shifts.</summary>
    public void OpenVan()
    {
        AwaitCookingEvent();
        Until(static () => !SceneManager.Instance.IsTransitioning, what: "a quiet town");
        var isNew = NameEntryModal.IsNameMissing();
        CookingUtils.LoadLevelIntro(LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking));
        if (isNew)
        {
            // Whoever is new on its board is asked for his name.
            AwaitScene(ScenePaths.kNameEntryModal.name!);
            Tap("That's me!");
        }
        AwaitScene(ScenePaths.kCookingLevelIntro.name!);
    }

    /// <summary>Whoever comes on a Monday waits until Tuesday.</summary>
    public void AwaitCookingEvent()
    {
        Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
        if (LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking) is not null)
            return;
        Skip(SecondsPerDay);
        Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
    }
}
