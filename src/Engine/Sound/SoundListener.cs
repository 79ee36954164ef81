namespace Marrowick.Engine;

/// <summary>Position from which 3D sounds are heard. The one that was enabled last is used.</summary>
public sealed class SoundListener : Component
{
    protected internal override void Enabled() => SceneObject.Host.Sounds.Listeners.Add(this);

    protected internal override void Disabled() => SceneObject.Host.Sounds.Listeners.Remove(this);
}
