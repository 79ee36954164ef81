namespace Marrowick.Game;

/// <summary>Shows the name of one level of the selected venue and selects it when pressed.</summary>
public sealed class LevelConfigComponentView : AConfigComponentView<LevelConfigComponent>;
