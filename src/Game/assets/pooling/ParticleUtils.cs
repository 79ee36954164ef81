/*
 * Takes effect clones from the shared pooler and gives them back. WillPutWhenEnded stores the path
 * and the clone in the RecycleParticleWhenDone next to the emitter. When the emitter ends, that
 * component calls PutInPool, unless its recycle flag is off, and PutInPool reads the stored pair
 * to learn which object goes to which pool.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pooled particle effects, which return automatically when their last particle has disappeared.</summary>
public static class ParticleUtils
{
    public static ParticleEmitter? WillPutWhenEnded(AssetPath path, SceneObject? parent = null)
    {
        var clone = GetFromPool(path, parent);
        if (clone == null)
            return null;
        var emitter = clone.FindBelow<ParticleEmitter>();
        if (emitter == null)
        {
            DebugUtils.LogError("ParticleUtils.WillPutWhenEnded: No Particle Found. Canceling.", context: clone);
            AssetPooler.Instance.PutOrDestroy(path, clone);
            return null;
        }
        // The emitter may sit below the clone's root, so the root is kept as the object to return.
        RecycleParticleWhenDone.On(emitter).Origin = (path, clone);
        return emitter;
    }

    public static ParticleEmitter? TryPlacePooledParticleAt(
        AssetPath particlePath, GameEntity? positionEntity, Vector3 offset)
    {
        var place = GameEntityLink.GetLinkedTransform(positionEntity);
        if (place == null)
            return null;
        var emitter = WillPutWhenEnded(particlePath);
        // The position is set once and no parent is given, so the effect does not follow the
        // entity.
        if (emitter != null)
            emitter.Transform.Position = place.Position + offset;
        return emitter;
    }

    /// <summary>Effects obtained here are not returned automatically.</summary>
    public static SceneObject? GetFromPool(AssetPath path, SceneObject? parent)
    {
        var clone = AssetPooler.Instance.GetFromPool<SceneObject>(path, loadImmediateFallback: true);
        if (clone == null)
        {
            DebugUtils.LogError("ParticleUtils.WillPutWhenEnded: Object not found by pooler or loader. "
                + $"bundleName={path.bundle} assetName={path.name}");
        }
        else if (parent != null)
            SceneNodeView.AddChild(parent, clone, worldPositionStays: false);
        return clone;
    }

    /// <summary>Ignores effects that were not created here or have already been returned.</summary>
    public static void PutInPool(ParticleEmitter controller)
    {
        var recycler = controller.GetComponent<RecycleParticleWhenDone>();
        if (recycler == null || recycler.Origin is not var (path, root))
            return;
        // Cleared before the return, so that a second call for the same use finds no origin and
        // does not put the clone twice.
        recycler.Origin = null;
        AssetPooler.Instance.PutOrDestroy(path, root);
    }
}
