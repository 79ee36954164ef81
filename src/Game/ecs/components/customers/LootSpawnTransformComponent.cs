using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>How a pile lies on this station.</summary>
[PlainView]
public sealed class LootSpawnTransformComponent : Cloneable, IComponent
{
    public Vector3 localPosition;

    /// <summary>Degrees about each axis.</summary>
    public Vector3 localRotation;

    public Vector3 localScale = Vector3.One;

    /// <summary>All three are added to what the pile brings along, the scale too; else they replace it.</summary>
    public bool isOffsetValues;
}
