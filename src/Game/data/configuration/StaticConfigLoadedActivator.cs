/*
 * Activates its object at once if the configuration is already loaded, or else waits for OnLoaded.
 */
namespace Marrowick.Game;

/// <summary>Shows its object once the configuration is loaded.</summary>
public sealed class StaticConfigLoadedActivator : AllOfActivator
{
    protected override void Created()
    {
        base.Created();
        if (StaticConfigController.Instance.IsConfigLoaded)
            Activate();
        else
            StaticConfigController.Instance.OnLoaded += Activate;
    }

    protected override void Destroyed()
    {
        // Removing a handler that was not added does nothing, so this also suits objects activated
        // directly in Created.
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= Activate;
        base.Destroyed();
    }

    private void Activate() => SetOkToActivate(true);
}
