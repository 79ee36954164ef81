using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>
/// Watches the tutorials of a run, and finds speech bubbles that cover what they explain, leave the window, or ask for a
/// click that does not count yet. Saves a picture of each bubble if <see cref="PlayTest.Pictures"/> is set.
/// </summary>
internal sealed class LessonSight
{
    /// <summary>Time until lights and arrows have appeared. <see cref="Pupil"/>s wait at least as long.</summary>
    private const double SecondsUntilComplete = 0.4;

    private static readonly string[] s_Parts = ["Paper", "Head", "Any tap hint", "Skip"];

    /// <summary>Pixels by which the soft edge of a light may lie below the bubble, or a shadow leave the window.</summary>
    private const float Tolerance = 8;

    private readonly GameRun m_Run;
    private readonly SortedSet<string> m_Faults = [];
    private string m_Text = "";
    private int m_Frames;

    public LessonSight(GameRun run)
    {
        m_Run = run;
        run.Stepped += Watch;
    }

    public IEnumerable<string> Faults => m_Faults;

    private static TutorialSpeechBubble? Bubble =>
        TutorialManager.Instance.TutorialCanvas is var canvas && canvas != null ? canvas.SpeechBubble : null;

    /// <summary>Name of the object that the visible words ask the player to click; null for none.</summary>
    private static string? FindAwaitedTap() =>
        TutorialManager.Instance.ActiveTutorial is { Data.tutorialStepConfigs: { } steps } tutorial
            && steps.Skip(tutorial.CurrentStepIndex).FirstOrDefault(static step => step.stepType
                is not (TutorialStepType.PlaceHighlightAtEntity or TutorialStepType.PlaceArrowAtEntity
                    or TutorialStepType.BlockAllTaps or TutorialStepType.WhitelistTaps))
                is { stepType: TutorialStepType.WaitForTaps, stepParams: { } stepParams }
            ? stepParams[WaitForTapTutorialStepSystem.EntitiesParamKey].Split(',')[0]
            : null;

    private void Watch()
    {
        var text = Bubble is { IsVisible: true } bubble ? bubble.m_SpeechBubbleText.Text : "";
        if (text != m_Text)
            (m_Text, m_Frames) = (text, 0);
        if (text == "")
            return;
        m_Frames++;
        // The frame in which the step begins is not over.
        if (m_Frames == 3 && FindAwaitedTap() is { } target && !TutorialManager.Instance.AllowsTap(target))
            m_Faults.Add($"{Pupil.Lesson}: \"{text}\" asks for a click on {target} before it counts");
        if (m_Frames != (int)(SecondsUntilComplete * Clock.FrameRate))
            return;
        if (PlayTest.Pictures is not null)
        {
            m_Run.Stepped -= Watch;
            m_Run.SavePicture(Path.Combine(PlayTest.Pictures, $"{Pupil.Lesson}-{string.Concat(text.Take(24))}.png"));
            m_Run.Stepped += Watch;
        }
        m_Faults.UnionWith(FindFaults().Select(fault => $"{Pupil.Lesson}: \"{text}\" {fault}"));
    }

    private IEnumerable<string> FindFaults()
    {
        Rect[] parts = [.. s_Parts.Select(part => m_Run.Find($"TutorialCanvas/{part}")).OfType<SceneObject>().Select(AreaOf)];
        var window = m_Run.Host.Display.SafeArea;
        if (parts.Any(part => Vector2.Max(window.Min - part.Min, part.Max - window.Max) is not { X: < Tolerance, Y: < Tolerance }))
            yield return "leaves the window";
        foreach (var light in m_Run.Host.Scenes.FindAll<TutorialHighlight>())
        {
            var spot = AreaOf(light.SpotlightFeatherGameObject.GetComponent<SpriteRenderer>()!);
            if (parts.Any(part => Overlap(part, spot)))
                yield return "covers what is lit";
        }
        foreach (var arrow in m_Run.Host.Scenes.FindAll<TutorialArrow>())
        {
            var area = AreaOf(arrow.SceneObject.FindBelow<SpriteRenderer>()!);
            if (parts.Any(part => Overlap(part, area)))
                yield return "covers the arrow";
        }
    }

    private static Rect AreaOf(SceneObject part)
    {
        var place = (CanvasTransform)part.Transform;
        return Between(place.ToWorld(new Vector3(place.Rect.Min, 0)), place.ToWorld(new Vector3(place.Rect.Max, 0)));
    }

    private Rect AreaOf(SpriteRenderer picture) =>
        Between(new Vector3(m_Run.PlaceOf(picture.Bounds.Min), 0), new Vector3(m_Run.PlaceOf(picture.Bounds.Max), 0));

    private static Rect Between(Vector3 min, Vector3 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    private static bool Overlap(Rect one, Rect other) =>
        Vector2.Min(one.Max, other.Max) - Vector2.Max(one.Min, other.Min) is { X: > Tolerance, Y: > Tolerance };
}
