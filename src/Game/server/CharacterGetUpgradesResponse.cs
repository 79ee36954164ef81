namespace Marrowick.Game;

/// <summary>How far each character's loyalty can grow, and who takes part in which chapter.</summary>
public sealed class CharacterGetUpgradesResponse : BaseSuccessResponse
{
    private sealed class Latest
    {
        public Dictionary<ChapterPath, List<int>>? ActiveCharacters;
    }

    /// <summary>Of the last answer; none when it did not say.</summary>
    public static Dictionary<ChapterPath, List<int>>? ChapterActiveCharacterIds =>
        GameState.Of<Latest>().ActiveCharacters;

    /// <summary>By character.</summary>
    public Dictionary<int, List<CharacterVenueUpgrade>> CharacterLoyaltyUpgrades { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        CharacterLoyaltyUpgrades = CharacterVenueUpgradeWithIntId.ByCharacter(
            parser.GetParsedObjects("characterVenueUpgrades", CharacterVenueUpgradeWithIntId.Parse));
        var chapters = parser.GetOptDict("chapterCharacterIds", null);
        GameState.Of<Latest>().ActiveCharacters = chapters is null ? null : ReadChapters(chapters);
    }

    private static Dictionary<ChapterPath, List<int>> ReadChapters(Dictionary<string, object?> chapters)
    {
        var active = new Dictionary<ChapterPath, List<int>>();
        foreach (var (name, characters) in chapters)
        {
            var ids = name.Split(',');
            if (ids.Length != 2)
            {
                DebugUtils.LogError($"Error parsing chapter in chapterCharacterIds: {name}");
                continue;
            }
            var list = characters as List<object?> ?? [];
            if (list.TrueForAll(id => id is long and >= int.MinValue and <= int.MaxValue))
                active.Add(new ChapterPath(int.Parse(ids[0]), int.Parse(ids[1])), list.ConvertAll(id => (int)(long)id!));
            else
                DebugUtils.LogError($"Error parsing character ids in chapterCharacterIds: {string.Join(", ", list)}");
        }
        return active;
    }
}
