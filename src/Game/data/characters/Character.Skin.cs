/*
 * Describes one skin of a character. Loading takes two steps: the constructor reads plain values
 * and ids, then DoPostProcessing looks up the tags and events for these ids in StaticConfig. Until
 * then, both resolved arrays are empty.
 */
namespace Marrowick.Game;

public sealed partial class Character
{
    public sealed class Skin(DictParser parser)
        : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets()), IPostProcessableObject<StaticConfig>
    {
        public const string kSkinNameStringIdPrefix = "CharacterSkinName_";
        public const string kSkinUnlockRequirementStringIdPrefix = "CharacterSkinUnlockReq_";

        public static readonly Func<DictParser, Skin> Parse = parser => new(parser);

        public readonly int characterId = parser.GetInt("characterId");
        public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);
        public readonly bool isPurchasable = parser.GetOptBool("isPurchasable", true);
        public readonly string name = parser.GetOptString("name", "");
        public readonly int baseSkinLevel = parser.GetOptInt("baseSkinLevel", 0);
        public readonly string[] tagIds = parser.GetTagIds();
        public readonly int[] lootNIPEventIds = parser.GetIntArray("lootEventTemplateIds");

        public Tag[] tags { get; private set; } = [];

        /// <summary>One entry per id; null for unknown ids.</summary>
        public LTEvent?[] lootNIPEvents { get; private set; } = [];

        public void DoPostProcessing(StaticConfig staticConfig)
        {
            // Needs the tables of staticConfig to be filled already, as the ids are resolved here
            // and the results are stored.
            tags = staticConfig.GetTags(tagIds);
            // Order and length are kept, so index i here belongs to lootNIPEventIds[i]. Ids [7, 0]
            // give the event 7 and then null, provided that no event has the id 0.
            lootNIPEvents = [.. lootNIPEventIds.Select(eventId => FindEvent(staticConfig, eventId))];
        }

        private LTEvent? FindEvent(StaticConfig staticConfig, int eventId)
        {
            var found = staticConfig.ltEvents.GetValueOrDefault(eventId);
            // Id 0 may be absent without an error. Another unknown id is logged, but also gives
            // null, so callers must check the entries.
            if (found == null && eventId != 0)
            {
                DebugUtils.LogError(
                    $"Character with id '{id}' has an invalid loot nip event reference of id '{eventId}'!");
            }
            return found;
        }
    }
}
