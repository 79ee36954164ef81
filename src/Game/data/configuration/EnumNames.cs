namespace Marrowick.Game;

/// <summary>Looks up enum members by exact name, without reporting unknown ones.</summary>
internal static class EnumNames
{
    public static T Find<T>(string? text, T otherwise) where T : struct, Enum =>
        Names<T>.All.GetValueOrDefault(text ?? "", otherwise);

    // Enum.Parse would also accept numbers and lists.
    private static class Names<T> where T : struct, Enum
    {
        public static readonly Dictionary<string, T> All = Enum.GetNames<T>().ToDictionary(name => name, Enum.Parse<T>);
    }

    /// <summary>Returns the member's name with a lower-case first letter.</summary>
    public static string Lower<T>(T member) where T : struct, Enum
    {
        var name = member.ToString();
        return char.ToLowerInvariant(name[0]) + name[1..];
    }
}
