using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Base class of tests that play one mini-game by what is visible. All games of the week are open.</summary>
public abstract class MiniGameTest : PlayTest
{
    protected MiniGameTest() => Options = Options with { Player = "2-1-4", Trial = "arcade" };

    protected MiniGame Game { get; private set; } = null!;

    protected int Wins => MiniGamesUtil.GetWinsForMiniGame(Game.instanceId);

    protected MG1DataCalculator Keeper =>
        Things.Select(static thing => thing.GetComponent<MG1DataCalculator>()).First(static one => one != null)!;

    protected IReadOnlyList<SceneObject> Things =>
        [.. (Run.Host.Scenes.Active?.Roots ?? []).SelectMany(static root => root.FindAllBelow<Transform>()).Select(static place => place.SceneObject)];

    /// <summary>Opens the game from the town, and waits until the countdown is over.</summary>
    /// <param name="id">Number of the game in the tables.</param>
    protected void Begin(int id)
    {
        Run.StartInTown();
        Find(id);
        MiniGameplayManager.LoadMinigame(Game, null);
        AwaitPlay();
    }

    protected void Find(int id)
    {
        Run.Until(() => MiniGamesUtil.AllMiniGamesList.Count > 0, what: "the games");
        Game = MiniGamesUtil.AllMiniGamesList.Find(game => game.id == id)!;
    }

    protected void AwaitPlay() => Run.Until(() => MiniGameplayManager.IsPlaying, 30, "the game");

    /// <summary>Plays to the end and continues to the result.</summary>
    /// <param name="act">Called in each frame.</param>
    /// <returns>Whether it was won.</returns>
    protected bool Play(Action? act = null)
    {
        var wins = Wins;
        for (var frame = 0; MiniGameplayManager.IsPlaying && frame < 120 * Clock.FrameRate; frame++)
        {
            act?.Invoke();
            Run.Step();
        }
        Run.Until(() => Run.TopScene is "MiniGameOutro" or "PayToContinueForMinigame" && Run.IsAtRest, 30, "the result");
        return Wins > wins;
    }

    /// <summary>
    /// Harbour Lights: clicks a lantern of the right colour with human reaction time. Waits while lamp or bulbs
    /// announce a change.
    /// </summary>
    protected void ClickLantern()
    {
        var isWarned = Things.Any(static thing =>
            thing.GetComponent<SkeletonAnimation>() is { AnimationName: "Active" or "Common_Tap" });
        if (!isWarned && FindLantern(isSought: true) is { } lantern)
            Run.Tap(lantern);
        Run.Wait(isWarned ? 0.1 : 0.25);
    }

    protected SceneObject? FindLantern(bool isSought)
    {
        var lamp = Things.First(static thing => thing.Name == "lamp-pane").GetComponent<SpriteRenderer>()!.Colour;
        return Things.FirstOrDefault(thing =>
            thing.Name == "Lantern" && thing.GetComponent<MG6ColorTile>() is { CanClick: true } tile && tile.Color == lamp == isSought);
    }

    /// <summary>Finds a button on this game's card in the list.</summary>
    protected SceneObject FindOnCard(string button)
    {
        var card = Things.First(thing => thing.GetComponent<MiniGamesSlot>()?.Minigame == Game);
        var found = card.FindAllBelow<ButtonAdv>().First(one => one.SceneObject.Name == button).SceneObject;
        var size = new Vector2(Run.Host.Display.Size.Width, Run.Host.Display.Size.Height);
        for (var turns = 0; Run.PlaceOf(found).Y < size.Y * 0.15f && turns < 20; turns++)
        {
            Run.Wheel(size / 2, -1);
            Run.Wait(0.3);
        }
        return found;
    }

    protected void Tap(Vector3 place) => Run.Tap(Run.PlaceOf(place));
}
