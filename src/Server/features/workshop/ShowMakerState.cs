namespace Marrowick.Server;

[Saved("showMaker")]
internal sealed class ShowMakerState
{
    /// <summary>Id of the last created shift; empty for none.</summary>
    public string Id { get; set; } = "";

    public LevelPath Level { get; set; } = new(0, 0, 0);
}
