using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brings what particles in town are painted with. Without it none come.</summary>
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
