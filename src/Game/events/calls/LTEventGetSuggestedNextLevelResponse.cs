namespace Marrowick.Game;

public sealed class LTEventGetSuggestedNextLevelResponse : BaseSuccessResponse
{
    /// <summary>Undefined when there is no suggestion.</summary>
    public LevelPath levelPath { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        levelPath = parser.GetOptParsedObject("level", LevelPath.Parse);
    }
}
