/*
 * Completes waiting tutorial steps when a supply is added to a game entity. Filter matches the
 * supply to a step and notes that step in m_ToFinish, which Execute empties before it finishes the
 * steps.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Finishes a waiting step as soon as the expected dish exists.</summary>
public sealed class FinishWaitForSupplySystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<TutorialEntity> m_Waiting =
        contexts.tutorial.GetGroup(TutorialMatcher.WaitForSupplyTutorialStep);

    private readonly List<TutorialEntity> m_ToFinish = [];

    /// <summary>Finishes the step. The entity stays without its step component.</summary>
    public static void FinishStep(TutorialEntity waitForSupplyEntity)
    {
        // Read before the removal, because the component holds the callback. The callback runs
        // last and so finds the entity no longer waiting.
        var onFinished = waitForSupplyEntity.waitForSupplyTutorialStep.onFinished;
        waitForSupplyEntity.RemoveWaitForSupplyTutorialStep();
        InvokeUtils.ProtectedInvoke(onFinished);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Supply.Added());

    protected override bool Filter(GameEntity entity)
    {
        if (m_Waiting.Count == 0 || !SupplyUtils.IsSupply(entity))
            return false;
        // One supply releases at most one step, the first that waits for its id.
        var waiting = m_Waiting.GetEntities()
            .FirstOrDefault(step => step.waitForSupplyTutorialStep.requiredSupplyId == entity.supply.config!.id);
        if (waiting is not null)
            m_ToFinish.Add(waiting);
        return waiting is not null;
    }

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Copied and cleared before callbacks run, so that nothing they trigger can disturb the
        // loop.
        TutorialEntity[] finished = [.. m_ToFinish];
        m_ToFinish.Clear();
        foreach (var step in finished)
        {
            // Two dishes with the same id in one batch note the same step twice. The second pass
            // finds the component gone and skips it.
            if (step is { isEnabled: true, hasWaitForSupplyTutorialStep: true })
                FinishStep(step);
        }
    }
}
