namespace Marrowick.Server;

[Saved("cooking")]
internal sealed class CookingState
{
    /// <summary>What he has learned to cook, by the supply. The newest is the last.</summary>
    public List<int> Recipes { get; set; } = [];

    /// <summary>How many surprise boxes of each kind he has bought.</summary>
    public Dictionary<UpgradeKind, int> Boxes { get; set; } = [];

    /// <summary>The run in which he last bought a recipe, and how many there.</summary>
    public int LastRunId { get; set; }

    public int RecipesInRun { get; set; }

    /// <summary>The day's special, and the first day for which it was drawn.</summary>
    public int SpecialId { get; set; }

    public long SpecialDay { get; set; }

    /// <summary>Of the last shift.</summary>
    public int Takings { get; set; }
}
