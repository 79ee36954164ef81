/*
 * Lists the character types; Unknown is first and thus the default value.
 */
namespace Marrowick.Game;

public sealed partial class Character
{
    public enum Type
    {
        Unknown,
        Patient,
        Speedy,
        Generous,
        Specialist,
        Goon,
        Other,
    }
}
