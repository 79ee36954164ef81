namespace Marrowick.Game;

/// <summary>A vault event, the player's vault and what has come in since the last report.</summary>
public sealed class VaultEventProgressUpdate(VaultEvent? vaultEvent, DictParser parser)
    : ObjectWithIntId(vaultEvent?.id ?? 0)
{
    public static readonly Func<DictParser, VaultEventProgressUpdate> Parse =
        parser => new(parser.GetParsedObject("vaultEvent", VaultEvent.Parse), parser);

    public readonly VaultEvent? m_VaultEvent = vaultEvent;
    public readonly VaultEventState? m_VaultEventProgress = parser.GetParsedObject("progress", VaultEventState.Parse);

    /// <summary>By the key of the hook that paid them.</summary>
    public readonly Dictionary<string, ItemQuantity[]> m_VaultRewards = ReadRewards(parser);

    private static Dictionary<string, ItemQuantity[]> ReadRewards(DictParser parser)
    {
        var rewards = new DictParser(
            parser.GetOptDict("rewardsByHook", null), "VaultEventProgressUpdate.rewardsByHook");
        return (rewards.SourceDict ?? []).Keys.ToDictionary(
            hook => hook, hook => rewards.GetParsedObjects(hook, ItemQuantity.Parse));
    }
}
