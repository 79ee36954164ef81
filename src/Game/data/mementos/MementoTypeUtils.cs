/*
 * Converts the text of a memento type to its enum value with a dictionary built once from the
 * enum's names.
 */
namespace Marrowick.Game;

public static class MementoTypeUtils
{
    private static readonly Dictionary<string, MementoType> s_ByText =
        Enum.GetValues<MementoType>().ToDictionary(type => EnumNames.Lower(type));

    public static MementoType Parse(string s)
    {
        // A failed lookup sets type to Undefined, which is returned after logging.
        if (!s_ByText.TryGetValue(s, out var type))
            DebugUtils.LogError($"Unknown memento type '{s}'! Do you need to add an enum case for this?");
        return type;
    }
}
