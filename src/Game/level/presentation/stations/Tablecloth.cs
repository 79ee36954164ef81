using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a different tablecloth at certain places, since all tables share one template.</summary>
public sealed class Tablecloth : Component
{
    [Authored] internal SpriteRenderer m_Picture = null!;
    [Authored] internal Sprite m_Other;
    [Authored] internal string[] m_PlacesOfOther = [];

    protected override void Started()
    {
        if (SceneObject.Parent != null && m_PlacesOfOther.Contains(SceneObject.Parent.Name))
            m_Picture.Sprite = m_Other;
    }
}
