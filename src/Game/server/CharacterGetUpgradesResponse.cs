namespace Marrowick.Game;

/// <summary>The levels of loyalty of all characters, with what unlocks them.</summary>
public sealed class CharacterGetUpgradesResponse : BaseSuccessResponse
{
    public Dictionary<int, List<CharacterVenueUpgrade>> CharacterLoyaltyUpgrades { get; private set; } = [];

    /// <summary>The player's own levels, by venue.</summary>
    public Dictionary<int, WrappedPlayerUpgradeDict> CurrentCharacterLoyaltyLevelsPerVenue { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        CharacterLoyaltyUpgrades = CharacterVenueUpgradeWithIntId.ReadByCharacter(parser, "characterVenueUpgrades");
        CurrentCharacterLoyaltyLevelsPerVenue = parser.GetParsedObjectsWithIntId(
            "venueToCharacterLoyaltyLevels", WrappedPlayerUpgradeDict.Parse, skipFailedEntries: true);
    }
}
