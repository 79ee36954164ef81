namespace Marrowick.Server;

[Saved("cooking")]
internal sealed class CookingState
{
    /// <summary>Supply ids of learned recipes, in order.</summary>
    public List<int> Recipes { get; set; } = [];

    /// <summary>Number of surprise boxes bought, by kind.</summary>
    public Dictionary<UpgradeKind, int> Boxes { get; set; } = [];

    /// <summary>Run in which the player last bought a recipe, and the number bought in it.</summary>
    public int LastRunId { get; set; }

    public int RecipesInRun { get; set; }

    /// <summary>Supply id of the day's special, and the day it was drawn for.</summary>
    public int SpecialId { get; set; }

    public long SpecialDay { get; set; }

    /// <summary>Takings of the last shift.</summary>
    public int Takings { get; set; }
}
