namespace Marrowick.Game;

public static class EnergyTypeUtils
{
    /// <summary>Without the undefined one.</summary>
    public static readonly int NUM_ENERGY_TYPES = Enum.GetValues<EnergyType>().Length - 1;
}
