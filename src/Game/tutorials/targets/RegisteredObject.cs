using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object that the steps of a tutorial can point at or wait for.</summary>
public class RegisteredObject(SceneObject target)
{
    private protected SceneObject m_GameObject = target;

    public SceneObject RegisteredGameObject => m_GameObject;

    public virtual void Unregister() { }

    public virtual void Update(SceneObject target)
    {
        Unregister();
        m_GameObject = target;
    }
}
