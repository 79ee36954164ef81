using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class TutorialHighlight : Component;
