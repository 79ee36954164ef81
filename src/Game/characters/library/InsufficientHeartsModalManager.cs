namespace Marrowick.Game;

/// <summary>Tells the player how many hearts a guest's next level still needs.</summary>
public sealed class InsufficientHeartsModalManager : ASingleton<InsufficientHeartsModalManager>
{
    public void ShowModal(uint heartsAmountNeeded)
    {
        InsufficientHeartsModal.s_HeartsNeeded = heartsAmountNeeded;
        SceneManager.Instance.PushScene(ScenePaths.kInsufficientHeartsModal);
    }
}
