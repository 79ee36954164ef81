using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Has another size each time that it appears.</summary>
public sealed class SetRandomScale : Component
{
    [Authored] internal float minScale = 1;
    [Authored] internal float maxScale = 1;

    protected override void Enabled() => Transform.LocalScale = new Vector3(Runtime.Random.Range(minScale, maxScale));
}
