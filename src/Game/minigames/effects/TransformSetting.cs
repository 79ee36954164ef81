using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where an object belongs.</summary>
public sealed class TransformSetting
{
    public Transform targetTransform = null!;
    public bool changeLocalPosition = true;
    public Vector3 localPosition;
    public bool changeLocalRotation = true;
    public Vector3 localRotation;
}
