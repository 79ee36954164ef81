/*
 * Names the asset of the flash animation for the arrival of a flung object.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class FlingArrivalFlashAnimComponent : Cloneable, IComponent
{
    public AssetPath effectPath;
}
