namespace Marrowick.Game;

public static class EnergyTypeUtils
{
    /// <summary>Excludes the undefined type.</summary>
    public static readonly int NUM_ENERGY_TYPES = Enum.GetValues<EnergyType>().Length - 1;
}
