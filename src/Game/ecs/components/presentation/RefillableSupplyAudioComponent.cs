/*
 * Names the sounds of a refillable supply: a loop, an increment and a finish for refilling, then
 * pickup and delivery.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

[PlainView]
public sealed class RefillableSupplyAudioComponent : Cloneable, IComponent
{
    public string refillLoop = "";
    public string refillIncrement = "";
    public string refillFinish = "";
    public string pickupSupplyRefill = "";
    public string deliverSupplyRefill = "";
}
