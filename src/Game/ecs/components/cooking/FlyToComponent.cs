/*
 * Keeps the two ends of the flight in world space, its elapsed and total time, and the destination
 * by id.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>State of an ingredient in flight.</summary>
public sealed class FlyToComponent : Cloneable, IComponent
{
    public Vector3 startWorldPosition;
    public Vector3 endWorldPosition;
    public float currentTime;
    public float totalTime;
    public int destinationEntityId;
    public bool selfDestructsOnArrival;
}
