using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where the picked box of a layout goes: to the front, and from there into the van.</summary>
public sealed class SlotShuffleGroup : Component
{
    [Authored] internal Transform? m_SelectedSlotNode;

    /// <summary>Its animator throws what hangs on it into the van.</summary>
    [Authored] internal SceneObject? m_TruckMechanimAnimNode;

    public Transform? SelectedSlotNode => m_SelectedSlotNode;

    public SceneObject? TruckMechanimAnimNode => m_TruckMechanimAnimNode;
}
