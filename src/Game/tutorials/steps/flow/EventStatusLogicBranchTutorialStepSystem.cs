/*
 * Takes onTrue when at least one event instance has the wanted type, has reached its unlock level
 * and lies in one of the listed tenses, and onFalse otherwise.
 */
namespace Marrowick.Game;

/// <summary>Branches on whether an event is running, over or upcoming.</summary>
public sealed class EventStatusLogicBranchTutorialStepSystem(Contexts contexts)
    : TutorialStepSystem<EventStatusLogicBranchTutorialStepComponent>(contexts)
{
    protected override void Do(TutorialEntity entity, EventStatusLogicBranchTutorialStepComponent step)
    {
        if (StepParams.Text(step.stepParams, "templateType") is not { } kind
            || StepParams.Text(step.stepParams, "eventTimeTenses") is not { } tenses)
            return;
        var type = EnumUtils.Parse(kind, LTEventType.unknown, true);
        // Names that do not parse are dropped. If none is left, the set is empty, no instance can
        // match and the step goes to onFalse.
        var wanted = tenses.Split(',')
            .Where(static text => Enum.TryParse<TimeTense>(text, ignoreCase: true, out _))
            .Select(static text => Enum.Parse<TimeTense>(text, ignoreCase: true))
            .ToHashSet();
        // Read once, so that all instances are judged at the same moment.
        var now = ServerTimeController.Instance.GetServerDateTime();
        Branch(entity, step, LTEventManager.Instance.EventInstances.Any(instance =>
            instance.ltEvent?.type == type && instance.IsUnlockLevelReached() && wanted.Contains(instance.GetTimeTense(now))));
    }
}
