using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Passes finished supplies on to the shelf.</summary>
public sealed class SendToStorageSlotComponent : Cloneable, IComponent
{
    public int[] sourceIds = [];
    public int[] destinationIds = [];
}
