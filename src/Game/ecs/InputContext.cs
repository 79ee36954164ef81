using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>External input of a level: frame time and pause.</summary>
[ComponentTable(
    typeof(DeltaTimeComponent),
    typeof(IdComponent),
    typeof(PausedComponent),
    typeof(UnPausedComponent),
    typeof(ViewComponent))]
public sealed partial class InputContext;
