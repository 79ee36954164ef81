/*
 * Pairs a world position for spawning with an optional parent transform, which may be null.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class SpawnLocationComponent : Cloneable, IComponent
{
    public Position worldPosition;
    public Transform? parentTransform;
}
