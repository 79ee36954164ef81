/*
 * Declares energy kinds, separate from the EnergyType that Constants switches on.
 */
namespace Marrowick.Game;

public sealed partial class StaticConfig
{
    public enum EnergyType
    {
        Undefined = -1,
        Standard,
        LTEvent,
    }
}
