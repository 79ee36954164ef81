using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>An entity that a scene object can show.</summary>
public interface IViewEntity
{
    ViewComponent view { get; }

    bool hasView { get; }

    void ReplaceView(SceneObject? newGameObject);

    void RemoveView();
}
