/*
 * Names the sounds for picking up and dropping off a supply.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SupplyAudioComponent : Cloneable, IComponent
{
    public string pickupSfx = "";
    public string dropOffSfx = "";
}
