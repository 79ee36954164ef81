using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The heartbeat of all services.</summary>
[FrameOrder(-1)]
public sealed class ServicesUpdater : Component
{
    /// <summary>While set, losing this component brings up another in its place.</summary>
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
