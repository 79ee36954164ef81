using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Notifies the fish of nearby objects.</summary>
public sealed class MG1FoodDetector : Component
{
    [Authored] internal MG1NibbetController m_Controller = null!;

    protected override void TriggerEntered(Collider other) => m_Controller.PlayEatAnimation(other);
}
