using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Score, lives and time at the upper edge, the exit, and the countdown before a game.</summary>
/// <param name="game">Id of the game in the tables.</param>
internal sealed class MiniGameHud(Pane screen, ContentBuild build, int game)
{
    private const float Top = 24, Height = 67;

    public void Add(MG1GamePlayUI hud, bool isRace)
    {
        var numbers = screen.Part("Numbers", new Rect(0, 0, 1600, 120));
        numbers.Hang(new Vector2(0.5f, 1), new Vector2(0, 60));
        numbers.FadeWhenCovered();
        hud.m_ReachedColour = isRace ? Palette.White : Palette.Leaf;
        if (!isRace)
        {
            hud.m_ScoreUnits =
                [AddNumber(numbers, "Score", new Rect(376, Top, 294, Height), "", id: ScoreUpdate.PlayerId)];
            hud.m_LifeUnit = AddNumber(numbers, "Lives", new Rect(718, Top, 182, Height), "", "icon-heart");
            var won = numbers.Point("Won", 800, 126);
            won.Object.AddComponent<CanvasGroup>().TakesRays = false;
            MiniGameStage.WriteOnPlate(won, build, "minigame:play:won", height: 48, size: 28);
            (hud.m_WonNote, won.Object.IsActive) = (won.Object, false);
        }
        hud.m_TimerUnit = AddNumber(numbers, "Time", new Rect(isRace ? 662 : 948, Top, 276, Height), "", "icon-clock");

        var blocker = screen.Layer("Blocker");
        var skip = blocker.AsButton();
        hud.blocker = blocker.Object;
        var exits = screen.Layer("Exits");
        exits.FadeWhenCovered();
        (hud.m_ExitButton, hud.m_FinishButton) =
            (AddExit(exits, hud, Tone.Coral, "icon-close"), AddExit(exits, hud, Tone.Green, "icon-check"));
        hud.m_FinishButton.IsActive = false;
        screen.BackKey().Calls(hud, h => h.OnCloseButtonClicked);

        var count = screen.Middle("Countdown", 200, 200);
        hud.countDown = count.Object.AddComponent<MiniGameStartCountDown>();
        skip.onTapped.Calls(hud.countDown, c => c.Skip);
        // It is shown up to five times as large, and letters are smooth up to a size of 200.
        (hud.countDown.m_TotalNumber, hud.countDown.m_CountDownText) =
            (3, count.Label("3", TextStyle.TitleOn(Tone.Honey, 40), new Rect(0, 0, 200, 200)));
    }

    private static SceneObject AddExit(Pane pane, MG1GamePlayUI hud, Tone tone, string icon)
    {
        var exit = pane.RoundButton(tone, icon, 0, 0, 43);
        var place = (CanvasTransform)exit.Transform;
        (place.AnchorMin, place.AnchorMax, place.AnchoredPosition) =
            (Vector2.One, Vector2.One, new Vector2(-74, -62) * Pane.Unit);
        exit.onTapped.Calls(hud, h => h.OnCloseButtonClicked);
        return exit.SceneObject;
    }

    private ScoreUIUnit AddNumber(Pane pane, string name, Rect place, string text, string? kitIcon = null, int id = 0)
    {
        var chip = pane.Part(name, place);
        chip.Fill("chip");
        var sparks = build.Get<MiniGamesContent>().Sparks.AddTo<PeriodicFlashAnim>(chip, 20, Height / 2);
        var picture = kitIcon is null
            ? chip.With(build.Art("minigames")).Picture($"minigame_icon_{game}", 20, Height / 2, 0.85f)
            : chip.Picture(kitIcon, 20, Height / 2, 1.56f);
        return new ScoreUIUnit
        {
            id = id,
            parent = chip.Object,
            icon = picture,
            flashAnims = [sparks],
            text = chip.Label(text, TextStyle.Number with { Size = 38 }, new Rect(60, 0, place.Width - 80, Height)),
        };
    }
}
