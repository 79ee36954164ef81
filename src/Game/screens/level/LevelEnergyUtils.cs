/*
 * Works out what a level costs to play and what the player has to pay with, both chosen by level
 * type. The two switches must agree on the kind of energy, or cost and balance could not be
 * compared.
 */
namespace Marrowick.Game;

/// <summary>Energy cost of a level and the player's current energy.</summary>
public static class LevelEnergyUtils
{
    /// <summary>
    /// The order matters: nip and cooking are decided before the FreePlay boost and keep their
    /// cost, while vip and all later types cost 0 during it.
    /// </summary>
    public static int GetEnergyCostForLevel(Level? level) => level?.type switch
    {
        null => ReportMissingLevel(),
        Level.LevelType.nip => level.energyCost,
        Level.LevelType.cooking => 1,
        _ when TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.FreePlay) => 0,
        Level.LevelType.vip => VIPUtils.GetEnergyCost(level.Selection),
        _ => level.energyCost,
    };

    /// <summary>Returns whole units, including energy regained since the last update.</summary>
    public static int GetEnergyBalanceForLevel(Level? level) => level?.type switch
    {
        null => ReportMissingLevel(),
        Level.LevelType.nip => GetEnergy(EnergyType.NIPEvent),
        Level.LevelType.cooking => GetPlaysRemaining(level),
        _ => GetEnergy(EnergyType.Standard),
    };

    private static int GetEnergy(EnergyType type) =>
        PlayerDataController.Instance.GetEnergyAmount(type, updatePredictedBalance: true);

    /// <summary>
    /// Without a running event for the chapter, or without saved state for it, no plays remain.
    /// </summary>
    private static int GetPlaysRemaining(Level level) =>
        LTEventUtils.GetFirstActiveEventInstanceForChapter(level.Path.chapterPath) is { } running
            ? PlayerDataController.Instance.GetStateForLTEventInstanceWithId(running.instanceId)?.numPlaysRemaining ?? 0
            : 0;

    private static int ReportMissingLevel()
    {
        DebugUtils.LogError("Null level passed to GetEnergyCostForLevel!");
        return 0;
    }
}
