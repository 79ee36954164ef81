using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>While it is there, a player who comes back is not led elsewhere by his launch link.</summary>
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
