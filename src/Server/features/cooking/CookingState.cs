namespace Marrowick.Server;

[Saved("cooking")]
internal sealed class CookingState
{
    /// <summary>What he has learned to cook, by the supply.</summary>
    public List<int> Recipes { get; set; } = [];
}
