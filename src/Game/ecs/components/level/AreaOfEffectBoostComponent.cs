/*
 * Describes a boost that reaches entities within a radius of a source transform, with flags for
 * how it is applied and drawn. Source, boost and prefab are nullable, so a reader must check them
 * first.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Affects all entities near its source.</summary>
public sealed class AreaOfEffectBoostComponent : IComponent
{
    public float radius2D;
    public Transform? source;

    /// <summary>Excludes these objects and their descendants.</summary>
    public List<Transform> excludedRoots = [];

    public Boost? boost;
    public LazyPooledPrefab? sourceApplyingPrefab;
    public bool willPauseInActivitySpace;
    public bool instant;
    public bool depthSortsRelativeToSource;
    public bool offsetsSourceFromFeetToCenter;
    public bool flingsProjectile;

    /// <summary>
    /// Leaves out source and boost while they are null: a radius of 2.5 with neither gives
    /// AreaOfEffectBoost(2.50).
    /// </summary>
    public override string ToString() =>
        $"AreaOfEffectBoost({radius2D:N2}{(source == null ? "" : $", source={source.Position}")}"
        + $"{(boost is null ? "" : $", boost={boost}")})";
}
