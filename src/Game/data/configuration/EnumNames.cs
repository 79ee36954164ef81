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
}
