/*
 * Serves two kinds of step that add Brisko points. One gives a fixed number at once. The other
 * works out the number as a share of a full meter less some bonuses, and can spread it over time.
 * Both pass through HandleFrenzyStep, which either creates a game entity carrying the points or
 * stores the total and duration in the step's component. In the latter case the step is left
 * unfinished here.
 */
using System.Globalization;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Adds points to the Brisko meter, at once or gradually.</summary>
public sealed class AddFrenzyPointsTutorialStepSystem(Contexts contexts) : TutorialStepSystem(contexts)
{
    private const string PointsParam = "frenzyPointsToAdd";
    private const string TimeParam = "timeToAddFrenzyPoints";

    public static void HandleFrenzyStep(TutorialEntity entity, Dictionary<string, string>? stepParams)
    {
        if (StepParams.Text(stepParams, PointsParam) is null)
            return;
        var points = StepParams.Number(stepParams, PointsParam, 0);
        // Only a step of the gradual kind with a positive time is spread out. Anything else is
        // added at once below.
        if (entity.hasLerpFrenzyPointsTutorialStep && StepParams.Number(stepParams, TimeParam, 0) is > 0 and var seconds)
        {
            var step = entity.lerpFrenzyPointsTutorialStep;
            (step.totalPointsToAdd, step.totalTimeToLerpPoints) = (points, seconds);
            return;
        }
        Contexts.sharedInstance.game.CreateEntity().AddBriskoPointsIncreased(points);
    }

    /// <param name="entry">Action and count, such as "FastService:2".</param>
    public static float GetReductionPoints(Constants constants, string entry) =>
        entry.Split(':') is [var type, var count] ? int.Parse(count) * type switch
        {
            "FastService" => BriskoPointsUtils.GetBriskoPointsPerFastService(constants),
            "ContinueChain" => constants.frenzyPointsPerChainBonus,
            _ => 0,
        } : 0;

    /// <summary>
    /// Reacts to either component, which is why the steps are told apart in DoTutorialStep.
    /// </summary>
    protected override Collector<TutorialEntity> GetTrigger(Context<TutorialEntity> context) => new(
        context,
        TutorialMatcher.AddFrenzyPointsTutorialStep.Added(), TutorialMatcher.LerpFrenzyPointsTutorialStep.Added());

    protected override void DoTutorialStep(TutorialEntity entity)
    {
        // The entity may have been destroyed after it was collected.
        if (!entity.isEnabled)
            return;
        if (entity.hasAddFrenzyPointsTutorialStep)
        {
            var step = entity.addFrenzyPointsTutorialStep;
            HandleGenericStepParams(step.stepParams);
            HandleFrenzyStep(entity, step.stepParams);
            Finish(entity, step);
        }
        else if (entity.hasLerpFrenzyPointsTutorialStep)
        {
            var step = entity.lerpFrenzyPointsTutorialStep;
            // The size of the meter and the bonuses come from the configuration, so nothing can be
            // worked out without it.
            if (StaticConfigController.Instance.Config?.constants is not { } constants)
            {
                DebugUtils.LogError("No valid constants! AddFrenzyPoints step will fail.");
                return;
            }
            var stepParams = step.stepParams ??= [];
            // Replaces any points already given. HandleFrenzyStep reads them from the parameters,
            // so this has to come first.
            stepParams[PointsParam] = GetPoints(constants, stepParams).ToString(CultureInfo.InvariantCulture);
            HandleFrenzyStep(entity, stepParams);
            HandleGenericStepParams(stepParams);
            // HandleFrenzyStep has set a positive time if the points are to be spread. The entity
            // must then stay, since its component holds the total and duration.
            if (step.totalTimeToLerpPoints <= 0)
                Finish(entity, step);
        }
    }

    /// <summary>
    /// The callback may already destroy the entity, so it is checked only afterwards.
    /// </summary>
    private static void Finish(TutorialEntity entity, TutorialStepComponent step)
    {
        step.onFinished?.Invoke();
        if (entity.isEnabled)
            entity.Destroy();
    }

    /// <summary>
    /// The share is a fraction, not a number out of 100. With a threshold of 200, 0.5 gives 100
    /// points. If a fast service is worth 10, "FastService:2" takes off 20 and leaves 80.
    /// </summary>
    private static float GetPoints(Constants constants, Dictionary<string, string> stepParams)
    {
        var points = StepParams.Number(stepParams, "frenzyMaxPercent", 0) * GetThreshold(constants);
        foreach (var entry in StepParams.Text(stepParams, "reduceMaxPercentByBonusTypesAndCounts")?.Split(',') ?? [])
            points -= GetReductionPoints(constants, entry);
        return points;
    }

    /// <summary>
    /// Returns the points for a full meter. Difficulty assistance takes priority over totems here, unlike in the meter
    /// itself.
    /// </summary>
    private static float GetThreshold(Constants constants)
    {
        // Assistance brings its own threshold, which is used even while the totem is active.
        if (LevelConfigController.Instance.CurrentStartResponse?.DynamicDifficultyProperties is { } help
            && help.ShouldProvideCasualAssistance())
            return help.frenzyPointsThreshold;
        return TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.Frenzy)
            ? constants.totemFrenzyPointsThreshold
            : constants.frenzyPointsThreshold;
    }
}
