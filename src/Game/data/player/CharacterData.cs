/*
 * Reads one character's level, hearts and skins from parsed player data and answers questions
 * about them. GetHeartsInVenue searches the instance's own entries, while the static
 * HasReachedLevel looks the character up through PlayerDataController, so that controller must
 * exist first.
 */
namespace Marrowick.Game;

/// <summary>Player's progress with a guest character.</summary>
public sealed class CharacterData(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, CharacterData> Parse = parser => new(parser);

    public int Level = parser.GetInt("level");
    public int Hearts = parser.GetInt("hearts");
    public int CurrentSkinId = parser.GetInt("currentSkinId");
    public int OwnedSkinOverrideId = parser.GetInt("ownedSkinOverrideId");
    public int[] OwnedSkins = parser.GetIntArray("ownedSkins");
    public string[] LocIdJournal = parser.GetStringArray("locIdJournal");
    /// <summary>
    /// A record without isLocked counts as locked.
    /// </summary>
    public bool Locked = parser.GetOptBool("isLocked", true);
    public HeartsInVenue[] heartsEarnedInVenue = parser.GetParsedObjects("heartsEarnedInVenue", HeartsInVenue.Parse);

    /// <summary>
    /// Takes the first entry with this venue id; without one the result is 0.
    /// </summary>
    public int GetHeartsInVenue(int venue) =>
        Array.Find(heartsEarnedInVenue, hearts => hearts.id == venue)?.quantity ?? 0;

    /// <summary>Returns true for a character whom the player has not met.</summary>
    public static bool HasReachedLevel(int characterId, int level) =>
        PlayerDataController.Instance.GetCharacterData(characterId) is not { } character || character.Level >= level;
}
