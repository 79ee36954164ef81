/*
 * Names one object and the local position and angles it should get, each applied only if its flag
 * is set.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Target position of an object.</summary>
public sealed class TransformSetting
{
    public Transform targetTransform = null!;
    public bool changeLocalPosition = true;
    public Vector3 localPosition;
    public bool changeLocalRotation = true;
    public Vector3 localRotation;
}
