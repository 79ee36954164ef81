using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Part of the fish that boots can touch.</summary>
public sealed class MG1BootDetector : Component
{
    [Authored] internal MG1NibbetController m_Controller = null!;

    /// <summary>Whether a boot that touches this part costs a life.</summary>
    [Authored] internal bool m_Hurts;

    protected override void TriggerEntered(Collider other)
    {
        if (other.SceneObject.Tag == MiniGameTags.Bomb)
            m_Controller.TouchBoot(other.SceneObject.GetComponent<FoodObject>()!, m_Hurts);
    }
}
