/*
 * Plays one shift as a given player and checks that what it adds to town shows right after the
 * outro, with nothing further after a restart. Look takes a sorted snapshot of names; the theory
 * compares three of them, so the first must be taken before the level is entered.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests that what a shift opens is in town at once, and not only after the next start.</summary>
public sealed class OpeningTests : PlayTest
{
    [Theory]
    [InlineData("1-1-5", "Bottle")]
    [InlineData("1-4-3", "HudSecretMenuButton")]
    [InlineData("2-1-3", "HudBasketButton", "HudBoardButton", "HudJarButton")]
    public void What_a_shift_opens_is_in_town_at_once(string level, params string[] opened)
    {
        Options = Options with { Player = level };
        Run.StartInTown();
        var before = Look();
        Assert.True(GameRun.TryReadLevel(level, out var path));
        Run.EnterLevel(path);
        new Waiter(Run, Pace.Quick).PlayShift();
        Run.GoThroughOutro();
        CloseTasks();
        var now = Look();
        // Except keeps the sorted order of Look, so the names in a data row must stand in that
        // order too.
        Assert.Equal(opened, now.Except(before));

        Run.Restart();
        Run.StartInTown();
        Assert.Empty(Look().Except(now));
    }

    /// <summary>Names of the buttons and finds in town.</summary>
    private string[] Look()
    {
        Run.Wait(6);
        if (!HudDock.IsOpen)
            Run.TryTap("Dock/More/icon-next");
        Run.Wait(0.5);
        var buttons = Runtime.Scenes.FindAll<HudItemContainer>().SelectMany(static column => column.Items)
            .Where(static item => item.ShouldShow).Select(static item => item.View.SceneObject.Name);
        var finds = Runtime.Scenes.FindAll<MapSpawnObjectLocation>().Where(static place => place.MapSpawnObject is not null);
        // Each find counts as the one name "Bottle", so a second bottle beside an earlier one
        // would not show up as new.
        return [.. buttons.Concat(finds.Select(static _ => "Bottle")).Distinct().Order()];
    }
}
