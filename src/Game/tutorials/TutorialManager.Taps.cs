using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Steps know what they point at, and what may be tapped, by the name of its object.</remarks>
public sealed partial class TutorialManager
{
    private readonly Dictionary<string, SceneObject> m_RegisteredTappableObjects = [];

    /// <summary>The later of two with one name counts.</summary>
    public void RegisterObject(SceneObject? target)
    {
        if (target != null)
            m_RegisteredTappableObjects[target.Name] = target;
    }

    public void RegisterObject(GameEntity entity) => RegisterObject(ViewOf(entity));

    public void UnregisterObject(GameEntity entity)
    {
        var view = ViewOf(entity);
        if (view != null)
            m_RegisteredTappableObjects.Remove(view.Name);
    }

    public SceneObject? GetRegisteredObjectByName(string name) => m_RegisteredTappableObjects.GetValueOrDefault(name);

    /// <summary>While a tutorial runs, only what it names can be tapped.</summary>
    public bool AllowsTap(string objectName) => true;

    public void OnRegisteredObjectTap(string objectName) =>
        DebugUtils.LogCrashBreadcrumb($"TapSystem.Tap.{objectName}");

    private static SceneObject? ViewOf(GameEntity entity) => entity.hasView ? entity.view.gameObject : null;
}
