namespace Marrowick.Game;

public sealed class MG9GamePlayUI : MG1GamePlayUI;
