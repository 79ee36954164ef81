namespace Marrowick.Game;

/// <summary>Asks for the configuration of the station that is set up here. Until then it is empty.</summary>
public sealed class StationConfigComponentView : AComponentView<StationConfigComponent>
{
    protected override void Complete()
    {
        m_ReplaceComponentDuringSetupEnabled = false;
        if (!Entity.hasStationConfig)
            Entity.AddStationConfig(null, null, null);
    }
}
