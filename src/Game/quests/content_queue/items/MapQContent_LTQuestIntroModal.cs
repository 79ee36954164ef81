/*
 * Opens the intro of a quest chain if the chain is ready to start when its turn comes. Consume
 * sets m_IsActive before it shows the window, and hands over OnDone as the window's callback.
 */
namespace Marrowick.Game;

/// <summary>Announces a quest chain, in its own window if it has one.</summary>
public sealed class MapQContent_LTQuestIntroModal(LTActiveQuests? questChain, AssetRequirementSet? m_LTQuestAssetRequirements)
    : AMapQContentModal(ContentType.LTQuestIntroModal, ScenePaths.kLTQIntroModal)
{
    private const string Usual = "default";

    public LTActiveQuests? QuestChain { get; } = questChain;

    private protected override bool NeedsBareMap => true;

    /// <summary>
    /// Built once, at construction. A missing chain or override gives null, which OfType drops, so
    /// a chain with only an intro override needs one bundle and a chain with neither needs none.
    /// </summary>
    private protected override IReadOnlyList<string> RequiredBundles { get; } =
    [
        .. new[]
            {
                questChain?.LTConfig.GetSlotPrefabOverride(Usual), questChain?.LTConfig.GetIntroModalOverride(Usual),
            }
            .Select(static asset => asset?.bundle).OfType<string>(),
    ];

    public override bool Consume()
    {
        // A null chain compares as not true and is refused here, so QuestChain can be used below.
        if (QuestChain?.IsReadyToStart(Now) != true)
            return false;
        m_IsActive = true;
        LTQuestIntroModal.Show(QuestChain.LTConfig.GetIntroModalOverride(Usual), QuestChain, OnDone);
        return true;
    }

    private protected override bool AreAssetsLoaded() => IsLoaded(m_LTQuestAssetRequirements);
}
