using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The name of a screen, where tutorials usually have the button that skips them. There it stands beside it.</summary>
public sealed class ScreenSign : Component;
