/*
 * Turns refused offers into a line spoken by the cook. Each public method looks for one fail
 * reason; TryFindLine returns the first such result that has a configured line. After showing the
 * bubble, the methods register the offered supply with EndRefusalSystem, which hides the line once
 * a station accepts that supply.
 */
using static Marrowick.Game.InputStationUtils.AcceptSupplyFailType;

namespace Marrowick.Game;

/// <summary>
/// Speech bubbles in which the cook says why no station accepts an ingredient. Many refusals have no text.
/// </summary>
public static partial class InputStationUtils
{
    public static bool TryToShowSpeechBubbleForInvalidAcceptSupplyResults(
        GameContext context, List<AcceptSupplyResult> acceptSupplyResults)
    {
        if (!TryFindLine(
            acceptSupplyResults, InvalidSupplyRequirement, "MissingRecipeStep", static input => input.requiredId,
            out var missing, out var reactionId))
            return false;
        HelperUtils.AddSupplySpeechBubble(context, missing.id, reactionId, [NameOf(missing)]);
        // The bubble is about the missing supply, but what must become acceptable is the offered
        // one. The list has a first entry, as TryFindLine found a match in it.
        EndRefusalSystem.Expect(acceptSupplyResults[0].m_SupplyInput.supplyId, reactionId);
        return true;
    }

    public static bool TryToShowSpeechBubbleForSameSupplyExistsResults(
        GameContext context, List<AcceptSupplyResult> acceptSupplyResults)
    {
        if (!TryFindLine(
            acceptSupplyResults, SameSupplyExists, "SameSupplyExists", static input => input.supplyId,
            out var offered, out var reactionId))
            return false;
        HelperUtils.AddSpeechBubble(context, reactionId, [NameOf(offered)]);
        EndRefusalSystem.Expect(offered.id, reactionId);
        return true;
    }

    private static string NameOf(Supply supply) => StringManager.Instance.GetString(supply.locIdName);

    /// <summary>
    /// Supply is null and reactionId is empty when this returns false, so callers must check the
    /// result first.
    /// </summary>
    private static bool TryFindLine(
        List<AcceptSupplyResult> results, AcceptSupplyFailType reason, string reaction,
        Func<SupplyInputStationComponent.SupplyInput, int> supplyIdOf, out Supply supply, out string reactionId)
    {
        foreach (var result in results)
        {
            if (result.m_FailType != reason
                || StaticConfigController.Instance.GetSupplyById(supplyIdOf(result.m_SupplyInput)) is not { } named)
                continue;
            (supply, reactionId) = (named, $"Cooking:{reaction}:{named.locIdName}");
            // An empty id in the config means that there is no line, so the search moves on to the
            // next result.
            if (SpeechBubbleConfigManager.Instance.GetConfig(reactionId).reactionId.Length > 0)
                return true;
        }
        (supply, reactionId) = (null!, "");
        return false;
    }
}
