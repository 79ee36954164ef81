using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Waits for the end of the emitter on its object.</summary>
public sealed class RecycleParticleWhenDone : Component
{
    public bool recycle = true;
    public Action? onFinish;

    /// <summary>Pool path and clone of the effect while it is in use.</summary>
    internal (AssetPath Path, SceneObject Root)? Origin { get; set; }

    /// <summary>Returns the component next to the emitter, adding it if necessary.</summary>
    public static RecycleParticleWhenDone On(ParticleEmitter emitter)
    {
        var found = emitter.GetComponent<RecycleParticleWhenDone>();
        return found != null ? found : emitter.SceneObject.AddComponent<RecycleParticleWhenDone>();
    }

    public void Init(Action? callback, bool recycle)
    {
        onFinish = callback;
        this.recycle = recycle;
    }

    protected override void Created()
    {
        var emitter = GetComponent<ParticleEmitter>();
        if (emitter == null)
            return;
        emitter.End = EmitterEnd.Nothing;
        emitter.Ended += OnEnded;
    }

    private void OnEnded(ParticleEmitter emitter)
    {
        if (recycle)
            ParticleUtils.PutInPool(emitter);
        onFinish?.Invoke();
    }
}
