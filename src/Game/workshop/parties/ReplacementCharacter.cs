/*
 * Pairs a character id with a display name and defines the order used in the dropdowns. Names are
 * compared only if neither side is the original and this name is not empty; otherwise ids decide.
 */
namespace Marrowick.Game;

/// <summary>Character that can replace a guest.</summary>
public sealed class ReplacementCharacter(int id, string name) : IComparable<ReplacementCharacter>
{
    /// <summary>
    /// Comes before positive ids, as comparing 0 with 7 is negative whatever the names are.
    /// </summary>
    public const int kOriginalCharacterId = 0;
    public const string kOriginalCharacterName = "(Original)";

    /// <summary>Stands for no replacement.</summary>
    public static readonly ReplacementCharacter Original = new(kOriginalCharacterId, kOriginalCharacterName);

    public readonly int id = id;
    public readonly string name = name;

    /// <summary>Sorts by name, with the original first.</summary>
    public int CompareTo(ReplacementCharacter? other) =>
        other is not null && name.Length > 0 && id != kOriginalCharacterId && other.id != kOriginalCharacterId
            ? string.Compare(name, other.name, StringComparison.CurrentCulture)
            : id.CompareTo(other?.id ?? kOriginalCharacterId);

    /// <summary>
    /// A character with id 42 and no name appears as "42".
    /// </summary>
    public override string ToString() => name.Length > 0 ? name : $"{id}";
}
