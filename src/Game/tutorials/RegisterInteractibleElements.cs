using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Makes what can be tapped below it known to tutorials.</summary>
public sealed class RegisterInteractibleElements : Component
{
    protected override void Created() => GameEventManager.AddObserver<RefreshInteractibleElementsEvent>(OnRefresh);

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<RefreshInteractibleElementsEvent>(OnRefresh);

    private void OnRefresh(GameEvent e)
    {
        Register<Button>();
        Register<Toggle>();
        Register<MapTap>();
        Register<ScrollView>();
    }

    private void Register<T>() where T : Component
    {
        foreach (var element in SceneObject.FindAllBelow<T>(withInactive: true))
            TutorialManager.Instance.RegisterObject(element.SceneObject);
    }
}
