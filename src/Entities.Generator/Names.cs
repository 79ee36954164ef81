using Microsoft.CodeAnalysis.CSharp;

namespace Marrowick.Entities.Generator;

internal static class Names
{
    public static string Capital(string name) => char.ToUpperInvariant(name[0]) + name.Substring(1);

    public static string Lower(string name) => char.ToLowerInvariant(name[0]) + name.Substring(1);

    /// <summary>Returns the name with a lower-case first letter, escaped if that makes it a keyword.</summary>
    public static string Variable(string name) => Escape(Lower(name));

    public static string Escape(string name) =>
        SyntaxFacts.GetKeywordKind(name) == SyntaxKind.None ? name : "@" + name;

    /// <summary>
    /// Returns the name without the suffix. Unchanged when it does not have the suffix or consists of nothing else.
    /// </summary>
    public static string Without(this string name, string ending) =>
        name.Length > ending.Length && name.EndsWith(ending, StringComparison.Ordinal)
            ? name.Substring(0, name.Length - ending.Length)
            : name;
}
