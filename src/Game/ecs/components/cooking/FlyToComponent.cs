using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>An ingredient in the air.</summary>
public sealed class FlyToComponent : Cloneable, IComponent
{
    public Vector3 startWorldPosition;
    public Vector3 endWorldPosition;
    public float currentTime;
    public float totalTime;
    public int destinationEntityId;
    public bool selfDestructsOnArrival;
}
