namespace Marrowick.Game;

/// <summary>Follows an option of the developer panels.</summary>
public sealed class CheatOptionActivator : AOptionActivator<CheatOptionActivator.Option>
{
    public enum Option
    {
        None,
        VenueOptimizationDiagnostics,
        TotemBoostAnimation,
    }
}
