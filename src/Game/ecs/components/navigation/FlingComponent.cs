using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Movement of a thrown object along an arc.</summary>
public sealed class FlingComponent : Cloneable, IComponent
{
    public Vector2 localPositionStart;
    public Vector2 localPositionEnd;
    public float currentFlingDist;
    public float flingSpeed;
    public float flingStartRotation;
    public Action? onArrival;
}
