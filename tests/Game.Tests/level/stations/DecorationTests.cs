/*
 * Checks what hangs on a station's state: children spawned under a corner object, and an idle
 * animation that plays in the listed states. Both tests register their systems with Run, set the
 * state through ReplaceStationState, and let Step or Wait carry the change through before they
 * look at the result.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests decorations beside stations.</summary>
public sealed class DecorationTests : KitchenTest
{
    /// <summary>
    /// The replaced text occurs in the station rows alone, because a supply's level 1 payout is its
    /// id and no id is 0. So the stations gain a prefab to spawn, and the supplies stay as they
    /// were.
    /// </summary>
    protected override string Tables => base.Tables.Replace(
        "'level':1, 'payout':0,",
        "'level':1, 'payout':0, 'prefab':{'bundle':'bundle_in_game_ui_fue', 'name':'cart_1'},");

    [Fact]
    public void A_station_gets_what_its_state_needs_and_loses_it_in_the_next()
    {
        Run(new StationSpawnerSystem(Contexts));
        var (station, corner) = (StationOf(Machine), SceneObject.Create("Corner"));
        station.AddStationSpawner(
            [
                new() { stationState = StationState.Processing, stationConfigId = Kiln },
                new() { stationState = StationState.Processing, stationConfigId = Griddle, spawnsPrefab = true },
                new() { stationState = StationState.Holding, stationConfigId = -1, spawnsPrefab = true },
            ],
            corner);

        // CountIn changes the station, so the order of the states matters: entering Processing
        // twice in a row adds a second child, Vacant clears both, and Holding, whose entry has id
        // -1, gives none.
        Assert.Equal(
            [1, 2, 0, 1, 0],
            new[]
            {
                StationState.Processing, StationState.Processing, StationState.Vacant, StationState.Processing,
                StationState.Holding,
            }.Select(CountIn));

        int CountIn(StationState state)
        {
            station.ReplaceStationState(state);
            Step();
            return corner.Children.Count;
        }
    }

    [Theory]
    [InlineData(StationState.WaitingForRequest, "swing")]
    [InlineData(StationState.Locked, "rest")]
    public void A_thing_fidgets_again_and_again_while_its_station_is_in_the_right_state(
        StationState state, string expected)
    {
        Run(new DeltaTimeSystem(Contexts), new CountdownSystem(Contexts),
            new StationFidgetLevelStartSystem(Contexts), new StationFidgetSystem(Contexts));
        var (station, lamp) = (StationOf(Machine), SceneObject.Create("Lamp"));
        station.ReplaceStationState(state);
        var animator = lamp.AddComponent<Animator>();
        animator.Data = new AnimatorData().AddState("rest", new AnimationClip()).AddState("swing", new AnimationClip());
        var entity = GameEntityLink.LinkEntity(lamp);
        EntityGameObjectUtils.AddChild(station, entity, Game);
        entity.AddAnimator(animator);
        entity.AddStationFidgetAnimation(["swing"], "rest", 1, 2, 3, [StationState.WaitingForRequest]);
        Game.isLevelStarted = true;
        Wait(0.9f);
        Assert.Equal("rest", animator.CurrentState()?.Name);

        // Going back to "rest" by hand makes the second round prove a new start, not a pose left
        // over from the first.
        for (var time = 0; time < 2; time++)
        {
            Wait(3.1f);
            Assert.Equal(expected, animator.CurrentState()?.Name);
            animator.Play("rest");
        }
    }
}
