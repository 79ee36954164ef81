using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets a random scale each time the object is enabled.</summary>
public sealed class SetRandomScale : Component
{
    [Authored] internal float minScale = 1;
    [Authored] internal float maxScale = 1;

    protected override void Enabled() => Transform.LocalScale = new Vector3(Runtime.Random.Range(minScale, maxScale));
}
