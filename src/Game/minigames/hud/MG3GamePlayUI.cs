namespace Marrowick.Game;

/// <summary>Of a game without lives.</summary>
public sealed class MG3GamePlayUI : MG1GamePlayUI
{
    protected override void InitLifeCountUI() { }
}
