namespace Marrowick.Game;

/// <summary>Makes its children only when something enables it.</summary>
public sealed class OnLogsEnabledInstantiator : OnEnablePrefabInstantiator
{
    protected override void Created() => IsEnabled = false;
}
