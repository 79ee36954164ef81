/*
 * Checks which animation clip a station plays as its state, stock or contents change. Each test
 * hangs an animator and a trigger on a child of the station, gives the trigger a map, registers
 * the event systems and then steps the game. Changes reach the animator only through those
 * systems, so each assertion on it follows a Step.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests a station's animations for its state, stock and contents.</summary>
public sealed class StationViewTests : KitchenTest
{
    [Fact]
    public void Changes_of_one_frame_are_shown_once_and_what_has_no_entry_leaves_the_picture()
    {
        var station = StationOf(Machine);
        station.AddQuantity(1);
        var (trigger, animator) = Add<StationStateQuantityAnimationTrigger>(station, "one", "two busy");
        trigger.m_Animator = animator;
        trigger.m_StateMap = new StationStateQuantityMap
        {
            m_StateMap =
            [
                new() { State = StationState.WaitingForRequest, Quantity = 1, Sequence = ["one"] },
                new()
                {
                    State = StationState.Requesting, Quantity = 2, Sequence = ["two busy"],
                    StretchTimeScaleToCountdown = true,
                },
            ],
        };
        // The station starts out in WaitingForRequest with a quantity of 1, so the first entry
        // already matches without a state change.
        Run(new StationStateEventSystem(Game), new QuantityEventSystem(Game));
        Step(2);
        Assert.Equal(("one", 1f), (animator.CurrentState()?.Name, animator.Speed));

        // WaitingForRequest with 2 matches neither entry, so the clip that was playing stays on.
        station.ReplaceQuantity(2);
        Step(2);
        Assert.Equal("one", animator.CurrentState()?.Name);
        station.ReplaceStationState(StationState.Requesting);
        station.AddCountdown(4);
        Step(2);

        // The clip lasts 1 and the countdown 4, so stretching gives a speed of 1 / 4 = 0.25.
        Assert.Equal(("two busy", 0.25f), (animator.CurrentState()?.Name, animator.Speed));
    }

    /// <summary>
    /// Entries are tried in order. Bun plays "anything" because the entry without a supply stands
    /// before the one for Bun, and an empty slot (0) matches it too.
    /// </summary>
    [Theory]
    [InlineData(Coffee, "coffee")]
    [InlineData(Bun, "anything")]
    [InlineData(0, "anything")]
    public void The_first_entry_for_a_supply_or_for_any_holds(int supplyId, string played)
    {
        var station = StationOf(Machine);
        Fill(Slot(station), supplyId);
        var (trigger, animator) = Add<StationSupplyAnimationTrigger>(station, "rest", "coffee", "anything");
        trigger.m_Animator = animator;
        trigger.m_StateMap = new StationStateSupplyMap
        {
            m_StateMap =
            [
                new() { State = StationState.Holding, SupplyId = Coffee, Sequence = ["coffee"] },
                new() { State = StationState.Holding, Sequence = ["anything"] },
                new() { State = StationState.Holding, SupplyId = Bun, Sequence = ["rest"] },
            ],
        };
        Run(new StationStateEventSystem(Game));
        Step(2);

        station.ReplaceStationState(StationState.Holding);
        Step(2);

        Assert.Equal(played, animator.CurrentState()?.Name);
    }

    /// <summary>
    /// The clips have a length of 1 so that expected speeds are easy to work out.
    /// </summary>
    private static (T Trigger, Animator Animator) Add<T>(GameEntity station, params string[] states)
        where T : Component, new()
    {
        var shown = Place("Looks", station).view.gameObject!;
        var animator = shown.AddComponent<Animator>();
        var data = new AnimatorData();
        foreach (var state in states)
            data.AddState(state, new AnimationClip { Length = 1 });
        animator.Data = data;
        return (shown.AddComponent<T>(), animator);
    }
}
