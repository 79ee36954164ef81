using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves the loading bar's share for texts and configuration.</summary>
public sealed class ConfigProgressTracker : Component
{
    public BundleProgressView? m_ProgressView;
}
