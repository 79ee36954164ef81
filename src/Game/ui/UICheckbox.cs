using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows one of two states and announces its presses.</summary>
public sealed class UICheckbox : Component;
