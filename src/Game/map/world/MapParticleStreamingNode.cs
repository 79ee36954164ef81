/*
 * Sets or clears the emitter's material for the streaming base class and switches emission in the
 * same step, so that particles are not emitted without a material.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Streams the material of particles. None are emitted without it.</summary>
public sealed class MapParticleStreamingNode : AMapAssetStreamingNode<Material, ParticleEmitter>
{
    protected override bool LoadsAsync => MapStreamingManager.UseAsyncLoading_Materials;

    protected override bool IsDataSet => Driven != null && Driven.Material != null;

    protected override void Apply(Material? data)
    {
        if (Driven != null)
            (Driven.Material, Driven.Emits) = (data, data != null);
    }
}
