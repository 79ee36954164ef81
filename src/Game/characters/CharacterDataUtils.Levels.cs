namespace Marrowick.Game;

/// <remarks>How far guests are.</remarks>
public static partial class CharacterDataUtils
{
    /// <summary>How many could rise to their next level.</summary>
    [Unbuilt("collections")]
    public static int GetNumCharactersCanLevelUp(bool excludeAlreadyViewed = false) => 0;
}
