using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Effects played when a place changes to the design on this object.</summary>
public sealed class MapItemEnableFx : Component
{
    /// <summary>Z offset of the particles, which keeps falling ones in front of the town.</summary>
    private const float Depth = 20;

    /// <summary>Particle template. If null, it is loaded from the bundle below.</summary>
    [Authored] internal SceneObject? particleFxPrefab;

    /// <summary>Particles when the player pays stars for a design, which has been visible since it was selected.</summary>
    [Authored] internal SceneObject? paidFxPrefab;

    [Authored] internal string particleBundleName = "";
    [Authored] internal string particlePrefabName = "";

    /// <summary>Frame animation. If null, it is loaded from the bundle below.</summary>
    [Authored] internal FlashAnimRTData? flashData;

    [Authored] internal string flashBundleName = "";
    [Authored] internal string flashAssetName = "";
    [Authored] internal string labelToPlay = "";

    public Vector2 offset;

    [Authored] internal float scale = 1;
    [Authored] internal int sortOrder = -1;

    /// <summary>Layer above the designs, for effects in the air.</summary>
    [Authored] internal SortingLayer sortingLayer;

    public void Play()
    {
        Find(particleFxPrefab, particleBundleName, particlePrefabName, "particle fx prefab", PlayParticles);
        Find(flashData, flashBundleName, flashAssetName, "flash data", PlayFrames);
    }

    public void PlayPaid()
    {
        if (paidFxPrefab != null)
            PlayParticles(paidFxPrefab);
    }

    private void Find<T>(T? own, string bundle, string name, string what, Action<T> play) where T : EngineObject
    {
        var path = new AssetPath(bundle, name);
        if (own != null)
        {
            play(own);
        }
        else if (bundle.Length > 0 && name.Length > 0 && MapStreamingUtils.CanLoadSyncImmediately(path))
        {
            MapStreamingUtils.LoadSyncOrAsync<T>(loadAsync: true, path, (_, loaded) =>
            {
                if (loaded == null)
                    Log.Error($"failed to load {what}: {bundle} / {name}");
                else if (this != null)
                    play(loaded);
            });
        }
    }

    private void PlayParticles(SceneObject template)
    {
        var made = template.CopyUnder(SceneObject);
        made.Transform.LocalPosition = new Vector3(offset, Depth);
        made.Transform.LocalScale = new Vector3(scale);
        Sort(made);
        var emitter = made.FindBelow<ParticleEmitter>(withInactive: true);
        if (emitter != null)
            emitter.Ended += _ => made.Destroy();
    }

    private void PlayFrames(FlashAnimRTData data)
    {
        var made = SceneObject.Create("MapItemEnableFx", SceneObject);
        made.Transform.LocalPosition = new Vector3(offset, 0);
        made.Transform.LocalScale = new Vector3(scale, scale, 1);
        Sort(made);
        made.AddComponent<MeshRenderer>();
        made.AddComponent<FlashAnimRenderer>().Data = data;
        var player = made.AddComponent<FlashAnimController>();
        player.Play(labelToPlay, playLooped: false);
        made.DestroyAfter((player.LabelEndFrame - player.LabelStartFrame + 1) * player.LabelTimePerFrame);
    }

    private void Sort(SceneObject made)
    {
        var group = made.AddComponent<SortingGroup>();
        (group.SortingLayer, group.SortingOrder) = (sortingLayer, sortOrder);
    }
}
