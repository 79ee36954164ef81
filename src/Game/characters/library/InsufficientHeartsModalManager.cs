namespace Marrowick.Game;

/// <summary>Tells the player how many hearts a guest still has to leave for his next level.</summary>
public sealed class InsufficientHeartsModalManager : ASingleton<InsufficientHeartsModalManager>
{
    public void ShowModal(uint heartsAmountNeeded)
    {
        InsufficientHeartsModal.s_HeartsNeeded = heartsAmountNeeded;
        SceneManager.Instance.PushScene(ScenePaths.kInsufficientHeartsModal);
    }
}
