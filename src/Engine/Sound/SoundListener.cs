namespace Marrowick.Engine;

/// <summary>Sounds of the world are heard from where this object is. The latest that was switched on counts.</summary>
public sealed class SoundListener : Component
{
    protected internal override void Enabled() => SceneObject.Host.Sounds.Listeners.Add(this);

    protected internal override void Disabled() => SceneObject.Host.Sounds.Listeners.Remove(this);
}
