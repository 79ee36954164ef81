/*
 * Answers each RefreshInteractibleElementsEvent, from creation to destruction, by handing the
 * buttons, toggles, map taps, scroll views and tutorial interactibles below it to TutorialManager.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Registers the tappable objects below it as tutorial targets.</summary>
public sealed class RegisterInteractibleElements : Component
{
    protected override void Created() => GameEventManager.AddObserver<RefreshInteractibleElementsEvent>(OnRefresh);

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<RefreshInteractibleElementsEvent>(OnRefresh);

    private void OnRefresh(GameEvent e)
    {
        var tutorials = TutorialManager.Instance;
        Register<Button>(tutorials.RegisterObject);
        Register<Toggle>(tutorials.RegisterObject);
        Register<MapTap>(tutorials.RegisterObject);
        Register<ScrollView>(tutorials.RegisterObject);
        Register<TutorialInteractible>(tutorials.RegisterObject);
    }

    private void Register<T>(Action<T> register) where T : Component
    {
        // Inactive elements are included, so one that is hidden during the refresh is registered
        // too. One added afterwards has to wait for the next event.
        foreach (var element in SceneObject.FindAllBelow<T>(withInactive: true))
            register(element);
    }
}
