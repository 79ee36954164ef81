using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Disables the launch link check on return while it exists.</summary>
public sealed class DeepLinkManagerOnApplicationPauseDisabler : Component
{
    public static void TryEnablePauseListener(bool enabled)
    {
        if (DeepLinkManager.InstanceExists)
            DeepLinkManager.Instance.IsOnApplicationPauseEnabled = enabled;
    }

    protected override void Enabled() => TryEnablePauseListener(false);

    protected override void Disabled() => TryEnablePauseListener(true);
}
