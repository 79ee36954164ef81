using Marrowick.Game;

namespace Marrowick.Driver;

/// <remarks>Navigation to the fish van.</remarks>
public sealed partial class GameRun
{
    private const int SecondsPerDay = 24 * 3600;

    /// <summary>Goes from the town to the menu before a shift.</summary>
    public void OpenVan()
    {
        AwaitCookingEvent();
        Until(static () => !SceneManager.Instance.IsTransitioning, what: "a quiet town");
        var isNew = NameEntryModal.IsNameMissing();
        CookingUtils.LoadLevelIntro(LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking));
        if (isNew)
        {
            // Players who are new on its leaderboard are asked for a name.
            AwaitScene(ScenePaths.kNameEntryModal.name!);
            Tap("That's me!");
        }
        AwaitScene(ScenePaths.kCookingLevelIntro.name!);
    }

    /// <summary>On a Monday, waits until Tuesday.</summary>
    public void AwaitCookingEvent()
    {
        Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
        if (LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking) is not null)
            return;
        Skip(SecondsPerDay);
        Ask(done => LTEventManager.Instance.RefreshEventInstances(force: true, done));
    }
}
