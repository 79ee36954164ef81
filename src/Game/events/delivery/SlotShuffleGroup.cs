using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves the picked box of a layout to the front, and from there into the van.</summary>
public sealed class SlotShuffleGroup : Component
{
    [Authored] internal Transform m_SelectedSlotNode;

    /// <summary>Animated node that throws its children into the van.</summary>
    [Authored] internal SceneObject m_TruckMechanimAnimNode;

    public Transform SelectedSlotNode => m_SelectedSlotNode;

    public SceneObject TruckMechanimAnimNode => m_TruckMechanimAnimNode;
}
