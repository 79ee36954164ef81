/*
 * Answers questions about progress by walking the player's record from venue to chapter to level.
 * A gap at any step, or no player at all, gives null, which the star counts turn into 0.
 */
namespace Marrowick.Game;

/// <summary>How far the player is. What has a progress record is unlocked.</summary>
public sealed partial class PlayerDataController
{
    public VenueProgress? GetVenueProgress(int venueId) => Player?.VenueProgressMap.GetValueOrDefault(venueId);

    public LevelProgress? GetLevelProgress(int venueId, int chapterId, int levelId) =>
        GetVenueProgress(venueId)?.chapters.GetValueOrDefault(chapterId)?.levels.GetValueOrDefault(levelId);

    /// <summary>
    /// Level 0 of chapter 0 is open in any venue even without a record, so that there is somewhere
    /// to begin.
    /// </summary>
    public bool IsFiniteLevelUnlocked(int venueId, int chapterId, int levelId) =>
        GetLevelProgress(venueId, chapterId, levelId) is not null || chapterId == 0 && levelId == 0;

    /// <summary>The level's stars.</summary>
    public int GetNumWinConditionsMet(Level? level) =>
        level is null ? 0 : GetNumWinConditionsMet(level.venueId, level.chapterId, level.id);

    public int GetNumWinConditionsMet(int venueId, int chapterId, int levelId) =>
        GetLevelProgress(venueId, chapterId, levelId)?.winConditionsMet.Length ?? 0;

    public CharacterData? GetCharacterData(int characterId) => Player?.Characters.GetValueOrDefault(characterId);

    public Memento? GetMementoWithId(int id) => Player?.Mementos.FirstOrDefault(memento => memento.id == id);

    /// <summary>1 is complete; 0 for a memento that nobody knows.</summary>
    public float GetMementoProgressPercent(int id)
    {
        var owned = GetMementoWithId(id);
        var target = StaticConfigController.Instance.GetMementoWithId(id)?.target ?? 0;
        // The owned memento's own target decides completion; the configured one only scales the
        // fraction. An unfinished memento at 3 with a configured target of 12 gives 0.25, the cast
        // keeping the division from rounding down to 0.
        if (owned is not null && owned.progress >= owned.target)
            return 1;
        return target == 0 ? 0 : (float)(owned?.progress ?? 0) / target;
    }
}
