using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Value of an animated field: up to four numbers, or a sprite or other asset.</summary>
public record struct ClipValue
{
    public Vector4 Numbers;
    public EngineObject? Asset;

    public static ClipValue Of<TValue>(TValue value) => typeof(EngineObject).IsAssignableFrom(typeof(TValue))
        ? new ClipValue { Asset = (EngineObject?)(object?)value }
        : new ClipValue { Numbers = ClipNumbers<TValue>.From(value) };
}
