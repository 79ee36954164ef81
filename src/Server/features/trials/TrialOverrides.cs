/*
 * Hands out a copy of the trial's changed rows, as a JsonNode can have only one parent.
 */
namespace Marrowick.Server;

internal static class TrialOverrides
{
    [AddsTo(AnswerPart.Overrides)]
    public static object? Describe(Turn turn) => turn.Rules.ChangedByTrial?.DeepClone();
}
