namespace Marrowick.Game;

/// <summary>Lets its object appear once the configuration is there.</summary>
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
        if (StaticConfigController.InstanceOrNull is { } config)
            config.OnLoaded -= Activate;
        base.Destroyed();
    }

    private void Activate() => SetOkToActivate(true);
}
