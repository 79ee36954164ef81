namespace Marrowick.Game;

/// <summary>Says when something is to be seen in town.</summary>
[Unbuilt("people")]
public sealed class SpawnRule
{
    public bool IsValid() => false;
}
