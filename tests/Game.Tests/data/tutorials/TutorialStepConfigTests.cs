/*
 * Checks how a tutorial step is read: ExtractStepParams fills a dictionary from text of the form
 * name="value", and Parse turns a configuration row into a step with its type and performance
 * placements.
 */
namespace Marrowick.Game.Tests;

public sealed class TutorialStepConfigTests : GameTest
{
    /// <summary>
    /// Whitespace is dropped from names but kept in values, and empty values are left out. Bare=1
    /// has no quote of its own, so Bare takes the next quoted text, 2, and Next is lost. An
    /// unclosed quote or a missing name ends the reading.
    /// </summary>
    [Theory]
    [InlineData("Target=\"Map\" Delay=\"1.5\"", "Target:Map Delay:1.5")]
    [InlineData("My Tar\nget=\"two words\"", "MyTarget:two words")]
    [InlineData("Empty=\"\" Next=\"1\"", "Next:1")]
    [InlineData("Bare=1 Next=\"2\" Last=\"3\"", "Bare:2 Last:3")]
    [InlineData("Open=\"1", "")]
    [InlineData("=\"1\" Next=\"2\"", "")]
    [InlineData("x", "")]
    public void Parameters_are_named_quotes(string text, string expected)
    {
        var found = new Dictionary<string, string>();
        TutorialStepConfig.ExtractStepParams(text, found);
        Assert.Equal(expected, string.Join(' ', found.Select(pair => $"{pair.Key}:{pair.Value}")));
    }

    [Fact]
    public void A_step_ends_one_measurement_before_it_begins_the_next()
    {
        var step = TutorialStepConfig.Parse(
            new DictParser(
                Rows.Object("""
                    {'StepType':'PushScene', 'JSONStepParams':'[1]',
                     'PerformanceAnalyticsPlacementStart':'new', 'PerformanceAnalyticsPlacementStop':'old'}
                    """),
                typeof(TutorialStepConfig)),
            "7");

        Assert.Equal(TutorialStepType.PushScene, step.stepType);
        // The stop comes first although the row names the start first.
        Assert.Equal(
            [("old", false), ("new", true)],
            step.performancePlacements.Select(placement => (placement.GetName(), placement.IsStarter())));
        // Parse keeps the parameters as raw text; the parsed forms are still null afterwards.
        Assert.Equal(("[1]", null, null), (step.JSONStepParamStr, step.JSONStepParams, step.stepParams));
    }
}
