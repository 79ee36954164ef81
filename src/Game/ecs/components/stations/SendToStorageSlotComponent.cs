using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves finished supplies to storage.</summary>
public sealed class SendToStorageSlotComponent : Cloneable, IComponent
{
    public int[] sourceIds = [];
    public int[] destinationIds = [];
}
