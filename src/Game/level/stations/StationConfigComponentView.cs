namespace Marrowick.Game;

/// <summary>
/// Requests the configuration of the station that will be placed here. The component is empty until then.
/// </summary>
public sealed class StationConfigComponentView : AComponentView<StationConfigComponent>
{
    protected override void Complete()
    {
        m_ReplaceComponentDuringSetupEnabled = false;
        if (!Entity.hasStationConfig)
            Entity.AddStationConfig(null, null, null);
    }
}
