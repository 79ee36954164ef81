using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Transform of the loot pile at this station.</summary>
[PlainView]
public sealed class LootSpawnTransformComponent : Cloneable, IComponent
{
    public Vector3 localPosition;

    /// <summary>Euler angles in degrees.</summary>
    public Vector3 localRotation;

    public Vector3 localScale = Vector3.One;

    /// <summary>Adds position, rotation and scale to those of the pile instead of replacing them.</summary>
    public bool isOffsetValues;
}
