/*
 * Sets how long a supply transfer lasts and the name prefix of the receiving stations.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class SupplyTransferStationComponent : Cloneable, IComponent
{
    public float transferDuration;
    public string recipientStationPrefix = "";
}
