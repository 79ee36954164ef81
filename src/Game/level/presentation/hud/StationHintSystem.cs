/*
 * Looks at each station hint whenever Execute runs, and fires the animator trigger of the first
 * entry whose conditions all hold, so the order of the entries is their priority. Two kinds of
 * condition remember something between runs: the idle countdown is kept in the entity's
 * timeRemaining, and a pending tap in the condition's own m_BoolParam. Evaluating a condition can
 * therefore change state, and how often it is done matters.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Plays a station's hint when all conditions of one of its triggers are met.</summary>
public sealed class StationHintSystem(Contexts contexts) : IExecuteSystem
{
    private readonly Group<GameEntity> m_Hints = contexts.game.GetGroup(GameMatcher.StationHint);

    public void Execute()
    {
        foreach (var entity in m_Hints.GetEntities())
        {
            var (animator, triggers) = (entity.stationHint.m_Animator, entity.stationHint.m_Triggers);
            // Without an animator the conditions are not evaluated at all, so their countdowns and
            // pending taps stand still.
            if (animator == null || FindTrigger(entity, triggers) is not { } chosen)
                continue;
            animator.SetTrigger(chosen.m_TriggerName);
            foreach (var other in triggers)
            {
                // Other triggers are cleared so that an older one cannot fire later. Entries that
                // share the chosen name are left out, as resetting them would cancel the trigger
                // just set.
                if (other.m_TriggerName != chosen.m_TriggerName)
                    animator.ResetTrigger(other.m_TriggerName);
            }
        }
    }

    private static bool IsTouched()
    {
        foreach (var touch in Runtime.Input.Touches)
        {
            if (touch.IsDown)
                return true;
        }
        return false;
    }

    /// <summary>Returns true once after the idle time, and not again until the player has touched the screen.</summary>
    private static bool HasPlayerBeenIdle(GameEntity entity, float seconds, float step)
    {
        if (IsTouched())
        {
            // Dropping the countdown makes the next run without a touch start again with the full
            // time.
            if (entity.hasTimeRemaining)
                entity.RemoveTimeRemaining();
            return false;
        }
        if (!entity.hasTimeRemaining)
        {
            entity.AddTimeRemaining(seconds);
            return false;
        }
        var left = entity.timeRemaining.time;
        // Zero or less means that the idle time was already reported. The value stays until a
        // touch removes it.
        if (left <= 0)
            return false;
        entity.ReplaceTimeRemaining(left - step);
        // True only in the run that crosses zero. With 0.02 left and a step of 0.03, it stores
        // -0.01 and returns true, and the next run stops at the check above.
        return left <= step;
    }

    /// <summary>Returns true when the touch that tapped the station ends.</summary>
    private static bool WasReleased(AnimationTrigger condition, GameEntity? station)
    {
        // A tap is noted first and reported in a later run, once the station is no longer tapped
        // and no touch is down. The assignment in the return clears the note and yields false,
        // which is negated to true, so each tap counts once.
        if (station is { isTapped: true })
            condition.m_BoolParam = true;
        else if (condition.m_BoolParam && !IsTouched())
            return !(condition.m_BoolParam = false);
        return false;
    }

    private StationHintTrigger? FindTrigger(GameEntity entity, StationHintTrigger[] triggers)
    {
        foreach (var trigger in triggers)
        {
            // Entries after the first match are not evaluated in this run, so their state does not
            // advance.
            if (Holds(entity, trigger))
                return trigger;
        }
        return null;
    }

    /// <summary>Evaluates all conditions, since some of them keep a state.</summary>
    private bool Holds(GameEntity entity, StationHintTrigger trigger)
    {
        // An entry without conditions holds at once.
        var holds = true;
        // Unlike &&, this operator calls Holds even after an earlier condition has failed.
        foreach (var condition in trigger.m_Conditions)
            holds &= Holds(entity, condition);
        return holds;
    }

    private bool Holds(GameEntity entity, AnimationTrigger condition)
    {
        // Without a linked station, the two quantity conditions are false and a release can only
        // come from a tap noted before.
        var station = condition.m_ObjectParam == null
            ? null
            : GameEntityLink.GetLinkedEntity(condition.m_ObjectParam);
        // If there is no delta time the step is 0, so the idle countdown pauses. Types not listed
        // here do not hold.
        return condition.m_TriggerType switch
        {
            AnimationTrigger.AnimationTriggerType.AnimationTrigger_PlayerIdle => HasPlayerBeenIdle(
                entity, condition.m_FloatParam, contexts.input.hasDeltaTime ? contexts.input.deltaTime.value : 0),
            AnimationTrigger.AnimationTriggerType.AnimationTrigger_StationEmpty =>
                station is not null && StationUtils.GetStationQuantity(station, contexts.game) == 0,
            AnimationTrigger.AnimationTriggerType.AnimationTrigger_TouchReleased => WasReleased(condition, station),
            AnimationTrigger.AnimationTriggerType.AnimationTrigger_StationNotFull => station is not null
                && StationUtils.GetStationQuantity(station, contexts.game) < StationUtils.GetMaxCapacity(station),
            AnimationTrigger.AnimationTriggerType.AnimationTrigger_AnyTouch => IsTouched(),
            _ => false,
        };
    }
}
