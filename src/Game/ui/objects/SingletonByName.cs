using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps its object alive across scenes. Further objects with the same name are destroyed.</summary>
public sealed class SingletonByName : Component
{
    private string? m_TakenName;

    protected override void Created()
    {
        if (!GameState.Of<TakenNames>().Add(SceneObject.Name))
        {
            SceneObject.Destroy();
            return;
        }
        m_TakenName = SceneObject.Name;
        Runtime.Scenes.MakeSurvivor(SceneObject);
    }

    /// <summary>Allows another object with this name.</summary>
    protected override void Destroyed()
    {
        if (m_TakenName is not null)
            GameState.Of<TakenNames>().Remove(m_TakenName);
    }

    private sealed class TakenNames : HashSet<string>;
}
