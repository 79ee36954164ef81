namespace Marrowick.Game;

/// <summary>Creates its children only when enabled by another component.</summary>
public sealed class OnLogsEnabledInstantiator : OnEnablePrefabInstantiator
{
    protected override void Created() => IsEnabled = false;
}
