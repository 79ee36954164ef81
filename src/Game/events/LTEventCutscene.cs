/*
 * Describes a cutscene of an event and decides from the player's quests whether it may be
 * triggered. The two quest limits form a window, and a limit of 0 leaves that side open.
 */
namespace Marrowick.Game;

public sealed class LTEventCutscene(DictParser parser) : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets())
{
    public static readonly Func<DictParser, LTEventCutscene> Parse = parser => new(parser);

    /// <summary>Quest that must have been started, or 0.</summary>
    public readonly int minQuestId = parser.GetOptInt("minQuestId", 0);

    /// <summary>Quest that must not be finished yet, or 0.</summary>
    public readonly int maxQuestId = parser.GetOptInt("maxQuestId", 0);

    public readonly bool isIntro = parser.GetBool("isIntro");
    public readonly bool isOutro = parser.GetBool("isOutro");

    public bool HasMinQuestId => minQuestId != 0;

    public bool HasMaxQuestId => maxQuestId != 0;

    public bool IsMinQuestRequirementSatisified() =>
        !HasMinQuestId || QuestManager.Instance.WasQuestWithIdStarted(minQuestId);

    public bool IsMaxQuestRequirementSatisified() =>
        !HasMaxQuestId || !QuestManager.Instance.IsQuestWithIdCompleted(maxQuestId);

    /// <summary>
    /// With limits 10 and 20, this holds from the start of quest 10 until quest 20 is completed.
    /// The intro and outro flags play no part here, so callers must check them separately.
    /// </summary>
    public bool AreTriggerRequirementsSatisified() =>
        IsMinQuestRequirementSatisified() && IsMaxQuestRequirementSatisified();

    public AssetInfo? GetCutscene(string tag) => GetAsset("cutscene", tag);
}
