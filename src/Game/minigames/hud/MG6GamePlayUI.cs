namespace Marrowick.Game;

/// <summary>Of a game with music of its own.</summary>
public sealed class MG6GamePlayUI : MG1GamePlayUI
{
    protected override void Started()
    {
        base.Started();
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.Minigame6);
    }
}
