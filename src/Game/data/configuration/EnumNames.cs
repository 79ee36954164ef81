namespace Marrowick.Game;

/// <summary>Members of enumerations by their exact name, without a word about unknown ones.</summary>
internal static class EnumNames
{
    public static T Find<T>(string? text, T otherwise) where T : struct, Enum =>
        Names<T>.All.GetValueOrDefault(text ?? "", otherwise);

    // The enumeration's own parser would also take numbers and lists.
    private static class Names<T> where T : struct, Enum
    {
        public static readonly Dictionary<string, T> All = Enum.GetNames<T>().ToDictionary(name => name, Enum.Parse<T>);
    }

    /// <summary>The member's name with a small first letter.</summary>
    public static string Lower<T>(T member) where T : struct, Enum
    {
        var name = member.ToString();
        return char.ToLowerInvariant(name[0]) + name[1..];
    }
}
