/*
 * Appends an array as a bracketed list, so 1 and 2 become "[1, 2]"; null adds nothing.
 */
using System.Text;

namespace Marrowick.Game;

public static class StringBuilderExtensions
{
    /// <summary>Appends nothing for an empty array.</summary>
    public static StringBuilder AppendJoin<T>(this StringBuilder sb, T[]? items) =>
        items is null || items.Length == 0 ? sb : sb.Append('[').AppendJoin(", ", items).Append(']');
}
