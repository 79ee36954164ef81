using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What reaches a level from outside: the passing of time, and whether it passes.</summary>
[ComponentTable(
    typeof(DeltaTimeComponent),
    typeof(IdComponent),
    typeof(PausedComponent),
    typeof(UnPausedComponent),
    typeof(ViewComponent))]
public sealed partial class InputContext;
