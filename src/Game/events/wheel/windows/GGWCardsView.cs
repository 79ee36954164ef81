using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Wheels side by side, each with the player's spins.</summary>
public sealed class GGWCardsView : Component
{
    /// <summary>Leads to where spins can be won.</summary>
    [Authored] internal Button m_GoButton = null!;
    [Authored] internal Label m_Title = null!;

    private static SceneManager Scenes => SceneManager.Instance;

    public static void Open()
    {
        if (!Scenes.IsTransitioning)
            Scenes.PushScene(ScenePaths.kGGWCardsView);
    }

    /// <param name="onComplete">Called at once when the view is not open.</param>
    public static void Close(Action onComplete)
    {
        if (Scenes.IsSceneLoaded(ScenePaths.kGGWCardsView))
            Scenes.PopScene(ScenePaths.kGGWCardsView, onPopSceneSucceeded: _ => onComplete());
        else
            onComplete();
    }

    public void OnGoButtonClicked() => GGWUtils.GoToVVE();

    protected override void Started()
    {
        var isVVEActive = GGWUtils.IsVVEActive();
        m_GoButton.SceneObject.IsActive = isVVEActive;
        // Beside the button, the question would seem to be about it.
        m_Title.SceneObject.IsActive = !isVVEActive;
        m_Title.Localize("ggw:ggwcardsview:title");
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.GGWCardsViewOpened);
    }
}
