namespace Marrowick.Game;

/// <summary>A vault event, the player's vault and what came in since the last report.</summary>
public sealed class VaultEventProgressUpdate : ObjectWithIntId
{
    public static readonly Func<DictParser, VaultEventProgressUpdate> Parse = ParseImpl;

    public readonly VaultEvent m_VaultEvent;
    public readonly VaultEventState? m_VaultEventProgress;

    /// <summary>By the key of the hook.</summary>
    public readonly Dictionary<string, ItemQuantity[]> m_VaultRewards;
}
