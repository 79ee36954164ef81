/*
 * Combines an event, its progress and its rewards, read from one record. Parse reads the event
 * before calling the constructor, because the base class needs its id, which is 0 without an
 * event.
 */
namespace Marrowick.Game;

/// <summary>State of a vault event, with the rewards added since the last report.</summary>
public sealed class VaultEventProgressUpdate(VaultEvent? vaultEvent, DictParser parser)
    : ObjectWithIntId(vaultEvent?.id ?? 0)
{
    public static readonly Func<DictParser, VaultEventProgressUpdate> Parse =
        parser => new(parser.GetParsedObject("vaultEvent", VaultEvent.Parse), parser);

    public readonly VaultEvent? m_VaultEvent = vaultEvent;
    public readonly VaultEventState? m_VaultEventProgress = parser.GetParsedObject("progress", VaultEventState.Parse);

    /// <summary>Keyed by the hook that granted them.</summary>
    public readonly Dictionary<string, ItemQuantity[]> m_VaultRewards = ReadRewards(parser);

    private static Dictionary<string, ItemQuantity[]> ReadRewards(DictParser parser)
    {
        // Wraps the nested dictionary in a parser of its own, so that each hook's key can be read
        // as a list of items.
        var rewards = new DictParser(
            parser.GetOptDict("rewardsByHook", null), "VaultEventProgressUpdate.rewardsByHook");
        // A null SourceDict gives an empty dictionary, not null.
        return (rewards.SourceDict ?? []).Keys.ToDictionary(
            hook => hook, hook => rewards.GetParsedObjects(hook, ItemQuantity.Parse));
    }
}
