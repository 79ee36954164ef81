using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Entity that a scene object can display.</summary>
public interface IViewEntity
{
    ViewComponent view { get; }

    bool hasView { get; }

    void ReplaceView(SceneObject? newGameObject);

    void RemoveView();
}
