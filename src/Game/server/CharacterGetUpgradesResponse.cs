namespace Marrowick.Game;

/// <summary>The levels of loyalty of all characters, with what unlocks them.</summary>
public sealed class CharacterGetUpgradesResponse : BaseSuccessResponse
{
    public Dictionary<int, List<CharacterVenueUpgrade>> CharacterLoyaltyUpgrades { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        CharacterLoyaltyUpgrades = CharacterVenueUpgradeWithIntId.ReadByCharacter(parser, "characterVenueUpgrades");
    }
}
