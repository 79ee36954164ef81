using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Calls <see cref="ServicesManager"/> each frame.</summary>
[FrameOrder(-1)]
public sealed class ServicesUpdater : Component
{
    /// <summary>Whether a new updater is created when this one is destroyed.</summary>
    internal bool EnableResiliency { get; set; } = true;

    protected override void Frame() => ServicesManager.InstanceOrNull?.UpdateServices();

    protected override void Disabled() => Reinstate();

    protected override void Destroyed() => Reinstate();

    private void Reinstate()
    {
        if (EnableResiliency)
            ServicesManager.Instance.ReinstateServicesUpdater(this);
    }
}
