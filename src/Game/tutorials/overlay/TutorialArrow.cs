using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class TutorialArrow : Component;
