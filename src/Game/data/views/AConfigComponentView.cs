namespace Marrowick.Game;

/// <summary>Shows a configured venue or level and selects it when its button is pressed.</summary>
public abstract class AConfigComponentView<T> : AComponentView<T> where T : Cloneable;
