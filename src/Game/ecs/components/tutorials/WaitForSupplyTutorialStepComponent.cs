/*
 * Holds a supply id for a waiting step and parses it from the string parameters.
 */
namespace Marrowick.Game;

public sealed class WaitForSupplyTutorialStepComponent : TutorialStepComponent
{
    public int requiredSupplyId;

    /// <summary>Returns 0 when the step names no supply.</summary>
    public static int ParseSupplyId(IReadOnlyDictionary<string, string>? stepParams)
    {
        // A null dictionary, a missing key and non-numeric text all fail here alike.
        if (int.TryParse(stepParams?.GetValueOrDefault("supplyId"), out var supplyId))
            return supplyId;
        DebugUtils.LogError(
            "WaitForSupplyTutorialStepComponent: - Failed because there is no specified 'supplyId'");
        return 0;
    }
}
