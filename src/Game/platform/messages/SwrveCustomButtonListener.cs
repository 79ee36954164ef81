namespace Marrowick.Game;

/// <summary>Stands for whoever would hear of the buttons of messages.</summary>
public sealed class SwrveCustomButtonListener;
