using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Base of coordinate systems that map the flat floor of the game logic to a floor drawn in perspective.
/// </summary>
public abstract class ACoordSystem : Component
{
    public const int kNumIterations = 12;

    /// <summary>Scale of everything on this floor.</summary>
    [Authored] internal float m_UniformScaleMultiplier = 1;

    /// <summary>Most recently enabled system; null in a venue with a flat floor.</summary>
    public static ACoordSystem? DefaultSystem
    {
        get => GameState.Of<Shared>().Default;
        set => GameState.Of<Shared>().Default = value;
    }

    public float UniformScaleMultiplier => m_UniformScaleMultiplier;

    public abstract ConvertResult ConvertLocalPoint(Vector3 localPos2d, float height);

    public abstract Vector3 UnconvertLocalPoint(Vector3 localPos2d, float height, int numNumericalIterations);

    public ConvertResult ConvertWorldPoint(Vector3 worldPos, float height)
    {
        var result = ConvertLocalPoint(Transform.FromWorld(worldPos), height);
        result.ConvertFromLocalToWorldCoords(Transform);
        return result;
    }

    public Vector3 UnconvertWorldPoint(Vector3 worldPos, float height, int numNumericalIterations) =>
        Transform.ToWorld(UnconvertLocalPoint(Transform.FromWorld(worldPos), height, numNumericalIterations));

    protected override void Enabled() => DefaultSystem = this;

    private sealed class Shared
    {
        public ACoordSystem? Default;
    }
}
