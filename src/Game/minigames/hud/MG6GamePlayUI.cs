namespace Marrowick.Game;

/// <summary>HUD of a game with its own music.</summary>
public sealed class MG6GamePlayUI : MG1GamePlayUI
{
    protected override void Started()
    {
        base.Started();
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.Minigame6);
    }
}
