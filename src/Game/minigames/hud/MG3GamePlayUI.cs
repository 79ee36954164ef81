namespace Marrowick.Game;

/// <summary>HUD of a game without lives.</summary>
public sealed class MG3GamePlayUI : MG1GamePlayUI
{
    protected override void InitLifeCountUI() { }
}
