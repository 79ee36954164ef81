using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Wheels side by side, each with the player's spins.</summary>
public sealed class GGWCardsView : Component
{
    /// <summary>Leads to where pearls can be won, for players who have too few for a spin.</summary>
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
        var needsPearls = GGWUtils.IsVVEActive() && !Array.Exists(Enum.GetValues<GGWType>(), CanSpin);
        m_GoButton.SceneObject.IsActive = needsPearls;
        // Beside the button, the question would seem to be about it.
        m_Title.SceneObject.IsActive = !needsPearls;
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.GGWCardsViewOpened);
    }

    private static bool CanSpin(GGWType type) =>
        GGWUtils.GetGGWheelOfId(GGWUtils.GetGGWIdForType(type)) is { } wheel
        && (GGWUtils.GetGGWWheelSpinsForId(wheel.id) >= 1
            || wheel.spinPurchaseCost is { } cost && PlayerDataUtils.CanAffordCost(cost));
}
