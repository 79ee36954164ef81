using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets its object outlive the scene. Of several with one name only the first stays.</summary>
public sealed class SingletonByName : Component
{
    private string? m_TakenName;

    protected override void Created()
    {
        if (!GameState.Of<HashSet<string>>().Add(SceneObject.Name))
        {
            SceneObject.Destroy();
            return;
        }
        m_TakenName = SceneObject.Name;
        Runtime.Scenes.MakeSurvivor(SceneObject);
    }

    /// <summary>The next one may come.</summary>
    protected override void Destroyed()
    {
        if (m_TakenName is not null)
            GameState.Of<HashSet<string>>().Remove(m_TakenName);
    }
}
